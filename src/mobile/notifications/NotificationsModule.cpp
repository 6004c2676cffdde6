/*
 * Registers the styles of the alert lists, the tablet's alerts popup, and the creation of a
 * notification centre for each session that is bound.
 */
#include "mobile/notifications/NotificationsModule.h"

#include "mobile/notifications/ActionsDialogController.h"
#include "mobile/notifications/ActionsView.h"
#include "mobile/notifications/DataModelNotificationCenter.h"
#include "mobile/shell/Registries.h"
#include "mobile/shell/SessionScope.h"
#include "stage/styles/Look.h"
#include "ui/skins/lists/ListSkin.h"

namespace mobile {
namespace {

constexpr stage::StyleRow notificationRows[] = {
    {".listWithActions", "skinClass", stage::factory<ui::NestedListSkin>()},
    {"ActionListItemRenderer", "fontSize", 12, 18, 24},
    {"ActionListItemRenderer", "color", stage::look::text1},
    {".actionTime", "fontSize", 11, 15, 20},
    {".actionTime", "color", stage::look::text2},
};

}  // namespace

void registerNotifications(const Registries& registries) {
    registries.styles.add(notificationRows);
    // Pairs the popup's view with its controller, for tablets only.
    registries.screens.addForTablet<ActionsDialogController, ActionsView>(Screen::actionsList, "Actions");
    // The centre cannot be made during registration, because its constructor needs a session.
    // Placing it in SessionScope is what lets DataModelNotificationCenter::instance() find it.
    registries.moments.at(Moment::bindingSession, [](TradingApplication& application) {
        SessionScope::current().put(std::make_shared<DataModelNotificationCenter>(application));
    });
}

}  // namespace mobile
