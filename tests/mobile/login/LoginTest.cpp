// What a trader meets between the first start and a session.
#include <gmock/gmock.h>

#include <random>

#include "base/LocalizedText.h"
#include "base/ResourceManager.h"
#include "broker/quil/Server.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "mobile/ClientOnPhone.h"
#include "mobile/login/page/LoginDialogController.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/shell/OptionsController.h"
#include "mobile/shell/TradingApplication.h"
#include "net/rtmp/fakes/FakeRtmpServer.h"
#include "net/session/ITradingSession.h"
#include "prices/Period.h"
#include "stage/controls/Button.h"
#include "ui/contracts/IFXCheckBox.h"
#include "ui/contracts/IFXComboBox.h"
#include "ui/contracts/IFXEditBox.h"

namespace {

using namespace mobile;
using Exchange = std::shared_ptr<base::FakeHttpClient::Exchange>;

struct LoginPhone : ClientOnPhone {
    LoginPhone() {
        start();
        acceptAgreement();
    }
    using ClientOnPhone::client;
    bool isLoggedIn() const {
        const auto& session = TradingApplication::instance().session();
        return session && session->tradingChannelStatus() == net::TransportStatus::Initialized;
    }
    std::string field(std::string_view id) const {
        const auto* component = find<stage::Component>(id);
        if (const auto* combo = dynamic_cast<const ui::IFXComboBox*>(component)) return combo->text();
        return dynamic_cast<const ui::IFXEditBox&>(*component).text();
    }
    void tapRow(std::string_view text) {
        const auto* label = findText(text);
        ASSERT_TRUE(label) << text;
        tap(label->localToGlobal({5, 5}));
        advance(500);
    }
    void logOut() {
        TradingApplication::instance().logout();
        advance(500);
    }
    // Answers requests whose address has this part; all others still reach the broker.
    void intercept(std::string part, base::FakeHttpClient::Server answer) {
        http.server = [part, answer = std::move(answer), usual = broker.server()](Exchange exchange) {
            (exchange->request.url.find(part) != std::string::npos ? answer : usual)(exchange);
        };
    }
    base::FakeHttpClient::Server hang() {
        return [this](Exchange exchange) {
            const auto patience = exchange->request.timeout;
            mHanging.push_back(StageDriver::loop.after(patience, [exchange] { exchange->fail("Time-out"); }));
        };
    }

private:
    std::vector<base::Subscription> mHanging;
};

base::FakeHttpClient::Server answering(const char* body) {
    return [body](Exchange exchange) { exchange->answer(200, body); };
}

TEST(Login, ExplainsTheErrorAndLetsTheTraderContinue) {
    LoginPhone phone;
    struct Case {
        const char* part;  // of the addresses that fail
        base::FakeHttpClient::Server server;
        const char* password;
        int wait;
        const char* words;
    };
    const auto unreachable = [](Exchange exchange) { exchange->fail("No route"); };
    const auto distrusted = [](Exchange exchange) { exchange->fail("False", base::httpError::security); };
    const char* noServer = "The server cannot be reached. Check your network and try again.";
    const std::string noTrust = "MsgFalseCertificate"_text;
    const Case cases[] = {
        {"nothing", {}, "wrong", 2000, "Login failed. The login or the password is wrong."},
        {"/", unreachable, "practice", 500, noServer},
        {"Hosts.jsp", unreachable, "practice", 500, noServer},
        {"Hosts.jsp", answering("<html><body><p>Welcome to our hotel</p></body></html>"), "practice", 500,
         noServer},
        {"Hosts.jsp", answering("<!DOCTYPE html><html><br>Welcome"), "practice", 500, noServer},
        {"Hosts.jsp",
         answering("<hosts version='4'><host id='A' subid='B' name='C' err_code='2002' err_message='x'/></hosts>"),
         "practice", 500, "The server is under maintenance. Please try again later."},
        {"Hosts.jsp", answering("<hosts version='4' err_code='7' err_message='Closed for good.'/>"), "practice",
         500, "Closed for good."},
        {"Hosts.jsp", answering("<hosts version='4'><host id='A' subid='B' err_message='Call the desk.'/></hosts>"),
         "practice", 500, "Call the desk."},
        {"/", distrusted, "practice", 500, noTrust.c_str()},
        {"Hosts.jsp", distrusted, "practice", 500, noTrust.c_str()},
        {"servlet", distrusted, "practice", 500, noTrust.c_str()},
        {"/", phone.hang(), "practice", 16'000, noServer},
        {"Hosts.jsp", phone.hang(), "practice", 21'000, noServer},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(std::string(each.part) + ": " + each.words);
        phone.intercept(each.part, each.server);
        phone.logIn("trader", each.password);
        phone.advance(each.wait);
        ASSERT_TRUE(phone.findText(each.words)) << testing::PrintToString(phone.visibleTexts(*phone));
        phone.tap(phone.visibleText("BtnOk"_text));
        phone.settle();
        EXPECT_FALSE(phone.isLoggedIn());
        phone.http.server = phone.broker.server();
    }
    phone.logIn();
    phone.advance(2000);
    EXPECT_TRUE(phone.isLoggedIn());
    EXPECT_EQ(phone.broker.quil().sessions(), 1u);
}

TEST(Login, TellsWhyAnRtmpServerRefusesIt) {
    using net::rtmp::FakeRtmpServer;
    static constexpr const char* words = "Your account is locked. Call the desk.";
    const struct {
        const char* name;
        void (*prepare)(ClientOnPhone&, FakeRtmpServer&);
        const char* told;  // or the id of the text
    } cases[] = {
        {"it refuses the line with a reason",
         [](auto&, auto& server) {
             server.refuse = [](auto&) {
                 return net::rtmp::Status{"NetConnection.Connect.Rejected", "error", words};
             };
         },
         words},
        {"it refuses the line without a word",
         [](auto&, auto& server) {
             server.refuse = [](auto&) { return net::rtmp::Status{"NetConnection.Connect.Rejected", "error"}; };
         },
         "MsgNetworkProblem"},
        {"it ends the line with a reason",
         [](auto&, auto& server) {
             server.answer = [](auto& client, auto&) {
                 client.connection.sendStatus({"NetConnection.Connect.Closed", "status", words});
                 return base::Value();
             };
         },
         words},
        {"it hangs up",
         [](auto&, auto& server) {
             server.answer = [](auto& client, auto&) {
                 client.drop();
                 return base::Value();
             };
         },
         "MsgNetworkProblem"},
        {"its certificate is false",
         [](auto& phone, auto&) {
             phone.sockets.server = [](auto client) {
                 client->close(base::Error{base::httpError::security, "False"});
             };
         },
         "MsgFalseCertificate"},
    };
    for (const auto* family : {"Practice vorn", "Practice vorn2"}) {
        for (const auto& each : cases) {
            SCOPED_TRACE(std::string(family) + ": " + each.name);
            LoginPhone phone;
            phone.chooseConnection(family);
            FakeRtmpServer server(phone.sockets);
            each.prepare(phone, server);
            phone.logIn();
            phone.advance(5000);
            EXPECT_TRUE(
                phone.findText(std::string_view(each.told) == words ? words : base::localizedText(each.told)))
                << testing::PrintToString(phone.visibleTexts(*phone));
        }
    }
}

TEST(Login, CanBeGivenUpWhileTheServerHangs) {
    LoginPhone phone;
    phone.intercept("servlet", phone.hang());
    phone.logIn();
    phone.advance(10'000);
    EXPECT_TRUE(phone.findText("StAuthenticate"_text));
    phone.tap(phone.visibleText("BtnCancel"_text));
    phone.settle();
    EXPECT_FALSE(phone.findText("BtnCancel"_text));
    phone.http.server = phone.broker.server();
    phone.tap(phone.visibleText("BtnLogin"_text));
    phone.advance(2000);
    EXPECT_TRUE(phone.isLoggedIn());
}

TEST(Login, LeavesNoSessionBehindWhenItIsGivenUp) {
    LoginPhone phone;
    phone.sockets.server = {};  // no price server answers
    phone.logIn();
    phone.advance(2000);
    EXPECT_TRUE(phone.findText("StConnectPrice"_text));
    EXPECT_EQ(phone.broker.quil().sessions(), 1u);
    phone.tap(phone.visibleText("BtnCancel"_text));
    phone.advance(1000);
    EXPECT_EQ(phone.broker.quil().sessions(), 0u);
}

TEST(Login, RunsOnceHoweverOftenItIsAskedFor) {
    LoginPhone phone;
    phone.enter("loginEdit", "trader");
    phone.enter("passwordEdit", "practice");
    const auto button = phone.visibleText("BtnLogin"_text).localToGlobal({5, 5});
    const auto before = phone.http.exchanges.size();
    for (int i = 0; i < 3; ++i) {
        phone.press(button);
        phone.release();
    }
    phone.advance(2000);
    EXPECT_TRUE(phone.isLoggedIn());
    const auto& all = phone.http.exchanges;
    const auto hosts = std::count_if(all.begin() + static_cast<std::ptrdiff_t>(before), all.end(), [](auto& each) {
        return each->request.url.find("Hosts.jsp") != std::string::npos;
    });
    EXPECT_EQ(hosts, 1);
}

TEST(Login, ContinuesInTheBackground) {
    LoginPhone phone;
    phone.logIn();
    phone->activate(false);
    phone.advance(2000);
    phone->activate(true);
    phone.advance(500);
    EXPECT_TRUE(phone.isLoggedIn());

    phone.logOut();
    phone.intercept("Hosts.jsp", phone.hang());
    phone.logIn();
    phone->activate(false);
    phone.advance(30'000);
    phone->activate(true);
    phone.settle();
    EXPECT_TRUE(phone.findText("MsgNetworkProblem"_text));
}

TEST(Login, WorksAgainAfterALogout) {
    LoginPhone phone;
    for (int i = 0; i < 3; ++i) {
        phone.logIn();
        phone.advance(2000);
        ASSERT_TRUE(phone.isLoggedIn());
        phone.logOut();
        EXPECT_EQ(phone.field("loginEdit"), "trader");
        EXPECT_EQ(phone.field("passwordEdit"), "");
        EXPECT_EQ(phone.broker.quil().sessions(), 0u);
    }
}

TEST(Login, RemembersWhichAddressOfAConnectionAnswers) {
    LoginPhone phone;
    phone.tap(phone.control("connectionsCombo"));
    phone.advance(500);
    phone.tapRow("Demo");
    const auto hostsAsked = [&phone] {
        std::vector<std::string> servers;
        for (const auto& each : phone.http.exchanges) {
            const auto& url = each->request.url;
            if (const auto page = url.find("/Hosts.jsp"); page != std::string::npos)
                servers.push_back(url.substr(0, page));
        }
        phone.http.exchanges.clear();
        return servers;
    };
    const std::string first = "https://www.ambrel.example", second = "https://www2.ambrel.example";
    struct Case {
        std::string broken;
        std::vector<std::string> asked;
    };
    const Case cases[] = {{first, {first, second}}, {"-", {second}}, {second, {second, first}}, {"-", {first}}};
    for (const auto& each : cases) {
        hostsAsked();
        phone.intercept(each.broken + "/Hosts", [](Exchange exchange) { exchange->fail("Down"); });
        phone.logIn();
        phone.advance(2000);
        ASSERT_TRUE(phone.isLoggedIn());
        EXPECT_EQ(TradingApplication::instance().lastLogin().alternateHosts, each.asked.back() == second);
        EXPECT_EQ(hostsAsked(), each.asked);
        phone.logOut();
    }
}

TEST(Login, TheTradersChoiceAndTextsSurviveAVisitToAnotherPage) {
    LoginPhone phone;
    phone.tap(phone.visibleText("LbSavePassword"_text));
    phone.logIn();  // "Practice" has a login and a password now
    phone.advance(2000);
    phone.logOut();
    phone.chooseConnection("Practice vorn");
    phone.enter("loginEdit", "several");
    phone.enter("passwordEdit", "secret");
    const auto entries = [&phone] {
        return phone.field("connectionsCombo") + "|" + phone.field("loginEdit") + "|" + phone.field("passwordEdit");
    };
    const ClientOnPhone::Texts visits[] = {
        {"editConnectionsButton", "Real", "BtnCancel"_text, "BtnBack"_text},
        {"editConnectionsButton", "BtnAdd"_text, "BtnCancel"_text, "BtnBack"_text},
        {"ratesButton", "BtnLogin"_text},
        {"buttonSignUp", "BtnCancel"_text}};
    for (const auto& steps : visits) {
        phone.tapControl(steps.front());
        for (auto step = steps.begin() + 1; step != steps.end(); ++step) phone.tapText(*step);
        phone.advance(1000);
        EXPECT_EQ(entries(), "Practice vorn|several|secret") << steps.front();
    }
    EXPECT_FALSE(phone.isLoggedIn());

    phone.chooseConnection("Practice");
    phone.tapText("LbSavePassword"_text);  // no longer
    phone.tapControl("editConnectionsButton");
    phone.tapText("BtnBack"_text);
    phone.tapText("BtnLogin"_text);
    phone.advance(2000);
    EXPECT_TRUE(phone.isLoggedIn());
    EXPECT_FALSE(phone.secrets.secrets.contains("Practice broker.trader.password"));
}

TEST(Login, AfterARefusalTypingReplacesThePassword) {
    LoginPhone phone;
    phone.logIn("trader", "wrong");
    phone.advance(2000);
    phone.tapText("BtnOk"_text);
    phone.type("prac");
    phone.tapText("LbSavePassword"_text);
    phone.type("tice");
    phone.key(stage::Key::enter);
    phone.advance(2000);
    EXPECT_TRUE(phone.isLoggedIn());
}

// Others open the login page for the trader, with a name or a password for one connection.
TEST(Login, RunsByItselfOnlyForTheConnectionThatWasMeant) {
    LoginPhone phone;
    phone.tap(phone.visibleText("LbSavePassword"_text));
    phone.logIn();
    phone.advance(2000);
    phone.logOut();
    auto& screens = TradingApplication::instance().viewFactory();
    const auto show = [&](const char* connection, const char* password) {
        const auto login = screens.login();
        login->defaultConnection = connection;
        login->defaultLogin = "trader";
        if (password) login->defaultPassword = password;
        login->autoLogin = true;
        screens.showDialog(login);
        phone.advance(2000);
    };
    show("Gone", "practice");
    EXPECT_FALSE(phone.isLoggedIn());
    show("Real", nullptr);  // the saved password is for another one
    EXPECT_FALSE(phone.isLoggedIn());
    EXPECT_EQ(phone.field("connectionsCombo"), "Real");
    show("Practice broker", nullptr);
    EXPECT_TRUE(phone.isLoggedIn());
}

TEST(Login, CanBeForcedOnThePageThatIsThere) {
    LoginPhone phone;
    auto& screens = TradingApplication::instance().viewFactory();
    const auto page = screens.login();
    screens.showDialog(page);
    phone.advance(1000);
    page->defaultConnection = "Real";
    page->defaultLogin = "trader";
    page->forceLogin();
    phone.advance(1000);
    EXPECT_FALSE(phone.isLoggedIn());  // nothing is saved for it
    EXPECT_EQ(phone.field("connectionsCombo"), "Real");
    EXPECT_EQ(phone.field("loginEdit"), "trader");
    phone.enter("passwordEdit", "practice");
    phone.tap(phone.visibleText("LbSavePassword"_text));
    phone.tap(phone.visibleText("BtnLogin"_text));
    phone.advance(2000);
    ASSERT_TRUE(phone.isLoggedIn());
}

TEST(Login, LeavesTheApplicationWithTheBackKey) {
    LoginPhone phone;
    phone.back();
    EXPECT_FALSE(phone.device.exitCode);
    phone.tap(phone.visibleText("BtnYes"_text));
    EXPECT_EQ(phone.device.exitCode, 0);
}

TEST(Login, SpeaksTheLanguageThatTheTraderPicks) {
    LoginPhone phone;
    auto& texts = base::ResourceManager::instance();
    phone.tap(phone.control("languagesCombo"));
    phone.advance(500);
    phone.tapRow("Deutsch");
    EXPECT_TRUE(phone.findText("Anmelden"));
    EXPECT_EQ(texts.localeChain(), (std::vector<std::string>{"de_DE", "en_US"}));
    EXPECT_EQ(config::Options::getString(config::OptionId::DefaultLanguage), "deu");
    phone.type("trader");
    EXPECT_EQ(phone.field("loginEdit"), "trader");
}

// ---- saved passwords

constexpr const char* bankAccountKey = "trader.bankAccountKey";  // as the deposits save it

TEST(SavedPasswords, FillInForTheirConnectionAndNameOnly) {
    LoginPhone phone;
    phone.tap(phone.visibleText("LbSavePassword"_text));
    phone.logIn();
    phone.advance(2000);
    phone.logOut();
    EXPECT_EQ(phone.field("passwordEdit"), "practice");

    phone.restart();
    phone.start();
    EXPECT_EQ(phone.field("loginEdit"), "trader");
    EXPECT_EQ(phone.field("passwordEdit"), "practice");

    phone.enter("loginEdit", "trade");
    phone.settle();
    EXPECT_EQ(phone.field("passwordEdit"), "");
    phone.enter("loginEdit", "trader");
    phone.settle();

    // An edited one doesn't go to another connection either.
    phone.tap(phone.control("passwordEdit"));
    phone.key(stage::Key::end);
    phone.type("x");
    EXPECT_EQ(phone.field("passwordEdit"), "practicex");
    phone.tap(phone.control("connectionsCombo"));
    phone.advance(300);
    phone.tapRow("Demo");
    EXPECT_EQ(phone.field("passwordEdit"), "");
}

TEST(SavedPasswords, AreNeverFilledInForAnotherConnection) {
    LoginPhone phone;
    phone.tap(phone.visibleText("LbSavePassword"_text));
    phone.logIn();
    phone.advance(2000);
    phone.logOut();
    std::mt19937 chance(7);
    int filledIn = 0;
    for (int step = 0; step < 150; ++step) {
        switch (chance() % 5) {
            case 0: {
                phone.tap(phone.control("connectionsCombo"));
                phone.advance(200);
                const char* names[] = {"Practice", "Demo", "Real"};
                const auto name = names[chance() % 3];
                const auto* row = phone.findText(name);
                phone.tap(row->localToGlobal({5, 5}));
                break;  // at once, the list is still there and the key ring hasn't answered
            }
            case 1:
                phone.enter("loginEdit", chance() % 2 ? "trader" : "other");
                break;
            case 2:
                phone.tap(phone.control("passwordEdit"));
                phone.key(chance() % 2 ? stage::Key::backspace : stage::Key::home);
                break;
            case 3:
                phone.tap(phone.control("passwordEdit"));
                phone.type("x");
                break;
            default:
                phone.advance(50);
        }
        const auto password = phone.field("passwordEdit");
        const bool fromTheStore = password.find("ract") != std::string::npos;
        filledIn += fromTheStore;
        ASSERT_TRUE(!fromTheStore || phone.field("connectionsCombo") == "Practice") << "in step " << step;
        phone.advance(200);
    }
    EXPECT_GT(filledIn, 10);
}

TEST(SavedPasswords, AreForgottenWhenTheTraderClearsTheNames) {
    LoginPhone phone;
    phone.tap(phone.visibleText("LbSavePassword"_text));
    phone.logIn();
    phone.advance(2000);
    phone.logOut();
    EXPECT_EQ(phone.secrets.secrets.size(), 1u);
    phone.secrets.secrets.insert({{"Real.me.password", "of another connection"}, {bankAccountKey, "1_2"}});
    const auto* field = phone.find<stage::Component>("loginEdit");
    phone.tap(field->localToGlobal({field->width() - 20, field->height() / 2}));
    phone.advance(500);
    phone.tap(phone.visibleText("BtnClear"_text));
    phone.advance(500);
    phone.tap(phone.visibleText("BtnYes"_text));
    phone.advance(500);
    EXPECT_EQ(phone.field("loginEdit"), "");
    EXPECT_EQ(phone.field("passwordEdit"), "");
    EXPECT_THAT(phone.secrets.secrets, testing::ElementsAre(testing::Key(bankAccountKey)));
}

TEST(SavedPasswords, AreDeletedWhenAServerForbidsThem) {
    LoginPhone phone;
    phone.tap(phone.visibleText("LbSavePassword"_text));
    phone.logIn();
    phone.advance(2000);
    phone.logOut();
    phone.secrets.secrets[bankAccountKey] = "1_2";
    config::Options::setValue(config::OptionId::SavePasswordEnabled, 0);  // as that server makes it
    phone.tap(phone.visibleText("BtnLogin"_text));
    phone.advance(2000);
    EXPECT_TRUE(phone.findText("MsgSavePasswordDisabled"_text));
    phone.tap(phone.visibleText("BtnOk"_text));
    EXPECT_THAT(phone.secrets.secrets, testing::ElementsAre(testing::Key(bankAccountKey)));
    phone.logOut();
    EXPECT_FALSE(phone.findText("LbSavePassword"_text));
    EXPECT_EQ(phone.field("passwordEdit"), "");
}

TEST(SavedPasswords, AreNotMissedOnADeviceWithoutAKeyRing) {
    LoginPhone phone;
    phone.secrets.present = false;
    phone.restart();
    phone.start();
    EXPECT_FALSE(phone.findText("LbSavePassword"_text));
    phone.logIn();
    phone.advance(2000);
    EXPECT_TRUE(phone.isLoggedIn());
    phone.logOut();
    EXPECT_EQ(phone.field("passwordEdit"), "");
}

// It takes a moment to find the key ring.
TEST(SavedPasswords, AreFilledInOnceTheKeyRingIsFound) {
    LoginPhone phone;
    phone.tap(phone.visibleText("LbSavePassword"_text));
    phone.logIn();
    phone.advance(2000);
    phone.logOut();
    for (const bool isQuick : {false, true}) {
        phone.secrets.becomeKnownAfter(std::chrono::seconds(10));
        phone.restart();
        phone.start();
        EXPECT_FALSE(phone.findText("LbSavePassword"_text));
        EXPECT_EQ(phone.field("passwordEdit"), "");
        if (isQuick) phone.logIn();
        phone.advance(10'000);
        EXPECT_EQ(phone.isLoggedIn(), isQuick);
        if (isQuick) phone.logOut();
        EXPECT_TRUE(phone.findText("LbSavePassword"_text));
        EXPECT_GT(phone.control("savePasswordCheck").y(), phone.control("passwordEdit").y());
        EXPECT_EQ(phone.field("passwordEdit"), "practice");
    }
}

// The trader has saved a password, has unticked the box for another login since, and starts with a locked key ring.
struct PhoneWithLockedKeyRing : LoginPhone {
    PhoneWithLockedKeyRing() {
        tapText("LbSavePassword"_text);
        logIn();
        advance(2000);
        logOut();
        config::Options::setValue(config::OptionId::SavePassword, 0);
        TradingApplication::instance().options().save();
        secrets.locked = true;
        restart();
        start();
    }
    bool willSave() const {
        return dynamic_cast<const ui::IFXCheckBox&>(*find<stage::Component>("savePasswordCheck")).checked();
    }
};

TEST(SavedPasswords, AreFilledInWhenTheKeyRingIsUnlockedUnlessTheTraderWasFaster) {
    const struct {
        const char* name;
        void (*act)(LoginPhone&);
        const char* expected;
    } cases[] = {
        {"he waits", [](auto&) {}, "practice"},
        {"he returns from another page",
         [](auto& phone) {
             phone.tapControl("editConnectionsButton");
             phone.tapText("BtnBack"_text);
         },
         "practice"},
        {"he chooses another connection and returns",
         [](auto& phone) {
             phone.chooseConnection("Demo");
             phone.chooseConnection("Practice");
         },
         "practice"},
        {"he has typed a password", [](auto& phone) { phone.enter("passwordEdit", "other"); }, "other"},
        {"he has typed one and deleted it",
         [](auto& phone) {
             phone.enter("passwordEdit", "o");
             phone.key(stage::Key::backspace);
         },
         ""},
        {"he has chosen another connection", [](auto& phone) { phone.chooseConnection("Demo"); }, ""},
        {"he has typed another name", [](auto& phone) { phone.enter("loginEdit", "several"); }, ""},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.name);
        PhoneWithLockedKeyRing phone;
        EXPECT_TRUE(phone.willSave());
        phone.advance(60'000);
        each.act(phone);
        EXPECT_EQ(phone.field("passwordEdit"), std::string_view(each.expected) == "other" ? "other" : "");
        phone.secrets.unlock();
        phone.settle();
        EXPECT_EQ(phone.field("passwordEdit"), each.expected);
        EXPECT_FALSE(phone.isLoggedIn());
    }
}

TEST(SavedPasswords, SurviveALoginByHandWhileTheKeyRingIsLocked) {
    for (const bool unticks : {false, true}) {
        SCOPED_TRACE(unticks);
        PhoneWithLockedKeyRing phone;
        auto saved = phone.secrets.secrets;
        ASSERT_EQ(saved.size(), 1u);
        phone.enter("passwordEdit", "practice");
        if (unticks) {
            phone.tapText("LbSavePassword"_text);
            saved.clear();
        }
        phone.tapText("BtnLogin"_text);
        phone.advance(2000);
        ASSERT_TRUE(phone.isLoggedIn());
        EXPECT_EQ(phone.secrets.secrets, saved);
        phone.secrets.unlock();
        phone.logOut();
        EXPECT_EQ(phone.field("passwordEdit"), unticks ? "" : "practice");
        EXPECT_EQ(phone.willSave(), !unticks);
    }
}

TEST(SavedPasswords, DoNotLogInToWhatTheTraderHasChosenMeanwhile) {
    LoginPhone phone;
    phone.tapText("LbSavePassword"_text);
    for (const char* name : {"trader", "fifo"}) {
        phone.logIn(name);
        phone.advance(2000);
        phone.logOut();
    }
    phone.secrets.locked = true;
    phone.restart();
    phone.client().launch("trading://start?action=login&connection=Practice&user=trader");
    phone.start();
    phone.advance(2000);
    phone.enter("loginEdit", "fifo");
    phone.tapControl("editConnectionsButton");
    phone.tapText("BtnBack"_text);
    phone.secrets.unlock();
    phone.advance(5000);
    EXPECT_EQ(phone.field("loginEdit"), "fifo");
    EXPECT_FALSE(phone.isLoggedIn());
}

// ---- sessions and PIN

TEST(SessionChoice, AsksForSessionAndPIN) {
    LoginPhone phone;
    phone.logIn("several");
    phone.advance(1000);
    phone.tap(phone.visibleText("BtnCancel"_text));
    phone.advance(500);
    EXPECT_TRUE(phone.control("loginEdit").enabled());

    const auto choosePIN = [&phone] {
        ASSERT_TRUE(phone.findText("TitleTradingSession"_text));
        phone.drag(phone.visibleText("Polled"), {0, -250});
        phone.advance(1500);
        phone.tapRow("With PIN");
        phone.tap(phone.visibleText("BtnOk"_text));
        phone.advance(500);
    };
    phone.tap(phone.visibleText("BtnLogin"_text));
    phone.advance(1000);
    EXPECT_FALSE(phone.visibleText("BtnOk"_text).ancestor<stage::Button>()->enabled());  // nothing is chosen
    phone.tapText("BtnCancel"_text);
    phone.tap(phone.visibleText("BtnLogin"_text));
    phone.advance(1000);
    choosePIN();
    phone.tap(phone.visibleText("BtnCancel"_text));
    phone.advance(500);
    choosePIN();
    for (const auto& words : {"MsgPINFirstAttemptFailed"_text, "MsgPINSecondAttemptFailed"_text}) {
        phone.enter("pinEdit", "9999");
        phone.tap(phone.visibleText("BtnOk"_text));
        phone.advance(1000);
        ASSERT_TRUE(phone.findText(words)) << testing::PrintToString(phone.visibleTexts(*phone));
        phone.tap(phone.visibleText("BtnOk"_text));
        phone.advance(500);
    }
    phone.enter("pinEdit", "1234");
    phone.tap(phone.visibleText("BtnOk"_text));
    phone.advance(2000);
    EXPECT_TRUE(phone.isLoggedIn());
}

TEST(SessionChoice, ScrollsAboveItsButtonsInLandscape) {
    LoginPhone phone;
    phone.logIn("several");
    phone.advance(1000);
    phone.turn();
    phone.advance(1000);
    const auto& list = phone.control("connectionsList");
    const auto* ok = phone.visibleText("BtnOk"_text).ancestor<stage::Button>();
    EXPECT_LE(list.localToGlobal({0, list.height()}).y, ok->localToGlobal({}).y);
    phone.drag(phone.visibleText("Extended stream"), {0, -250});
    phone.advance(1500);
    phone.tapRow("With PIN");
    EXPECT_TRUE(ok->enabled());
}

TEST(Login, WorksByKeyboardAlone) {
    LoginPhone phone;
    phone.type("several");
    phone.key(stage::Key::tab);
    phone.type("practice");
    EXPECT_EQ(phone.field("loginEdit"), "several");
    phone.key(stage::Key::enter);
    phone.advance(2000);
    phone.tapText("BtnCancel"_text);
    phone.advance(1000);
    phone.key(stage::Key::enter);
    phone.advance(2000);
    phone.tapRow("With PIN");  // the last of eight, without scrolling
    phone.tapText("BtnOk"_text);
    phone.type("1234");
    phone.key(stage::Key::enter);
    phone.advance(3000);
    EXPECT_TRUE(phone.isLoggedIn());
}

TEST(Login, EnterDoesNotReachThePageUnderAMessage) {
    LoginPhone phone;
    phone.logIn("trader", "wrong");
    phone.advance(2000);
    ASSERT_TRUE(phone.findText("TitleError"_text));
    phone.key(stage::Key::enter);
    phone.advance(2000);
    EXPECT_FALSE(phone.findText("TitleError"_text)) << "it closed the message and did not log in again";
}

TEST(Login, AlignsChartPeriodsOnTheServersTradingDay) {
    LoginPhone phone;
    prices::Period::setTradingTimeOffsets(3, -1);
    phone.logIn();
    phone.advance(3000);
    EXPECT_EQ(prices::Period::TradingDayBeginOffset(), -7);
}

}  // namespace
