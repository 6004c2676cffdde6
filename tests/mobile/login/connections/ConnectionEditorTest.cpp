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
        tapText("Add");
        enter("labelEdit", label);
        enter("connectionEdit", "Practice");
        enter("urlEdit", url);
        tapText("Submit");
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

TEST_F(ConnectionEditor, AnAddedConnectionSurvivesARestartAndLeadsToItsBroker) {
    add("Mine", "http://broker/Hosts.jsp");
    EXPECT_THAT(listed(), ElementsAre("Demo", "Real", "Mine"));
    TradingApplication::instance().options().save();
    restart();
    start();
    tapControl("connectionsCombo");
    drag(*findText("Demo"), {0, -200});
    advance(2000);
    tapText("Mine");
    advance(1000);
    logIn();
    advance(3000);
    EXPECT_EQ(TradingApplication::instance().connectionName(), "Mine");
    EXPECT_TRUE(sees("Positions"));
}

TEST_F(ConnectionEditor, ANewLabelKeepsTheKeyAndTheFieldsThatAreNotShown) {
    const auto fallback = field("Real", "urlAlt");
    tapText("Real");
    enter("labelEdit", "Live");
    tapText("Submit");
    EXPECT_THAT(listed(), ElementsAre("Demo", "Live"));
    EXPECT_EQ(field("Real", "type"), "real");
    EXPECT_EQ(field("Real", "urlAlt"), fallback);
}

TEST_F(ConnectionEditor, AnEmptyFieldKeepsThePageOpenAndChangesNothing) {
    tapText("Real");
    enter("labelEdit", "Live");
    enter("urlEdit", "x");
    key(stage::Key::backspace);
    tapText("Submit");
    tapText("Cancel");
    EXPECT_THAT(listed(), ElementsAre("Demo", "Real"));
    EXPECT_NE(field("Real", "url"), "");
}

TEST_F(ConnectionEditor, SavedPasswordsGoWithADeletedOrReplacedConnection) {
    add("Mine", "http://one/");
    for (const auto* key : {"Demo", "Real", "Mine"}) SavedPasswords(secrets).save(key, "trader", "secret");
    add("Mine", "http://other/");
    tap(stage::Point{35, findText("Demo")->localToGlobal({0, 10}).y});
    tapText("Delete");
    EXPECT_THAT(listed(), ElementsAre("Real", "Mine"));
    EXPECT_EQ(savedPassword("Demo") + savedPassword("Mine"), "");
    EXPECT_EQ(savedPassword("Real"), "secret");
}

}  // namespace
}  // namespace mobile
