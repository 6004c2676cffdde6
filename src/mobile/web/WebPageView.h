// A page whose content is a document that the device draws itself, above everything of the application: nothing can
// float over it meanwhile. It is there from the page's arrival until another page takes its place, but not before
// all popups are closed.
//
// On a device without a web engine the page opens its address in the outside browser and closes.
#pragma once

#include "base/ports/WebView.h"
#include "mobile/pages/TitledChildView.h"
#include "stage/Stage.h"

namespace mobile {

class WebPageView : public TitledChildView {
public:
    WebPageView();

    const std::string& url() const { return mUrl; }
    void setUrl(std::string url);  // a page that is already shown loads it at once
    void showWebView(bool show = true);

protected:
    virtual void displayURL();                                     // loads the page's content
    virtual bool followsLink(const std::string&) { return true; }  // inside the page; asked by a browser only
    virtual void onLocationChanging(const std::string& address);   // a tapped link that was not followed
    virtual base::Rect getWebViewBounds() const;                   // on the stage

    void loadHtml(std::string html);  // in the plain viewer, unless a browser is already shown
    base::WebBrowser* browser();      // created on first use; null without a web engine
    bool hasWebView() const { return mWebView != nullptr; }

    void finalizeView() override;

private:
    void attach(std::unique_ptr<base::WebView> view);
    void moveWebView();
    void closeWithError(std::string_view messageId);

    std::string mUrl;
    std::unique_ptr<base::WebView> mWebView;
    stage::Hold mCover;
    base::Subscription mUnlocked, mLaidOut;
};

}  // namespace mobile
