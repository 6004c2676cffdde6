/*
 * Opens addresses in a fake web view and checks where they end up: in a page, in the device's
 * outside browser or in a refusal. Pages and popups exclude each other, so a page holds popups
 * back while it is open and itself waits until the alerts before it are answered. Time has to
 * advance after each request before its effect can be seen.
 */
#include <gmock/gmock.h>

#include "base/LocalizedText.h"
#include "mobile/TraderOnPhone.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/shell/MobileAlertFactory.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/web/WebPageViewController.h"

namespace {

using namespace mobile;

struct WebPages : TraderOnPhone {
    WebPages() { startWithSession(); }

    // Title and address are filled in after the factory returns, so the page can load only in the
    // time that follows.
    void open(std::string url, bool replace = false) {
        const auto page = TradingApplication::instance().viewFactory().webView(replace);
        page->title = "Page";
        page->url = std::move(url);
        advance(2000);
    }
    static bool popupsEnabled() { return TradingApplication::instance().popupsEnabled(); }
};

TEST_F(WebPages, BlockPopupsUntilTheLastOneIsClosed) {
    open("https://broker.example/first");
    // Replacing keeps a single page, so closing it once is enough to let popups through again.
    open("https://broker.example/second", true);
    ASSERT_EQ(webViews.pages.size(), 1u);
    EXPECT_EQ(webViews.pages[0]->url, "https://broker.example/second");
    EXPECT_FALSE(popupsEnabled());

    webViews.pages[0]->follow("https://broker.example/third");
    // A mail address goes to the device, and the page stays where it was.
    webViews.pages[0]->follow("mailto:help@broker.example");
    EXPECT_EQ(webViews.pages[0]->url, "https://broker.example/third");
    EXPECT_THAT(device.opened, testing::ElementsAre("mailto:help@broker.example"));

    TradingApplication::instance().activateMainView();
    advance(2000);
    EXPECT_TRUE(webViews.pages.empty());
    EXPECT_TRUE(popupsEnabled());
}

TEST_F(WebPages, WaitUntilAllPopupsAreClosed) {
    MobileAlertFactory().error("Order refused");
    MobileAlertFactory().confirmation("Delete it?");
    open("https://broker.example/first");
    EXPECT_TRUE(webViews.pages.empty());
    // One alert is still open after this, so the page has to go on waiting.
    tapText("BtnNo"_text);
    EXPECT_TRUE(webViews.pages.empty());
    tapText("BtnOk"_text);
    ASSERT_EQ(webViews.pages.size(), 1u);

    TradingApplication::instance().activateMainView();
    advance(2000);
    MobileAlertFactory().error("Order refused");
    open("https://broker.example/second");
    // This must also drop the page that is still waiting, or it would come up when the alert is
    // closed.
    TradingApplication::instance().activateMainView();  // before it was shown
    advance(2000);
    tapText("BtnOk"_text);
    EXPECT_TRUE(webViews.pages.empty());
}

TEST_F(WebPages, RefuseOtherSchemes) {
    open("file:///etc/passwd");
    EXPECT_TRUE(webViews.pages.empty());
    EXPECT_TRUE(device.opened.empty());
    EXPECT_TRUE(sees(base::localizedText("MsgPageAddressRefused")));
}

TEST_F(WebPages, OpenInTheOutsideBrowserWithoutAnEngine) {
    // No page opens then, so nothing may hold popups back and the main view stays in sight.
    webViews.hasEngine = false;
    TradingApplication::instance().viewFactory().make(Screen::showUserGuide);
    advance(2000);
    EXPECT_THAT(device.opened, testing::ElementsAre(testing::HasSubstr("/guide")));
    EXPECT_TRUE(sees("EUR/USD"));
    EXPECT_TRUE(popupsEnabled());
}

}  // namespace
