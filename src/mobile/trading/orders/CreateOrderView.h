// What the pages for new orders share: the side, the amount, stop and limit, and what they cost.
#pragma once

#include "mobile/trading/SymbolDialogView.h"

namespace mobile::phone {

class CreateOrderView : public SymbolDialogView {
protected:
    explicit CreateOrderView(std::string_view titleId);

    // In top-to-bottom order; a page adds its own fields between these calls.
    void addSide();
    void addAmountBeside(std::shared_ptr<stage::Component> captionOfOther, std::shared_ptr<stage::Component> other,
                         bool amountFirst);
    void addStopAndLimit();
    FieldRows& fields() const { return *mFields; }

private:
    const std::shared_ptr<FieldRows> mFields;
};

}  // namespace mobile::phone
