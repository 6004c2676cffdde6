// A details page whose chart gets its prices only when the test sends them.
#pragma once

#include "mobile/ChartOnPhone.h"
#include "mobile/chart/host/MobileChartModule.h"
#include "mobile/tables/rates/RateDetails.h"
#include "prices/fakes/FakeTransport.h"
#include "prices/fakes/SampleBars.h"

namespace mobile {

// Call holdPrices() first; the chart's requests then wait in server until sendPrices() or
// failRequest() settles them.
class ChartWithHeldPrices : public ChartOnPhone {
protected:
    // Needs a session, whose data model is bound along with the transport.
    void holdPrices() {
        auto& module = MobileChartModule::instance();
        module.bindToTransport(server, session().dataModel());
        module.initialize();
    }
    // Takes the period from the oldest waiting request so that the bars fit it. At least one
    // request must be waiting.
    void sendPrices() {
        server->answer(prices::sample::randomBars(130, {.period = server->waiting.front().request.period}));
        advance(200);
    }
    void failRequest() {
        server->fail("No prices today");
        advance(200);
    }
    // Tapping the symbol in the first row opens the choice.
    void pickSymbol(std::string_view wanted) {
        std::vector<Row*> row;
        collect(*phone, row);
        tapAt(*row.at(0)->getLabel(RateDetails::Symbol));
        tapAt(visibleText(wanted));
        advance(1000);
    }

    const std::shared_ptr<prices::FakeTransport> server = std::make_shared<prices::FakeTransport>();
};

}  // namespace mobile
