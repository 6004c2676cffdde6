/*
 * Prepares the items of the subscription logic for the list and reports taps back to it. Each item
 * gets the fields that the row renderer reads, and the items are sorted before the list receives
 * them.
 */
#include "mobile/settings/symbols/SymbolsGridController.h"

#include "stage/controls/List.h"
#include "ui/contracts/FXControllerEvent.h"
#include "ui/trading/SortOrder.h"

namespace mobile {

void SymbolsGridController::initialize() {
    BaseController::initialize();
    // In read-only mode no tap is subscribed, so nothing reaches the subscription logic.
    if (mReadOnly) return;
    mTap = mList->subscribe(ui::FXGridEvent::CLICK,
                            [this](ui::FXGridEvent& tap) { dispatch(ui::FXGridEvent(tap.item, tap.dataField)); });
}

void SymbolsGridController::finalize() {
    mTap.end();
    BaseController::finalize();
}

void SymbolsGridController::setDataProvider(std::shared_ptr<base::ObservableList> items) {
    if (items) {
        for (const auto& item : items->items()) {
            item->set("label", item->get("name"));
            // Both start equal: "isChecked" changes with the ticks, while "isSubscribed" stays as
            // the state to compare with.
            item->set("isChecked", item->get("subscribed"));
            item->set("isSubscribed", item->get("subscribed"));
            item->set("sortOrder", mOrder->getSortIndex(item->get("row").object<base::Item>()));
        }
        items->setSort([](const base::ItemRef& a, const base::ItemRef& b) {
            const auto key = [](auto& item) {
                // The offer id decides between equal order numbers: of (2, 7) and (2, 4), the
                // second comes first.
                return std::pair(item->get("sortOrder").toInt(), item->get("offerId").toInt());
            };
            return key(a) < key(b);
        });
        items->refresh();
    }
    mList->setDataProvider(std::move(items));
}

}  // namespace mobile
