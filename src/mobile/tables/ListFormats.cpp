/*
 * Collects the formatters that are in force at the moment of the call, so a caller that wants
 * later choices has to ask again.
 */
#include "mobile/tables/ListFormats.h"

#include "mobile/shell/OptionsController.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/shell/ViewConfig.h"
#include "net/session/ITradingSession.h"
#include "ui/format/RateFormatter.h"

namespace mobile {

ListFormats ListFormats::chosen() {
    const auto& application = TradingApplication::instance();
    const auto& view = application.viewConfig();
    const auto& session = application.session();
    // The data model is passed as a plain pointer, which does not keep it alive.
    return {.amounts = view.amountViewFormatter,
            .rates = application.options().createDefaultRateFormatter(),
            .dates = view.dateConverter,
            .session = session ? &session->dataModel() : nullptr};
}

}  // namespace mobile
