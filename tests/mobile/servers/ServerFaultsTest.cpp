// Faults of the servers beside the trading server, and messages that nobody expected. In each family the trader
// stays logged in, reads nothing false, and can close his position.
#include <gmock/gmock.h>

#include <algorithm>
#include <string>
#include <string_view>
#include <vector>

#include "broker/vorn/Server.h"
#include "chart/control/ChartControl.h"
#include "driver/DirectChart.h"
#include "mobile/Families.h"
#include "mobile/SilentNetwork.h"
#include "mobile/TraderOnPhone.h"
#include "mobile/chart/screen/ChartViewController.h"
#include "mobile/shell/TradingApplication.h"
#include "model/FXDataModel.h"
#include "model/tables/Table.h"
#include "net/session/ITradingSession.h"
#include "stage/PopupManager.h"

namespace mobile {
namespace {

class ServerFaults : public TraderOnPhone {
protected:
    std::string screen() const { return testing::PrintToString(everything()); }

    void returnToMainScreen() {
        for (int i = 0; i < 3 && !find<stage::Component>("logoutButton"); ++i) {
            if (sees("BtnBack"_text))
                tapText("BtnBack"_text);
            else
                back();
            advance(1000);
        }
    }
    // Buys at the broker and closes the position by taps.
    void expectToCloseAPosition(const std::string& accountId = "1000101") {
        ASSERT_TRUE(sees("TabPositions"_text)) << screen();
        ASSERT_TRUE(broker.book().openTrade(accountId, 1, true, 1000).ok());
        advance(5000);
        tapText("TabPositions"_text);
        ASSERT_EQ(rows().size(), 1u) << screen();
        tapText("EUR/USD");
        tapControl("closeCmd");
        tapControl("FXOKButton");
        advance(5000);
        EXPECT_TRUE(broker.book().trades().empty()) << screen();
        if (sees("TitleOrderConfirmation"_text)) tapText("TabPositions"_text);
        returnToMainScreen();
        for (const auto& popup : phone->popups().popups())
            ADD_FAILURE() << testing::PrintToString(visibleTexts(*popup));
    }

    // Answers requests for these paths in its own way, and passes all others on.
    template <class Answer>
    void replace(std::vector<std::string> paths, Answer answer) {
        http.server = [paths = std::move(paths), answer, usual = broker.server()](auto exchange) mutable {
            const auto& url = exchange->request.url;
            const bool isReplaced =
                std::ranges::any_of(paths, [&](const auto& path) { return url.find(path) != url.npos; });
            if (isReplaced)
                answer(exchange);
            else
                usual(exchange);
        };
    }
};

class ServerFaultsOfFamily : public ServerFaults, public testing::WithParamInterface<Family> {
protected:
    void logInToFamily() {
        startWithSession(GetParam().connection);
        broker.market().setMoving(false);
        advance(3000);
    }
    // False if there is no such message.
    bool readsThatDataIsMissing() {
        if (!sees("BtnOk"_text)) return false;
        EXPECT_TRUE(sees("MsgLoginIncomplete"_text)) << screen();
        tapText("BtnOk"_text);
        return true;
    }
};

TEST_P(ServerFaultsOfFamily, AnUnreadableMessageChangesNothing) {
    constexpr std::string_view messages[] = {
        "<MailMsg Op='I' Id='7' Subject='Profit & loss'/>",
        "<MailMsg Op='I' Id='7' Subject='\x01'/>",
        "",
        "<NoSuchType/>",
        "<TradeMsg SessionId='S1' RequestId='' Op='U'/>",
        "\x7F\x7F\x7F\xFF",
        "\x81",
    };
    logInToFamily();
    bool isIncompleteTold = false;
    for (const auto message : messages) {
        SCOPED_TRACE(testing::PrintToString(message));
        if (GetParam().isQuil()) {
            int left = 1;
            replace({"/servlet/quil"}, [=, this](auto exchange) mutable {
                if (left-- > 0) return exchange->answer(200, std::string(message));
                broker.server()(exchange);
            });
        } else {
            broker.vorn().sendRaw(message);
        }
        advance(10'000);
        // Nobody knows what the message said. Once is enough.
        if (readsThatDataIsMissing()) EXPECT_FALSE(std::exchange(isIncompleteTold, true));
        expectToCloseAPosition();
    }
    EXPECT_EQ(isIncompleteTold, !GetParam().isQuil());
}

TEST_P(ServerFaultsOfFamily, UnreadableMessagesDoNotStopALogin) {
    start();
    acceptAgreement();
    chooseConnection(GetParam().connection);
    logIn();
    for (int i = 0; i < 100; ++i) {
        advance(20);
        broker.vorn().sendRaw("<MailMsg Subject='Profit & loss'/>");
    }
    broker.market().setMoving(false);
    EXPECT_EQ(readsThatDataIsMissing(), GetParam().connection == vorn2Family.connection);
    expectToCloseAPosition();
}

TEST_P(ServerFaultsOfFamily, AnOrderDoesNotWaitForEverForAnAnswerThatCouldNotBeRead) {
    SilentNetwork network(*this);
    logInToFamily();
    tapText("EUR/USD");
    tapControl("marketBuyCmd");
    network.loseAnswers(SilentNetwork::trading);
    tapControl("FXOKButton");
    advance(300);
    network.restore();
    broker.vorn().sendRaw("\x81");
    advance(50'000);
    EXPECT_TRUE(sees("IDERRORA_20104"_text)) << screen();
}

TEST_P(ServerFaultsOfFamily, SideServersThatNeverAnswerStopNothing) {
    replace({"/news/", "/versions.xml", "/dovro/", "http://broker/?"}, [](auto) {});
    logInToFamily();
    advance(70'000);
    expectToCloseAPosition();
}

// On vorn and vorn2 only a full table is incomplete, and loading it again would bring the same rows.
TEST_P(ServerFaultsOfFamily, AnIncompleteTableIsReportedOnceAndLoadedAgainOnlyWhereThatCanHelp) {
    logInToFamily();
    TradingApplication::instance().session()->dataModel().closedPositions()->setStatus(model::TableStatus::Error);
    advance(1000);
    EXPECT_TRUE(sees("MsgLoginIncomplete"_text)) << screen();
    EXPECT_EQ(sees("BtnRetry"_text), GetParam().isQuil());
    tapText(GetParam().isQuil() ? "BtnRetry"_text : "BtnOk"_text);
    expectToCloseAPosition();
}

INSTANTIATE_TEST_SUITE_P(, ServerFaultsOfFamily, testing::Values(quilFamily, vornFamily, vorn2Family));

TEST_F(ServerFaults, AConnectionWithoutAnAddressIsNotCalledUnknown) {
    replace({"/Hosts.jsp"}, [this](auto exchange) {
        broker.answer(exchange->request, [exchange](base::HttpResponse response) {
            constexpr std::string_view address = "urlString";
            for (std::size_t at = 0; (at = response.body.find(address, at)) != std::string::npos;)
                response.body.erase(at, address.size() - 1);
            exchange->answer(std::move(response));
        });
    });
    start();
    acceptAgreement();
    logIn();
    advance(3000);
    EXPECT_THAT(screen(), testing::HasSubstr("no usable address"));
}

// The session "Terminals" has a chart server of its own.
class ChartServerFaults : public ServerFaults {
protected:
    static constexpr const char* account = "1000301";

    void logInToTerminals() {
        start();
        acceptAgreement();
        logIn("several");
        advance(1000);
        tapText("Terminals");
        tapText("BtnOk"_text);
        advance(5000);
        broker.market().setMoving(false);
    }
    void openChart() {
        tapText("TabRates"_text);
        tapText("EUR/USD");
        advance(3000);
    }
    void breakChartServer() {
        replace({"/chart-terminal"}, [](auto exchange) { exchange->fail("No route"); });
    }
    void repairChartServer() { http.server = broker.server(); }
    bool seesCandles() const {
        const auto chart = driver::DirectChart::find(*phone);
        return chart && chart->control().getHistory() && chart->control().getHistory()->getLength() > 40;
    }
};

TEST_F(ChartServerFaults, OnlyTheChartIsMissingUntilItsServerIsBack) {
    breakChartServer();
    logInToTerminals();
    expectToCloseAPosition(account);
    openChart();
    EXPECT_FALSE(seesCandles());
    EXPECT_TRUE(sees("PriceNoConnection"_text)) << screen();
    repairChartServer();
    advance(15'000);
    EXPECT_TRUE(seesCandles()) << screen();
}

TEST_F(ChartServerFaults, ADropLaterIsNoReconnect) {
    logInToTerminals();
    openChart();
    EXPECT_TRUE(seesCandles());
    breakChartServer();
    for (int i = 0; i < 200; ++i) {
        advance(1000);
        ASSERT_FALSE(sees("Reconnecting...")) << i;
    }
    returnToMainScreen();
    expectToCloseAPosition(account);
    openChart();
    EXPECT_FALSE(seesCandles());
    repairChartServer();
    advance(15'000);
    EXPECT_TRUE(seesCandles()) << screen();
}

}  // namespace
}  // namespace mobile
