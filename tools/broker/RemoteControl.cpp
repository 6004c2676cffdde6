/*
 * Triggers events in the broker from the query of a request. The table of controls ties a query
 * key to a function; answer() walks it in order, runs those whose key has a value and replies with
 * their meanings. If none has one, it replies with the table as a list of ready-made addresses.
 * The events act on parts of the Broker such as its dealer, faults and book, so no state is kept
 * here.
 */
#include "broker/RemoteControl.h"

#include <algorithm>
#include <array>

#include "base/NumberText.h"
#include "broker/Broker.h"
#include "broker/VersionService.h"
#include "broker/vorn/Server.h"

namespace broker {

namespace {

// The value is just the sample shown in the list; run gets the one from the query. As run is a
// plain function pointer, the lambdas in the table cannot capture anything and reach the broker
// through their parameter.
struct Control {
    std::string_view name, value, meaning;
    void (*run)(Broker& broker, const std::string& value, int times);
};

// The kind is a template argument, so that each instance is a function of its own that fits
// Control::run.
template <Dealer::Answer::Kind kind>
void interveneBy(Broker& broker, const std::string& value, int times) {
    broker.dealer().intervene({kind, std::chrono::milliseconds(base::lenientInt(value))}, times);
}

template <Faults::Kind kind>
void failBy(Broker& broker, const std::string&, int times) {
    broker.faults().next(kind, times);
}

// The order matters twice: several controls in one request run from top to bottom, and a meaning
// that starts with "..." continues the one above it in the list.
const std::array controls{
    Control{"fill", "ms", "the dealer holds the next order for so long, then fills it",
            interveneBy<Dealer::Answer::Kind::fill>},
    Control{"requote", "ms", "... then asks for another rate", interveneBy<Dealer::Answer::Kind::requote>},
    Control{"reject", "ms", "... then says no", interveneBy<Dealer::Answer::Kind::reject>},
    Control{"lostRequest", "1", "the line drops before the next request is read",
            failBy<Faults::Kind::lostRequest>},
    Control{"lostAnswer", "1", "... after it was carried out", failBy<Faults::Kind::lostAnswer>},
    Control{"halfBatch", "1", "half of the next answers are missing", failBy<Faults::Kind::halfBatch>},
    Control{"late", "1", "the next answer comes five seconds late", failBy<Faults::Kind::late>},
    Control{"refuseLogin", "text", "the next login is refused with this text",
            [](Broker& broker, const std::string& value, int) { broker.faults().refuseLogin({20999, value}); }},
    Control{"endSessions", "text", "everybody has to log in again; \"ORA-20175: ...\" for a shutdown",
            [](Broker& broker, const std::string& value, int) { broker.endSessions(value); }},
    Control{"marginCall", "1000101", "that account gets a margin call, which closes all its positions",
            [](Broker& broker, const std::string& value, int) {
                // The book is asked first, so callMargin() is reached only with an account that it
                // knows.
                if (broker.book().account(value)) broker.book().callMargin(value);
            }},
    Control{"dropStreams", "1", "the price streams break off",
            [](Broker& broker, const std::string&, int) { broker.prices().dropLines(); }},
    Control{"dropTrading", "1", "the trading connections of vorn and vorn2 break off",
            [](Broker& broker, const std::string&, int) { broker.vorn().dropLines(); }},
    Control{"sendRaw", "text", "clients of vorn and vorn2 get a message with this content, readable or not",
            [](Broker& broker, const std::string& value, int) { broker.vorn().sendRaw(value); }},
    Control{"lagStreams", "ms", "the price server reacts this much later, until it is set to 0",
            [](Broker& broker, const std::string& value, int) {
                // A negative lag is raised to 0, which means none.
                broker.prices().setLag(std::chrono::milliseconds(std::max(base::lenientInt(value), 0)));
            }},
    Control{"newestVersion", "1.0.123126", "the version that clients should have",
            [](Broker& broker, const std::string& value, int) { broker.versions().setNewest(value); }},
};

}  // namespace

void RemoteControl::answer(const base::HttpRequest& request, Reply reply) {
    std::string text;
    for (auto& control : controls) {
        const auto value = queryValue(request.url, control.name);
        // A key without a value counts as absent. Controls that ignore their value still need one,
        // as in "dropStreams=1", and "lagStreams=0" does run, because "0" is not empty.
        if (value.empty()) continue;
        // One "times" holds for all controls of the request, between 1 and 1000; functions that
        // have no use for it ignore it.
        control.run(mBroker, value, std::clamp(base::lenientInt(queryValue(request.url, "times")), 1, 1000));
        text.append(control.meaning).append("\n");
    }
    // An empty text means that no control ran.
    if (text.empty()) {
        text = "What this broker does on request, once or as often as \"times\" says:\n";
        for (auto& control : controls)
            text.append("/control?")
                .append(control.name)
                .append("=")
                .append(control.value)
                .append("   ")
                .append(control.meaning)
                .append("\n");
    }
    reply({200, {{"Content-Type", "text/plain; charset=utf-8"}, {"Cache-Control", "no-store"}}, std::move(text)});
}

}  // namespace broker
