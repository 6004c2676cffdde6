// A data model that is filled from the server's table texts, and a record of what the session is told.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "base/NumberText.h"
#include "model/ModelFixture.h"
#include "net/quil/tables/DasProcessor.h"
#include "net/quil/tables/IDasSession.h"
#include "net/session/IMarketQuote.h"

namespace net::quil {

struct RecordingSession : IDasSession {
    std::vector<base::CivilTime> times;
    std::vector<std::string> quotes;  // "EUR/USD 1.1 1.2"

    void setServerTime(base::CivilTime time) override { times.push_back(time); }
    void receiveQuote(const IMarketQuote& quote) override {
        quotes.push_back(quote.instrument() + " " + base::toText(quote.bid()) + " " + base::toText(quote.ask()));
    }
};

class TablesFixture : public model::ModelFixture {
protected:
    TablesFixture() {
        model.properties().setProperty("MARKET_OPEN", "Y");  // else nothing is tradable
        tables = std::make_shared<DasProcessor>(model, session);
    }
    ~TablesFixture() override { tables->finalize(); }

    void answer(int commandId, const std::string& records) {
        tables->processResponse(commandId, "header\n" + records);
    }
    void update(const std::string& lines) {
        model.onBeforeServerUpdate();
        tables->processMessage("header\n" + lines);
        model.onAfterServerUpdate();
    }

    void addInstrument(const std::string& id = "7", const std::string& symbol = "EUR/USD", int digits = 3,
                       const std::string& pip = "0.01") {
        answer(139, id + ";x;x;x;-1.5;0.5;x;x;x;" + symbol + ";EUR;10;" + std::to_string(digits) + ";" + pip +
                        ";3;0;0;50;T;x;x;1;x;x;x;1;;0;0;0;0;100;1;O;x;x;1000;x;x;x;20260108");
    }

    RecordingSession session;
    std::shared_ptr<DasProcessor> tables;
};

}  // namespace net::quil
