#include "mobile/login/connections/EditConnectionsListController.h"

#include <memory>

#include "base/Map.h"
#include "base/Record.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "mobile/login/connections/LoginConnections.h"
#include "ui/lists/CheckedList.h"

namespace mobile {

void EditConnectionsListController::setupListControl() {
    EditableListController::setupListControl();
    list().setShowCheckMark(true);
    list().setCheckBySelection(false);
    list().setShowFlag(false);
}

void EditConnectionsListController::initialize() {
    EditableListController::initialize();
    auto rows = std::make_shared<base::ObservableList>();
    const auto stored = config::Options::getMap(config::OptionId::Connections);
    for (const auto& key : stored->keys()) {
        const auto connection = stored->getValue(key).object<base::Item>();
        if (!connection) continue;
        const auto row =
            std::make_shared<base::Record>(base::Record{{"displayName", connection->get("label")}, {"key", key}});
        if (!LoginConnections::isBuiltIn(key)) row->set("checked", false);
        rows->add(row);
    }
    list().setDataProvider(std::move(rows));
}

void EditConnectionsListController::removeSelected() {
    for (const auto& row : removeCheckedItems()) LoginConnections::remove(row->get("key").toText());
}

std::string EditConnectionsListController::selectedKey() const {
    const auto row = list().selectedItem();
    return row ? row->get("key").toText() : "";
}

}  // namespace mobile
