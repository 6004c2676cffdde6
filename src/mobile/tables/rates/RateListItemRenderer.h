// The row of an instrument: its two prices are buttons that show which way they moved last.
//
// The list's flash controller holds the directions, so that a reused renderer shows those of its new instrument.
// While the trader scrolls, neither the texts nor the buttons are updated.
#pragma once

#include <memory>

#include "mobile/tables/TradingListItemRenderer.h"
#include "ui/fields/IValueUpDownController.h"

namespace mobile {

class SellBuyButton;

class RateListItemRenderer final : public TradingListItemRenderer, private ui::IValueUpDownListener {
public:
    RateListItemRenderer();
    ~RateListItemRenderer() override;

    SellBuyButton& sellButton() const { return *mSell.button; }
    SellBuyButton& buyButton() const { return *mBuy.button; }
    stage::Bitmap* spreadBackground() const { return mSpreadBackground.get(); }  // null where the styles have none

    void setData(base::ItemRef item) override;
    void bindToList(ui::IDetailedListSettings& settings) override;
    bool isDirty() const override { return mStatesWait || TradingListItemRenderer::isDirty(); }
    void update() override;

protected:
    void createChildren() override;
    void commitProperties() override;
    bool highlightDetails() const override;

private:
    struct Price {
        std::shared_ptr<SellBuyButton> button;
        std::shared_ptr<ui::IValueUpDownController> value;  // null while nothing is known of its moves
    };
    void attach(Price& price, std::string_view field);
    void release(Price& price);
    void attachBoth();
    void showState(const Price& price, bool light);
    void onUpDownStateChange(ui::IValueUpDownController& value) override;

    Price mSell, mBuy;
    std::shared_ptr<stage::Bitmap> mSpreadBackground;
    std::weak_ptr<base::Item> mPressedItem;  // the row may show another one when the finger is lifted
    bool mStatesWait = false;
};

}  // namespace mobile
