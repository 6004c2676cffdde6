// A page over which the device lays one of its own, drawn by the device itself.
//
// It is there from the page's arrival until another page takes its place; meanwhile nothing can float over the
// application. A web address opens in the device's browser, and the page says so.
#pragma once

#include "base/ports/WebView.h"
#include "mobile/screens/TitledChildView.h"
#include "stage/Stage.h"

namespace mobile {

class WebPageView : public TitledChildView {
public:
    WebPageView();

    const std::string& url() const { return mUrl; }
    void setUrl(std::string url);
    virtual void showWebView(bool show = true);

protected:
    virtual void displayURL();
    virtual void onLocationChanging(const std::string& address);  // the trader taps a link
    virtual base::Rect getWebViewBounds() const;                  // on the stage
    void moveWebView();
    base::WebView* webView() const { return mWebView.get(); }  // null while none is shown

    void updateDisplayList(double width, double height) override;
    void finalizeView() override;

private:
    std::string mUrl;
    std::unique_ptr<base::WebView> mWebView;
    stage::Hold mCover;
};

}  // namespace mobile
