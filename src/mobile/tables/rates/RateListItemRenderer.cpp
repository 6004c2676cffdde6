/*
 * Runs a row whose sell and buy prices are buttons: taps become bubbling events, and price moves
 * become button states. For each price the row listens to at most one value controller of its
 * list; attach() swaps it when the item or the list changes, and release() lets go of it. A move
 * that comes while updates are disabled only sets a flag, and update() later shows whatever state
 * holds by then.
 */
#include "mobile/tables/rates/RateListItemRenderer.h"

#include "base/DeviceClass.h"
#include "mobile/tables/rates/IRateListController.h"
#include "mobile/tables/rates/QuickSymbolEvent.h"
#include "mobile/tables/rates/RateDetails.h"
#include "mobile/tables/rates/RateStyles.h"
#include "mobile/tables/rates/SellBuyButton.h"
#include "stage/Bitmap.h"
#include "stage/Events.h"
#include "ui/fields/TableUpDownController.h"
#include "ui/lists/IDetailedListSettings.h"
#include "ui/lists/OldPrices.h"
#include "ui/lists/StyleableTextLabel.h"

namespace mobile {

RateListItemRenderer::RateListItemRenderer() {
    addStyleType("RateListItemRenderer");
    const auto makeButton = [this](base::EventType<QuickSymbolEvent> type) {
        auto button = stage::make<SellBuyButton>();
        // Both buttons note the item in the same weak pointer, which does not keep it alive. If it
        // is gone by the click, nothing is dispatched.
        button->keep(button->subscribe(stage::mouseDown, [this](stage::PointerEvent&) { mPressedItem = data(); }));
        button->keep(button->subscribe(stage::click, [this, type](stage::PointerEvent&) {
            if (const auto item = mPressedItem.lock()) dispatch(QuickSymbolEvent(type, item));
        }));
        return button;
    };
    mSell.button = makeButton(QuickSymbolEvent::TYPE_SELL);
    mBuy.button = makeButton(QuickSymbolEvent::TYPE_BUY);
}

// The controllers are shared and may outlive the row, and they were given a plain pointer to it as
// their listener.
RateListItemRenderer::~RateListItemRenderer() {
    release(mSell);
    release(mBuy);
}

void RateListItemRenderer::createChildren() {
    TradingListItemRenderer::createChildren();
    if ((mSpreadBackground = stage::Bitmap::of(getStyle("placeholderSkin")))) {
        // Lets a tap on the badge reach what lies under it.
        mSpreadBackground->setPointerEnabled(false);
        addChildAt(mSpreadBackground, 0);
    }
    // Each insertion pushes the earlier ones up: the result is sell, buy, then the badge if there
    // is one, then the children of the base class. The buttons thus lie behind all the texts.
    addChildAt(mSell.button, 0);
    addChildAt(mBuy.button, 1);
}

void RateListItemRenderer::commitProperties() {
    TradingListItemRenderer::commitProperties();
    mSell.button->setAlpha(ui::figureAlpha(data().get(), "sell"));  // it can still be tapped
    mBuy.button->setAlpha(ui::figureAlpha(data().get(), "buy"));
}

bool RateListItemRenderer::highlightDetails() const {
    return base::DeviceClass::current().isPhone() || base::DeviceClass::current().isPortrait();
}

void RateListItemRenderer::bindToList(ui::IDetailedListSettings& settings) {
    if (&settings == this->settings()) return;
    auto& shared = settings.rendererCache();
    // The first row of a list makes the image cache and later rows share it. The cast below throws
    // if the slot holds another type, so other renderers of the same list must not put their own
    // there.
    if (!shared.has_value()) shared = std::make_shared<SellBuyButton::ImageCache>();
    const auto images = std::any_cast<std::shared_ptr<SellBuyButton::ImageCache>>(shared);
    mSell.button->setImageCache(images);
    mBuy.button->setImageCache(images);
    TradingListItemRenderer::bindToList(settings);
    // Comes after the base class has taken the settings, since attach() finds the flash controller
    // through them.
    attachBoth();
}

void RateListItemRenderer::setData(base::ItemRef item) {
    TradingListItemRenderer::setData(std::move(item));
    attachBoth();
}

// ---- the moves of its prices

// Also for the same item: one that left the list for a moment has new values.
void RateListItemRenderer::attachBoth() {
    attach(mSell, "sell");
    attach(mBuy, "buy");
}

void RateListItemRenderer::attach(Price& price, std::string_view field) {
    const auto* list = settings() ? dynamic_cast<IRateListController*>(settings()->controller()) : nullptr;
    auto* moves = list ? list->flashController() : nullptr;
    if (!moves || !data()) return release(price);
    auto value = moves->getValueController(data(), field);
    // Still the same controller: it is already listened to, and adding the row again is avoided.
    if (value == price.value) return;
    // The old controller must be let go before the field is overwritten, or it would go on calling
    // this row.
    release(price);
    price.value = std::move(value);
    price.value->addStateListener(this);
    // Without the light, because the state dates from before the row took up this price.
    showState(price, false);
}

void RateListItemRenderer::release(Price& price) {
    // The field is emptied first, so a second release does nothing.
    if (const auto value = std::exchange(price.value, nullptr)) value->removeStateListener(this);
}

void RateListItemRenderer::showState(const Price& price, bool light) {
    const auto state = price.value ? price.value->currentState() : ui::UpDownState::Normal;
    price.button->setRateState(ui::isUp(state)     ? RateState::Up
                               : ui::isDown(state) ? RateState::Down
                                                   : RateState::Default,
                               light);
}

void RateListItemRenderer::onUpDownStateChange(ui::IValueUpDownController& value) {
    if (isUpdateDisabled())
        mStatesWait = true;
    else
        showState(&value == mSell.value.get() ? mSell : mBuy, true);
}

void RateListItemRenderer::update() {
    // The flag does not tell which price moved, so both are shown; of several moves in between
    // only the last state is seen.
    if (std::exchange(mStatesWait, false)) {
        showState(mSell, true);
        showState(mBuy, true);
    }
    TradingListItemRenderer::update();
}

}  // namespace mobile
