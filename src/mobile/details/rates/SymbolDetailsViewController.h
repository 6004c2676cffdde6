// The controller of the page of one instrument: buy or sell it by the buttons or by a tap on a price.
#pragma once

#include "mobile/details/RowDetailsViewController.h"

namespace ui {
class TableUpDownController;
}

namespace mobile {

class SymbolDetailsViewController : public RowDetailsViewController {
public:
    SymbolDetailsViewController();

    // The flash controller of a list shown beside the page; set it before the page is shown.
    const std::shared_ptr<ui::TableUpDownController>& externalFlashController() const { return mMoves; }
    void setExternalFlashController(std::shared_ptr<ui::TableUpDownController> moves) { mMoves = std::move(moves); }

    void initialize() override;
    void finalize() override;

protected:
    CommandButtons buildControlButtons() override;
    void executeCommand(std::string_view commandId) override;

private:
    void quickTrade(std::string_view commandId);

    std::shared_ptr<ui::TableUpDownController> mMoves;
    base::Subscription mQuickBuy, mQuickSell;
};

class SymbolDetailsPhoneViewController : public SymbolDetailsViewController {
protected:
    std::shared_ptr<RowDetailsController> createController() override;
    std::shared_ptr<RowDetailsLayoutController> createLayoutController() override;
    CommandButtons buildControlButtons() override;
    void setupRowContent() override;
};

}  // namespace mobile
