// Tells the number of a new order and offers two ways to where it can be seen. Only these close it.
#pragma once

#include <string>

#include "ui/dialogs/DialogControllerBase.h"

namespace mobile {

class OrderConfirmationDialogController final : public ui::DialogControllerBase {
public:
    static constexpr auto ResultLeft = static_cast<ui::FXDialogResult>(10);
    static constexpr auto ResultRight = static_cast<ui::FXDialogResult>(11);

    // Before it is shown.
    std::string text, leftLabel, rightLabel;

protected:
    void initialize() override;
    void finalize() override;

private:
    base::Subscription mLeft, mRight;
};

}  // namespace mobile
