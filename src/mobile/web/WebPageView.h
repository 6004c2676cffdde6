// A page whose content is a document that the device draws itself, above everything of the application: nothing can
// float over it meanwhile. It is there from the page's arrival until another page takes its place.
//
// By itself the page has no document: it opens its address in the device's browser and leaves.
#pragma once

#include "base/ports/WebView.h"
#include "mobile/screens/TitledChildView.h"
#include "stage/Stage.h"

namespace mobile {

class WebPageView : public TitledChildView {
public:
    WebPageView();

    const std::string& url() const { return mUrl; }
    void setUrl(std::string url) { mUrl = std::move(url); }  // call it before the page is shown
    void showWebView(bool show = true);

protected:
    virtual void displayURL();                                    // loads the page's content
    virtual void onLocationChanging(const std::string& address);  // the trader taps a link
    virtual base::Rect getWebViewBounds() const;                  // on the stage

    void loadHtml(std::string html);
    void moveWebView();
    bool hasWebView() const { return mWebView != nullptr; }

    void updateDisplayList(double width, double height) override;
    void finalizeView() override;

private:
    std::string mUrl;
    std::unique_ptr<base::WebView> mWebView;
    stage::Hold mCover;
};

}  // namespace mobile
