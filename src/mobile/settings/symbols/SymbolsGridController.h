// Shows the symbols in a list, in the trader's order, and passes taps on unless the user is a customer.
#pragma once

#include "ui/contracts/BaseController.h"
#include "ui/dialogs/subscriptions/IGridController.h"

namespace stage {
class List;
}
namespace ui {
class SortOrder;
}

namespace mobile {

class SymbolsGridController final : public ui::BaseController, public ui::IGridController {
public:
    SymbolsGridController(std::shared_ptr<stage::List> list, std::shared_ptr<ui::SortOrder> order, bool readOnly)
        : mList(std::move(list)), mOrder(std::move(order)), mReadOnly(readOnly) {}

    void initialize() override;
    void finalize() override;
    void setDataProvider(std::shared_ptr<base::ObservableList> items) override;

private:
    const std::shared_ptr<stage::List> mList;
    const std::shared_ptr<ui::SortOrder> mOrder;
    const bool mReadOnly;
    base::Subscription mTap;
};

}  // namespace mobile
