#include <gtest/gtest.h>

#include "broker/HttpConnection.h"
#include "broker/UserGuide.h"
#include "qt/LoopbackServer.h"
#include "qt/QtLoop.h"
#include "qt/QtWebViews.h"
#include "qt/Waiting.h"

namespace {

std::string answerWith(std::string html) {
    return broker::HttpConnection::encode({200, {{"Content-Type", "text/html"}}, std::move(html)}, false);
}

struct WebBrowser : testing::Test {
    void SetUp() override {
        views.setWindow(window, 1);
        window.show();
        browser = views.createBrowser();
        ASSERT_TRUE(browser);
        browser->setBounds({0, 0, 320, 400});
    }

    std::string title() const {
        for (const auto* child : window.findChildren<QWidget*>())
            if (child->inherits("QWebEngineView")) return child->property("title").toString().toStdString();
        return {};
    }

    // The engine starts a process for each page, which takes long on a busy machine.
    template <class Condition>
    static bool eventually(Condition condition) {
        for (int round = 0; round < 12; ++round)
            if (happens(condition)) return true;
        return false;
    }

    qt::QtLoop loop;
    QWidget window;
    qt::QtWebViews views{loop, 160};
    std::unique_ptr<base::WebBrowser> browser;
};

TEST_F(WebBrowser, RunsTheScriptOfTheBrokersGuide) {
    LoopbackServer server("");
    broker::UserGuide().answer(
        {}, [&](base::HttpResponse page) { server.answer = broker::HttpConnection::encode(page, false); });
    browser->loadUrl(server.url("/guide"));
    EXPECT_TRUE(eventually([&] { return title() == "User guide (4 topics)"; })) << title();
}

TEST_F(WebBrowser, HandsOverALinkThatItMayNotFollow) {
    LoopbackServer server(answerWith("<a id=a href='/next'>Next</a><script>a.click()</script>"));
    std::string handedOver;
    browser->followsLink = [](const std::string&) { return false; };
    browser->onLink = [&](const std::string& address) {
        handedOver = address;
        browser.reset();
    };
    browser->loadUrl(server.url());
    ASSERT_TRUE(eventually([&] { return !browser; }));
    EXPECT_EQ(handedOver, server.url("/next"));
    EXPECT_EQ(server.received.find("GET /next"), std::string::npos);
}

TEST_F(WebBrowser, SendsNothingToAServerWithABadCertificate) {
    LoopbackServer server(answerWith("Secret"), true);
    browser->load("<script>fetch('" + server.url() +
                  "', {mode: 'no-cors'})"
                  ".then(() => document.title = 'loaded', () => document.title = 'refused')</script>");
    ASSERT_TRUE(eventually([&] { return title() == "loaded" || title() == "refused"; }));
    EXPECT_EQ(title(), "refused");
    EXPECT_EQ(server.received, "");
}

}  // namespace
