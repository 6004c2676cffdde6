// The content of a deposit page: one column of controls, the same on the phone and on the tablet.
#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "mobile/screens/MovesMoney.h"
#include "stage/Group.h"

namespace ui {
class FXLabel;
class FXNumberEditBox;
}  // namespace ui

namespace mobile {

class DepositForm final : public stage::Group, public MovesMoney {
public:
    enum class Kind {
        cardDisclaimer,
        billingAddress,
        cardPayment,
        cardReceipt,
        transferDisclaimer,
        transferPayment,
        transferReceipt
    };

    // `bottomRoom` stays free at the end, for buttons that lie over the page.
    DepositForm(Kind kind, double bottomRoom);

    // The members that the page's controller uses. The page declares them as its own.
    const std::vector<std::string>& controlIds() const { return mControlIds; }

private:
    using Part = std::shared_ptr<Component>;

    std::vector<Part> partsOf(Kind kind);
    std::vector<Part> billingAddress();
    std::vector<Part> cardPayment();
    std::vector<Part> transferPayment();
    Part receipt();

    template <class Control>
    std::shared_ptr<Control> named(std::string_view id, std::shared_ptr<Control> control);
    Part steps();
    Part combo(std::string_view id, std::string_view captionId);
    Part amount(std::string_view captionId);
    Part receiptLine(std::string_view captionId, std::string_view valueId);
    std::shared_ptr<ui::FXNumberEditBox> numberEdit(std::string_view id);
    std::shared_ptr<ui::FXNumberEditBox> digits(std::string_view id, std::size_t maxLength);
    std::shared_ptr<ui::FXLabel> label(std::string_view id, std::string_view style, int maxLines = 0);

    std::vector<std::string> mControlIds;
};

}  // namespace mobile
