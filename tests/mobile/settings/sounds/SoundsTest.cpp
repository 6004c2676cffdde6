#include "mobile/notifications/events/ModelEvent.h"
#include "mobile/settings/SettingsOnPhone.h"
#include "mobile/shell/MobileAlertFactory.h"
#include "mobile/shell/TradingApplication.h"

namespace mobile {
namespace {

using testing::Contains;
using testing::IsEmpty;

class Sounds : public SettingsOnPhone {
protected:
    Sounds() { begin(); }

    void openPosition() {
        session().sendCommand(marketBuy());
        advance(1500);
    }
    // Plays the queue to its end, and returns the kinds of all sounds since the last call.
    Texts heard() {
        while (device.finishSound()) {
        }
        Texts kinds;
        for (const auto& sound : std::exchange(device.sounds, {})) {
            for (const auto kind : ModelEventKind::events) {
                const auto& resources = TradingApplication::instance().ports().resources;
                if (resources.read("sounds/" + std::string(kind) + ".wav").value() == sound)
                    kinds.emplace_back(kind);
            }
        }
        return kinds;
    }
};

TEST_F(Sounds, PlayOneAfterAnother) {
    EXPECT_THAT(heard(), IsEmpty());
    openPosition();
    MobileAlertFactory().error("Look");
    EXPECT_EQ(device.sounds.size(), 1u);
    const auto kinds = heard();
    ASSERT_THAT(kinds, Contains("positionOpened").Times(1));
    EXPECT_EQ(kinds.back(), "popupMessage");
}

TEST_F(Sounds, TheQueueOutlivesTheSession) {
    openPosition();
    openPosition();
    TradingApplication::instance().logout();
    advance(1000);
    EXPECT_THAT(heard(), Contains("positionOpened").Times(2));
    MobileAlertFactory().error("Look");
    EXPECT_THAT(heard(), IsEmpty());
}

TEST_F(Sounds, FollowThePageAtOnceAndAfterARestart) {
    openSettings("LbSounds"_text);
    tapControl("enabledSwitch");
    openPosition();
    tapControl("enabledSwitch");
    EXPECT_THAT(heard(), IsEmpty());

    tapAt(visibleText("LbSoundPositionOpened"_text));
    restartAndLogIn();
    openPosition();
    MobileAlertFactory().error("Look");
    EXPECT_THAT(heard(), testing::AllOf(Contains("popupMessage"), testing::Not(Contains("positionOpened"))));
}

}  // namespace
}  // namespace mobile
