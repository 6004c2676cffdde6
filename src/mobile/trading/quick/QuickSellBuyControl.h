// The editor that replaces a row of the tablet's rates list: side, symbol, rate, an amount, Cancel and Submit. The
// back key closes it.
//
// Its editor data is a shared pointer to its QuickSellBuyController.
#pragma once

#include "mobile/screens/MovesMoney.h"
#include "stage/controls/Button.h"
#include "stage/text/Label.h"
#include "ui/controls/numbers/FXAmountInput.h"
#include "ui/controls/views/BusyOverlay.h"
#include "ui/lists/IDetailedListItemEditor.h"

namespace mobile {

class QuickSellBuyController;

class QuickSellBuyControl final : public stage::Component, public ui::IDetailedListItemEditor, public MovesMoney {
public:
    QuickSellBuyControl();
    ~QuickSellBuyControl() override;

    const std::shared_ptr<stage::Label> sideLabel, symbolLabel, rateLabel;
    const std::shared_ptr<stage::Label> unitLabel;  // of an amount that needs one
    const std::shared_ptr<ui::FXAmountInput> amountCombo;
    const std::shared_ptr<stage::Button> cancelButton, submitButton;

    bool isProcessing() const { return mBusy.shown(); }
    void setProcessing(bool processing);  // disables the controls and shows a busy indicator
    void close();

    void setEditorData(std::any data) override;
    void bindToList(ui::DetailedList& list) override;
    void setData(base::ItemRef item) override;
    void layoutEditor(double width, double height) override { setLayoutBounds({0, 0, width, height}); }
    void finalize() override;

protected:
    void createChildren() override;
    void updateDisplayList(double width, double height) override;

private:
    void placeLabels(double height);
    void followBackKey();

    const std::shared_ptr<stage::Label> mAtLabel;
    std::shared_ptr<stage::Bitmap> mBackground;  // it also keeps taps away from the prices beneath it
    std::shared_ptr<QuickSellBuyController> mController;
    ui::DetailedList* mList = nullptr;  // owns this control through its row
    ui::BusyOverlay mBusy{*this};
    base::Subscription mBack;
};

}  // namespace mobile
