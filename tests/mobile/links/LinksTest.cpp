#include <gmock/gmock.h>

#include "mobile/DialogsOnTablet.h"
#include "mobile/TraderOnPhone.h"
#include "mobile/links/LinksModule.h"
#include "mobile/links/TradingPlatformLinks.h"
#include "mobile/shell/TradingApplication.h"
#include "model/FXDataModel.h"
#include "net/session/ITradingSession.h"

namespace {

using namespace mobile;

struct Links : TraderOnPhone {
    Links() { startWithSession(); }

    void openPortal() {
        tapControl("accountButton");
        tapText("TTxtLink12"_text);
        advance(2000);
    }
    static net::ITradingSession& session() { return *TradingApplication::instance().session(); }
};

TEST_F(Links, TheServerChangesThem) {
    const struct {
        std::string text;
        bool accepted;
        std::string name, url;
    } cases[] = {
        {"change", false, "Research", "default"},
        {"hide,{b}", false, "Research", "default"},
        {"change,{A},0,Name", false, "Research", "default"},
        {"rename,{A}", true, "Research", "default"},
        {"CHANGE,{a},12,Name,,,url", true, "Client portal", "url"},
        {"change,{A},15,Name,,,[QOMB_IB]/[QOMB_IB]", true, "Name", "BRIXA/[QOMB_IB]"},
        {"change,{A},0,,,,", true, "Research", ""},
        {"change,{A},0,Name,,,url,enu", true, "Name", "url"},
        {"change,{A},0,Name,,,url,deu", true, "Research", "default"},
        {"change,{A},0,Name,,,url,xyz", true, "Research", "default"},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.text);
        ExternalLinkStorage storage;
        const auto link = storage.addLink("{A}", "default", 1);
        EXPECT_EQ(storage.applyLinkModification(each.text, session().dataModel().properties()), each.accepted);
        EXPECT_EQ(link->name(), each.name);
        EXPECT_EQ(link->url(), each.url);
        EXPECT_TRUE(storage.applyLinkModification("Hide,{a}", session().dataModel().properties()));
        EXPECT_FALSE(storage.findLink("{A}"));
    }
}

TEST_F(Links, ThePortalOpensAfterAnExternalLogin) {
    openPortal();
    ASSERT_EQ(webViews.pages.size(), 1u);
    EXPECT_THAT(webViews.pages[0]->url, testing::EndsWith("/portal"));
}

TEST_F(Links, AFailedLoginIsShownWithoutTheSessionId) {
    http.server = [server = broker.server()](auto exchange) {
        const auto& url = exchange->request.url;
        if (broker::pathOf(url) != "/portal/login") return server(exchange);
        exchange->answer(
            403, "No session " + broker::queryValue(url, "sid") + ", try " + broker::queryValue(url, "rnd"));
    };
    openPortal();
    EXPECT_TRUE(sees("Login to external server failed. No session ***, try 0"));
    tapText("BtnOk"_text);
    tapText("TTxtLink12"_text);
    advance(2000);
    EXPECT_TRUE(sees("Login to external server failed. No session ***, try 1"));
    EXPECT_TRUE(webViews.pages.empty());
}

using LinksOnTablet = DialogsOnTablet;

TEST_F(LinksOnTablet, ALatePortalDoesNotOpenUnderAnOrderDialog) {
    std::function<void()> answer;
    http.server = [&answer, server = broker.server()](auto exchange) {
        if (broker::pathOf(exchange->request.url) != "/portal/login") return server(exchange);
        answer = [server, exchange] { server(exchange); };
    };
    openClientPortal();
    command("TabRates"_text, "marketSellCmd");
    ASSERT_TRUE(answer);
    std::exchange(answer, {})();
    advance(2000);
    EXPECT_EQ(popupCount(), 1u);
    EXPECT_TRUE(webViews.pages.empty());
    EXPECT_FALSE(sees("TTxtLink12"_text));
}

}  // namespace
