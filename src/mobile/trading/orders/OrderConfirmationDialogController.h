// Shows the number of a new order, with two buttons that lead to the lists. Only these buttons close it.
#pragma once

#include <string>

#include "ui/dialogs/DialogControllerBase.h"

namespace mobile {

class OrderConfirmationDialogController final : public ui::DialogControllerBase {
public:
    static constexpr auto ResultLeft = static_cast<ui::FXDialogResult>(10);
    static constexpr auto ResultRight = static_cast<ui::FXDialogResult>(11);

    // Set these before it is shown.
    std::string text, leftLabel, rightLabel;

protected:
    void initialize() override;
    void finalize() override;

private:
    base::Subscription mLeft, mRight;
};

}  // namespace mobile
