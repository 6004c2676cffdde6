// What the Rates tabs of the phone and of the tablet have in common.
#pragma once

#include "base/ObservableList.h"
#include "model/rows/Row.h"

namespace model {
class FXDataModel;
}

namespace mobile {

class ViewConfig;

struct RatesTab {
    // Ends the running launch action and returns the offer that it asks for, or null. The trader reads it if the
    // list does not show that offer.
    static model::RowRef takeLaunchedSymbol(ViewConfig& viewConfig, const model::FXDataModel& model,
                                            const base::ObservableList& listed);
    static void logSelection(const base::ObservableList& offers, const base::ItemRef& offer);  // for analytics
};

}  // namespace mobile
