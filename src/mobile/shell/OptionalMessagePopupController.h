// A question or a notice that the trader can switch off for the future.
#pragma once

#include <map>

#include "ui/dialogs/DialogControllerBase.h"

namespace mobile {

class OptionalMessagePopupController final : public ui::DialogControllerBase {
public:
    OptionalMessagePopupController();

    // Set these before it is shown.
    std::string message;
    std::string title;     // "Confirmation", in the trader's language
    std::string optionId;  // becomes false when the trader ticks the box
    std::vector<ui::FXDialogResult> buttons{ui::FXDialogResult::OK};
    std::optional<ui::FXDialogResult> primaryButton;
    bool opensByItself = false;  // not by a tap of the trader (see stage/TapGuard.h)
    void setButtonText(ui::FXDialogResult button, std::string text) { mButtonTexts[button] = std::move(text); }

protected:
    void initialize() override;
    void finalize() override;

private:
    std::map<ui::FXDialogResult, std::string> mButtonTexts;
    base::Subscription mResult;
};

}  // namespace mobile
