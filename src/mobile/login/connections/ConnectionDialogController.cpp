#include "mobile/login/connections/ConnectionDialogController.h"

#include <string_view>
#include <utility>

#include "base/Map.h"
#include "base/StringUtils.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "mobile/login/connections/LoginConnections.h"
#include "mobile/shell/OptionsController.h"
#include "ui/contracts/IFXEditBox.h"

namespace mobile {
namespace {

constexpr std::pair<std::string_view, std::string_view> connectionEdits[] = {
    {"labelEdit", "label"}, {"connectionEdit", "name"}, {"urlEdit", "url"}};

}  // namespace

// A copy, so that nothing changes unless all fields are filled in.
std::shared_ptr<base::Record> ConnectionDialogController::copyOfConnection() const {
    const auto stored =
        config::Options::getMap(config::OptionId::Connections)->getValue(mKey).object<base::Record>();
    return stored ? std::make_shared<base::Record>(stored->fields())
                  : std::make_shared<base::Record>(base::Record{{"type", "demo"}});
}

void ConnectionDialogController::initialize() {
    DialogControllerBase::initialize();
    const auto connection = copyOfConnection();
    for (const auto& [editId, field] : connectionEdits) getEdit(editId)->setText(connection->get(field).toText());
}

void ConnectionDialogController::onOK() {
    const auto connection = copyOfConnection();
    for (const auto& [editId, field] : connectionEdits) {
        const auto edit = getEdit(editId);
        const auto text = edit->text();
        const auto trimmed = base::StringUtils::trim(text);  // a copied text may have blanks around it
        if (trimmed.empty()) return edit->setFocus();
        connection->set(field, trimmed);
    }
    connection->set("type", connection->get("type").toText() == "demo" ? "demo" : "real");
    for (const auto* field : {"urlAlt", "kwdEndPoint", "kwdDB"})
        connection->set(field, connection->get(field).toText());

    if (mKey.empty()) {
        mKey = LoginConnections::idForNew(connection->get("label").toText());
        LoginConnections::forgetPasswords(mKey);  // they belong to the connection that this one replaces
    }
    config::Options::getMap(config::OptionId::Connections)->setValue(mKey, connection);
    options().save();
    DialogControllerBase::onOK();
}

}  // namespace mobile
