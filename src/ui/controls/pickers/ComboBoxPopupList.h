// The popup list of a combo box. One tap picks a row, and the list closes a moment later. Cancel, the back key, a
// press outside and a rotation of the screen close it without a choice.
//
// It knows its owner only as an IComboListTarget, which also removes it from the screen.
#pragma once

#include "base/Subscriptions.h"
#include "stage/controls/Button.h"
#include "stage/text/Label.h"
#include "ui/controls/pickers/ComboList.h"
#include "ui/controls/pickers/IComboListTarget.h"

namespace ui {

class ComboBoxPopupList : public stage::SkinnableComponent {
public:
    // A button beside Cancel; a tap on it is a ComboBoxActionEvent on this list.
    struct ActionButton {
        std::string id, label, styleName;
    };

    ComboBoxPopupList();

    IComboListTarget* target() const { return mTarget; }
    // Call it before it is displayed; null detaches it from the items at once.
    void setTarget(IComboListTarget* target);
    void close();  // called by the target; the list cannot be reopened

    virtual std::vector<ActionButton> actionButtons() const { return {}; }

    static void closeAll();  // all that are open, the newest first

protected:
    void partAdded(const stage::SkinPartBase& part) override;
    void partRemoved(const stage::SkinPartBase& part) override;

    stage::SkinPart<ComboList> mList{*this, "list", stage::Required};
    stage::SkinPart<stage::Button> mCancelButton{*this, "cancelButton", stage::Required};
    stage::SkinPart<stage::Label> mTitle{*this, "title", stage::Optional};

private:
    void fillList();
    void rowTapped();
    void opened();
    void pressed(stage::PointerEvent& press);
    void closeTarget();

    IComboListTarget* mTarget = nullptr;  // unsets itself before it is destroyed
    base::Subscription mComplete, mTap, mCancel, mClosing;
    base::Subscriptions mWhileOpen;
};

}  // namespace ui
