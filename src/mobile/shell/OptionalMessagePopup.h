// The view of an OptionalMessagePopupController: the message, a box not to show it again, and a row of buttons.
#pragma once

#include <map>
#include <vector>

#include "ui/contracts/FXDialogResult.h"
#include "ui/controls/FXCheckBox.h"
#include "ui/controls/views/IKeyboardPopup.h"
#include "ui/controls/views/PopupDialogView.h"

namespace stage {
class Group;
class Label;
}  // namespace stage

namespace mobile {

struct DialogResultEvent : base::Event {
    static constexpr base::EventType<DialogResultEvent> RESULT{"dialogResult"};

    explicit DialogResultEvent(ui::FXDialogResult result) : Event(RESULT), result(result) {}

    ui::FXDialogResult result;
};

class OptionalMessagePopup final : public ui::PopupDialogView, public ui::IKeyboardPopup {
public:
    OptionalMessagePopup();

    // Cancel, or the only button; "No" may change an option.
    stage::Button* refusalButton() const override { return mRefusal; }

    void setMessage(std::string message);
    void setButtons(const std::vector<ui::FXDialogResult>& buttons, std::map<ui::FXDialogResult, std::string> texts,
                    std::optional<ui::FXDialogResult> primary);

    const std::shared_ptr<ui::FXCheckBox> doNotShowCheck;

private:
    std::shared_ptr<stage::Label> mMessage;
    std::shared_ptr<stage::Group> mButtons;
    stage::Button* mRefusal = nullptr;
};

}  // namespace mobile
