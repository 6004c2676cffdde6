// Makes the stop and limit editors of a dialog, with its way of writing rates.
#pragma once

#include <memory>

#include "ui/fields/stops/AStopLimitEditController.h"

namespace ui {

class IFXRateController;
class IMarketSideController;
class IRowSelectionController;
class NetStopLimitEditController;

// One factory serves a whole dialog: its editors share the model and the formatter given at
// construction. Each call makes a new editor.
class StopLimitEditControllerFactory {
public:
    using Type = model::CloseOrderType;
    using Editor = std::shared_ptr<IStopLimitEditController>;
    using Selector = std::shared_ptr<IRowSelectionController>;
    using Side = std::shared_ptr<IMarketSideController>;

    // The formatter may be left out; the editors then get none from here.
    explicit StopLimitEditControllerFactory(model::FXDataModel& model,
                                            std::shared_ptr<RateFormatter> formatter = {})
        : mModel(model), mFormatter(std::move(formatter)) {}

    Editor createMarketController(Type type, StopLimitControls controls, Selector offers, Side side) const;
    Editor createNewEntryController(Type type, StopLimitControls controls,
                                    std::shared_ptr<IFXRateController> entryRate, Selector offers, Side side) const;
    // Neither this nor the one for a position takes a side, since the selected row tells whether
    // it is a buy.
    Editor createEntryController(Type type, StopLimitControls controls, Selector orders) const;
    Editor createTradeController(Type type, StopLimitControls controls, Selector positions) const;
    std::shared_ptr<NetStopLimitEditController> createNetController(Type type, StopLimitControls controls,
                                                                    Selector offers, Selector accounts) const;

private:
    // Defined in the source file, so it can be used only there.
    template <class Variant, class... Arguments>
    std::shared_ptr<Variant> create(Type type, StopLimitControls controls, Arguments... arguments) const;

    // Held by reference, so the model must outlive the factory.
    model::FXDataModel& mModel;
    // Shared by all editors made here, not copied for each.
    const std::shared_ptr<RateFormatter> mFormatter;
};

}  // namespace ui
