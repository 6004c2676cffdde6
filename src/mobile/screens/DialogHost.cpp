/*
 * Finds controls and groups by id among the members of the component that a subclass supplies.
 * Without a view or a matching member, showGroup does nothing and createControl returns null.
 */
#include "mobile/screens/DialogHost.h"

#include "stage/Component.h"
#include "ui/contracts/IFXControl.h"

namespace mobile {

std::shared_ptr<stage::DisplayObject> DialogHost::view() const { return component(); }

void DialogHost::showGroup(std::string_view groupId, bool visible) {
    const auto owner = component();
    auto* group = owner ? owner->member(groupId) : nullptr;
    if (!group) return;
    group->setVisible(visible);
    // A hidden group also gives up its space in the layout.
    group->setIncludeInLayout(visible);
}

std::shared_ptr<ui::IFXControl> DialogHost::createControl(std::string_view id) {
    const auto owner = component();
    auto* member = owner ? owner->member(id) : nullptr;
    auto* control = dynamic_cast<ui::IFXControl*>(member);
    if (!control) return nullptr;
    // The pointer shares ownership of the member but points to its control interface.
    return {member->shared_from_this(), control};
}

}  // namespace mobile
