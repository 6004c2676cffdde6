/*
 * Hands itself to the shared popup list as its target when it opens, and closes the list when the
 * owner leaves the stage or the target itself goes.
 */
#include "ui/controls/pickers/VirtualComboListTarget.h"

#include "stage/PopupManager.h"
#include "stage/Stage.h"
#include "ui/contracts/IFXDialogController.h"
#include "ui/controls/pickers/ComboBoxPopupList.h"

namespace ui {

VirtualComboListTarget::VirtualComboListTarget(std::shared_ptr<ComboBoxPopupList> list,
                                               std::shared_ptr<stage::Component> owner)
    : mList(std::move(list)), mOwner(std::move(owner)) {}

VirtualComboListTarget::~VirtualComboListTarget() {
    // The list is shared and may serve another target by now; that one's list stays open.
    if (mList->target() == this) mList->close();
}

void VirtualComboListTarget::open(stage::Component& parent) {
    // Does nothing while the list is already on a stage.
    if (!parent.stage() || mList->stage()) return;
    mList->setTarget(this);
    mList->setVisible(false);  // until its skin has placed it
    if (mOwner) mOwnerGone = mOwner->subscribe(stage::removedFromStage, [this](base::Event&) { closeList(); });
    parent.stage()->popups().add(mList, &parent, true);
}

void VirtualComboListTarget::closeList() {
    // A listener of "complete" may drop the last reference to this object; this one keeps it alive
    // until the method returns.
    const auto keepAlive = weak_from_this().lock();
    mOwnerGone.end();
    mList->close();
    dispatch(base::Event(complete));
}

}  // namespace ui
