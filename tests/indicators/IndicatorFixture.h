// A context with the real texts and a fake host, and short ways to create indicators and to read their results.
#pragma once

#include <gmock/gmock.h>

#include <optional>
#include <stdexcept>
#include <string>
#include <vector>

#include "base/Context.h"
#include "base/ResourceManager.h"
#include "base/StringUtils.h"
#include "base/fakes/FolderResources.h"
#include "indicators/contracts/IIndicatorInstance.h"
#include "indicators/fakes/FakeBrelixHost.h"
#include "indicators/fields/HistoryTickWrapper.h"
#include "indicators/registry/IndicatorFactory.h"
#include "prices/fakes/SampleBars.h"
#include "prices/history/HistoryBar.h"

namespace indicators {

using namespace std::chrono_literals;
namespace sample = prices::sample;
using base::CivilTime;

// Base of the indicator tests. A description such as "MVA N=5" goes through tryCreate() or
// compute() to an instance on a history from barsOf(), and valuesOf() reads an output back. Time
// moves only when a test advances the loop, which the fake host shares.
class IndicatorFixture : public testing::Test {
protected:
    using Values = std::vector<std::optional<double>>;

    IndicatorFixture() {
        // The resources object is made once and shared by the fixtures, while the texts are loaded
        // for each test. Members are built before this body, so the context already exists here.
        static const base::FolderResources resources;
        base::ResourceManager::instance().load(resources);
    }

    static const std::vector<IndicatorRef>& profiles() { return IndicatorFactory::getInst().indicators(); }
    static prices::Period period(std::string_view barSize) { return prices::Period::fromBarSize(barSize).value(); }

    // The defaults, changed by words such as "N=5".
    static ParameterValueCollection valuesOf(const ParameterMetaDataCollection& parameters,
                                             std::string_view words) {
        // Begins with the default of each parameter, so a test names just what it changes.
        auto values = parameters.getValues();
        for (const auto word : base::StringUtils::split(words, ' ')) {
            const auto equals = word.find('=');
            // Skips words without an equals sign, which is how the id at the front of a
            // description is passed over.
            if (equals == std::string_view::npos) continue;
            auto* value = values.findValue(word.substr(0, equals));
            // A misspelled parameter ends the test instead of silently leaving the default in
            // place.
            if (!value) throw std::invalid_argument("No such parameter: " + std::string(word));
            // The value is the rest of the word after the first equals sign, so it cannot contain
            // a space: "N=5" parses "5".
            value->parse(word.substr(equals + 1));
        }
        return values;
    }

    static prices::HistoryRef sourceFor(const IIndicator& profile, const prices::HistoryRef& history) {
        // The cast gives null for a source without bars, such as the output of another indicator.
        // That source is passed on as it is, and createInstance() decides whether it fits.
        const auto bars = std::dynamic_pointer_cast<prices::IHistoryBar>(history);
        if (!bars || profile.getRequiredSource() == RequiredSource::BAR) return history;
        return std::make_shared<HistoryTickWrapper>(bars, PriceField::close);
    }

    // The description is an id and changed parameters: "MVA N=5". An indicator that needs ticks gets the closes.
    base::Result<IndicatorInstanceRef> tryCreate(std::string_view description, const prices::HistoryRef& history) {
        // Without a space, find() returns npos and substr() takes the whole description as the id.
        const auto profile = IndicatorFactory::findInCurrent(description.substr(0, description.find(' ')));
        return profile->createInstance(sourceFor(*profile, history), host,
                                       valuesOf(profile->getParameters(), description));
    }

    // For tests that count on success: a refusal is thrown with its text. The instance returned
    // has had one full update, but requests it made to the host are still unanswered.
    IndicatorInstanceRef compute(std::string_view description, const prices::HistoryRef& history) {
        const auto instance = tryCreate(description, history);
        if (!instance) throw std::runtime_error(instance.error().text);
        (*instance)->update(false);
        return *instance;
    }

    // Bars of one side, whose front can be trimmed.
    static std::shared_ptr<prices::HistoryBar> barsOf(const sample::Bars& bars, std::string_view barSize = "m1",
                                                      bool isAlive = true,
                                                      prices::InstrumentRef instrument = sample::instrument()) {
        auto history =
            std::make_shared<prices::HistoryBar>(instrument, period(barSize), prices::PriceType::BID, isAlive);
        // Bars are appended in the order given, so they should come oldest first.
        for (const auto& bar : bars) history->addToBack(bar.date, bar.date, bar.bid, bar.volume);
        return history;
    }

    static Values valuesOf(const IndicatorOutputRef& output) {
        Values values;
        // Periods without data stay in the list as nullopt, so positions match periods.
        for (int p = 0; p < output->getLength(); ++p)
            values.push_back(output->hasData(p) ? std::optional(output->getTick(p)) : std::nullopt);
        return values;
    }

    base::Context context;
    // Declared before the host, which is built on it and has to be destroyed first.
    base::SimulatedLoop loop;
    std::shared_ptr<FakeBrelixHost> host = std::make_shared<FakeBrelixHost>(loop);
};

}  // namespace indicators
