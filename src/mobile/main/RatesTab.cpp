#include "mobile/main/RatesTab.h"

#include <utility>

#include "base/LocalizedText.h"
#include "mobile/main/DataModelUtils.h"
#include "mobile/shell/Analytics.h"
#include "mobile/shell/InvokeAction.h"
#include "mobile/shell/MobileAlertFactory.h"
#include "mobile/shell/ViewConfig.h"

namespace mobile {

// The message is without the symbol: any web page can make a link, and with it a text in this message.
model::RowRef RatesTab::takeLaunchedSymbol(ViewConfig& viewConfig, const model::FXDataModel& model,
                                           const base::ObservableList& listed) {
    const auto action = std::exchange(viewConfig.runningAction, nullptr);
    const auto symbol = action ? action->param("symbol").value_or("") : "";
    if (symbol.empty()) return nullptr;
    auto offer = DataModelUtils::findSymbol(model, symbol);
    if (offer && listed.indexOf(offer) >= 0) return offer;
    MobileAlertFactory().error(base::localizedText("MsgLaunchedSymbolUnlisted"));
    return nullptr;
}

void RatesTab::logSelection(const base::ObservableList& offers, const base::ItemRef& offer) {
    const auto index = offers.indexOf(offer), count = static_cast<std::ptrdiff_t>(offers.length());
    const auto flag = [](bool is) { return std::string(is ? "true" : "false"); };
    Analytics::instance().logEvent(TrackedEvent::SelectSymbolDetailsView,
                                   {{TrackedParameter::SymbolName, offer->get("currency").toText()},
                                    {TrackedParameter::SymbolLocation, std::to_string(index)},
                                    {TrackedParameter::Top4, flag(index < 4)},
                                    {TrackedParameter::Bottom4, flag(count - index <= 4)}});
}

}  // namespace mobile
