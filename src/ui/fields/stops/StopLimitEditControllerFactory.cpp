/*
 * Builds each kind of stop and limit editor through one template, so that every editor gets the
 * model and, where there is one, the shared rate formatter. The public methods only choose the
 * class and put the selectors in the order its constructor expects. The editors come back without
 * having been initialized, which is left to the caller.
 */
#include "ui/fields/stops/StopLimitEditControllerFactory.h"

#include "ui/fields/stops/MarketOrderStopLimitEditController.h"
#include "ui/fields/stops/NetStopLimitEditController.h"
#include "ui/fields/stops/NewEntryStopLimitEditController.h"
#include "ui/fields/stops/OpenOrderStopLimitEditController.h"

namespace ui {

// The constructor of Variant must take the type, the controls, its own arguments and last the
// model. The arguments arrive by value and are moved on, so the editor takes over these shared
// pointers without another copy.
template <class Variant, class... Arguments>
std::shared_ptr<Variant> StopLimitEditControllerFactory::create(Type type, StopLimitControls controls,
                                                                Arguments... arguments) const {
    auto editor = std::make_shared<Variant>(type, std::move(controls), std::move(arguments)..., mModel);
    // Set before the editor is handed out, so it is in place before anyone can initialize it.
    // Without a formatter the editor is left as constructed.
    if (mFormatter) editor->setRateFormatter(mFormatter);
    return editor;
}

auto StopLimitEditControllerFactory::createMarketController(Type type, StopLimitControls controls, Selector offers,
                                                            Side side) const -> Editor {
    return create<MarketOrderStopLimitEditController>(type, std::move(controls), std::move(offers),
                                                      std::move(side));
}

auto StopLimitEditControllerFactory::createNewEntryController(Type type, StopLimitControls controls,
                                                              std::shared_ptr<IFXRateController> entryRate,
                                                              Selector offers, Side side) const -> Editor {
    // The entry rate stands before the offers, as the arguments are passed on strictly in this
    // order.
    return create<NewEntryStopLimitEditController>(type, std::move(controls), std::move(entryRate),
                                                   std::move(offers), std::move(side));
}

auto StopLimitEditControllerFactory::createEntryController(Type type, StopLimitControls controls,
                                                           Selector orders) const -> Editor {
    return create<EntryStopLimitEditController>(type, std::move(controls), std::move(orders));
}

auto StopLimitEditControllerFactory::createTradeController(Type type, StopLimitControls controls,
                                                           Selector positions) const -> Editor {
    return create<TradeStopLimitEditController>(type, std::move(controls), std::move(positions));
}

std::shared_ptr<NetStopLimitEditController> StopLimitEditControllerFactory::createNetController(
    Type type, StopLimitControls controls, Selector offers, Selector accounts) const {
    // Returned as its own class, not as the interface, because the trailing of a net stop needs
    // its symbol and trailing step.
    return create<NetStopLimitEditController>(type, std::move(controls), std::move(offers), std::move(accounts));
}

}  // namespace ui
