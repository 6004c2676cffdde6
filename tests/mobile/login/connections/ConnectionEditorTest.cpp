#include <string>
#include <string_view>

#include <gmock/gmock.h>

#include "base/Map.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "mobile/TraderOnPhone.h"
#include "mobile/login/connections/SavedPasswords.h"
#include "mobile/shell/OptionsController.h"
#include "mobile/shell/TradingApplication.h"
#include "ui/contracts/IFXComboBox.h"
#include "ui/controls/FXEditBox.h"
#include "ui/controls/pickers/FXComboBox.h"

namespace mobile {
namespace {

using testing::ElementsAre;

class ConnectionEditor : public TraderOnPhone {
protected:
    ConnectionEditor() {
        start();
        acceptAgreement();
        tapControl("editConnectionsButton");
    }
    void add(std::string_view label, std::string_view url) {
        tapText("BtnAdd"_text);
        enter("labelEdit", label);
        enter("connectionEdit", "Practice");
        enter("urlEdit", url);
        tapText("BtnSubmit"_text);
    }
    void chooseMine() {
        tapControl("connectionsCombo");
        drag(visibleText("Demo"), {0, -200});
        advance(2000);
        tapText("Mine");
        advance(1000);  // until the list has closed
    }
    void tick(std::string_view label) {
        tap(stage::Point{35, visibleText(label).localToGlobal({0, 10}).y});
        advance(1000);
    }
    Texts listed() const { return visibleTexts(control("content")); }
    static std::string field(std::string_view key, std::string_view name) {
        return config::Options::getMap(config::OptionId::Connections)
            ->getValue(key)
            .object<base::Item>()
            ->get(name)
            .toText();
    }
    std::string savedPassword(std::string_view key) {
        std::string password;
        const auto reading =
            SavedPasswords(secrets).read(key, "trader", [&](const std::string& read) { password = read; });
        advance(100);
        return password;
    }
};

TEST_F(ConnectionEditor, AnAddedConnectionNeedsOnlyItsOwnBroker) {
    add("Mine", " broker/Hosts.jsp");
    EXPECT_THAT(listed(), ElementsAre("Demo", "Real", "Mine"));
    http.server = [others = broker.server()](const auto& exchange) {
        const auto& url = exchange->request.url;
        url.starts_with("http://broker") ? others(exchange) : exchange->fail("No route");
    };
    restart();  // without a chance to save anything
    start();
    chooseMine();
    logIn();
    advance(3000);
    EXPECT_EQ(TradingApplication::instance().connectionName(), "Mine");
    EXPECT_TRUE(sees("TabPositions"_text));
}

TEST_F(ConnectionEditor, ANewLabelKeepsTheKeyAndTheFieldsThatAreNotShown) {
    const auto fallback = field("Real", "urlAlt");
    tapText("Real");
    enter("labelEdit", "Live");
    tapText("BtnSubmit"_text);
    EXPECT_THAT(listed(), ElementsAre("Demo", "Live"));
    EXPECT_EQ(field("Real", "type"), "real");
    EXPECT_EQ(field("Real", "urlAlt"), fallback);
}

TEST_F(ConnectionEditor, AnAddedConnectionReplacesOnlyOneThatStillHasItsLabel) {
    add("Broker", "http://one/");
    tapText("Broker");
    enter("labelEdit", "Broker home");
    tapText("BtnSubmit"_text);
    for (const auto* url : {"http://two/", "http://three/"}) {
        add("Broker", url);
        EXPECT_THAT(listed(), ElementsAre("Demo", "Real", "Broker home", "Broker"));
    }
    tapText("Broker");
    EXPECT_EQ(control<ui::FXEditBox>("urlEdit").text(), "http://three/");
    tapText("BtnCancel"_text);
    tapText("Broker home");
    EXPECT_EQ(control<ui::FXEditBox>("urlEdit").text(), "http://one/");
}

TEST_F(ConnectionEditor, AnAddedConnectionFallsBackToItsSecondAddress) {
    add("Mine", "http://one/Hosts.jsp");
    config::Options::getMap(config::OptionId::Connections)
        ->getValue("Mine")
        .object<base::Item>()
        ->set("urlAlt", "http://two/Hosts.jsp");
    http.server = [others = broker.server()](const auto& exchange) {
        exchange->request.url.starts_with("http://one/") ? exchange->fail("No route") : others(exchange);
    };
    tapText("BtnBack"_text);
    chooseMine();
    logIn();
    advance(3000);
    EXPECT_TRUE(sees("TabPositions"_text));
    logOut();

    http.server = [](const auto& exchange) { exchange->fail("No route"); };
    logIn();
    advance(1000);
    EXPECT_TRUE(sees("MsgNetworkProblem"_text));
}

TEST_F(ConnectionEditor, TheLastOfManyConnectionsCanBeOpened) {
    turn();
    for (const auto* label : {"3", "4", "5", "6", "7", "8"}) add(label, "http://one/");
    drag(control("content"), {0, -400});
    advance(2000);
    tapText("8");
    EXPECT_EQ(control<ui::FXEditBox>("labelEdit").text(), "8");
}

TEST_F(ConnectionEditor, AnEmptyFieldKeepsThePageOpenAndChangesNothing) {
    tapText("Real");
    enter("labelEdit", "Live");
    enter("urlEdit", "x");
    key(stage::Key::backspace);
    tapText("BtnSubmit"_text);
    tapText("BtnCancel"_text);
    EXPECT_THAT(listed(), ElementsAre("Demo", "Real"));
    EXPECT_NE(field("Real", "url"), "");
}

TEST_F(ConnectionEditor, SavedPasswordsGoWithADeletedOrReplacedConnection) {
    add("Mine", "http://one/");
    add("Second", "http://two/");
    for (const auto* key : {"Real", "Mine", "Second"}) SavedPasswords(secrets).save(key, "trader", "secret");
    const auto* bankAccount = "Second.bankAccountKey";  // of a trader whose login is "Second"
    secrets.secrets[bankAccount] = "1_2";
    add("Mine", "http://other/");
    tick("Second");
    tapText("BtnDelete"_text);
    EXPECT_THAT(listed(), ElementsAre("Demo", "Real", "Mine"));
    EXPECT_EQ(savedPassword("Second") + savedPassword("Mine"), "");
    EXPECT_EQ(savedPassword("Real"), "secret");
    EXPECT_TRUE(secrets.secrets.contains(bankAccount));
    restart();  // without a chance to save anything
    start();
    tapControl("editConnectionsButton");
    EXPECT_THAT(listed(), ElementsAre("Demo", "Real", "Mine"));
}

// Without them nobody could log in who does not know an address by heart.
TEST_F(ConnectionEditor, TheConnectionsOfTheClientCannotBeDeleted) {
    tick("Real");
    EXPECT_TRUE(sees("Connection Properties")) << "the row has no check mark, so all of it opens the connection";
    back();
    settle();
    EXPECT_FALSE(visibleText("BtnDelete"_text).ancestor<stage::Button>()->enabled());

    config::Options::getMap(config::OptionId::Connections)->removeValue("Demo");  // as an earlier version did
    TradingApplication::instance().options().save();
    restart();
    start();
    tapControl("editConnectionsButton");
    EXPECT_THAT(listed(), ElementsAre("Real", "Demo"));
}

}  // namespace
}  // namespace mobile
