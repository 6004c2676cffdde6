// Every indicator against the table in expected.txt, which expected.py has worked out.
#include <cmath>
#include <fstream>
#include <regex>
#include <set>
#include <sstream>

#include "indicators/IndicatorFixture.h"
#include "indicators/elements/IIndicatorOutputElement.h"

namespace indicators {
namespace {

// Compares computed indicators with a table of expected numbers. ExpectedTable reads the bars and
// the cases from the text file; the main test builds a history from those bars, computes the
// indicator each case describes and hands every output to expectOutput(), which checks single
// values and a summary. A set of names shows which indicators no case has covered. The other tests
// use short histories of their own for flat prices, overflow and fractals.
struct ExpectedOutput {
    std::string summary;
    // One word for each period, with "-" where the output has no value.
    std::string values;  // of all periods
};

struct ExpectedCase {
    std::string description, name;
    std::vector<ExpectedOutput> outputs;
};

struct ExpectedTable {
    // The order of the lines matters: an output line belongs to the last case and a "= " line to
    // the last output, so back() needs the earlier line to exist.
    ExpectedTable() {
        std::ifstream file("tests/indicators/expected.txt");
        // In "case A N=5 : B" the description is "A N=5", from behind the first five characters up
        // to the colon, and the name is "B", three characters after the start of " : ".
        for (std::string line; std::getline(file, line);) {
            if (line.starts_with("bar "))
                addBar(std::istringstream(line.substr(4)));
            else if (const auto colon = line.find(" : "); line.starts_with("case "))
                cases.push_back({line.substr(5, colon - 5), line.substr(colon + 3)});
            else if (line.starts_with("= "))
                cases.back().outputs.back().values = line.substr(2);
            else if (!line.empty() && !line.starts_with('#'))
                cases.back().outputs.push_back({line});
        }
    }

    void addBar(std::istringstream words) {
        // The number of bars read so far is the minute, so the third bar starts at 00:02. Only bid
        // prices are filled in.
        prices::PriceRecord bar{CivilTime::of(2024, 3, 4) + std::chrono::minutes(bars.size())};
        words >> bar.bid.open >> bar.bid.high >> bar.bid.low >> bar.bid.close >> bar.volume;
        bars.push_back(bar);
    }

    sample::Bars bars;
    std::vector<ExpectedCase> cases;
};

// The first period whose value is another than in the row, with both values; else nothing.
std::string firstDifference(const IIndicatorOutput& output, const std::string& row) {
    std::istringstream words(row);
    int period = 0;
    for (std::string expected; words >> expected; ++period) {
        const auto actual = output.hasData(period) ? std::optional(output.getTick(period)) : std::nullopt;
        const auto wanted = expected == "-" ? std::nullopt : std::optional(std::stod(expected));
        // Two values may differ by a small absolute and a relative part, for 1.1 about 0.0000011.
        // If one is missing, both must be.
        const bool same = actual && wanted ? std::abs(*actual - *wanted) <= 1e-9 + 1e-6 * std::abs(*wanted)
                                           : actual.has_value() == wanted.has_value();
        if (same) continue;
        return "at bar " + std::to_string(period) + ": " + (actual ? std::to_string(*actual) : "-") +
               " instead of " + expected;
    }
    // An empty row counts as a difference, so a case without its "= " line cannot pass.
    return period == 0 ? "no values are expected" : "";
}

void expectOutput(const IIndicatorOutput& output, const ExpectedOutput& row) {
    std::vector<double> values;
    double checksum = 0, colours = 0;
    for (int p = 0; p < output.getLength(); ++p) {
        if (!output.hasData(p)) continue;
        // The weights run from 1 to 7 and start again at period 7. Two different values that
        // changed places between neighbouring bars would leave a plain sum as it was, but not this
        // one.
        checksum += values.emplace_back(output.getTick(p)) * (1 + p % 7);
        colours += output.getPeriodColor(p) * (1.0 + p % 7);
    }
    // Needed before front() and back() below, which are undefined for an empty vector. It leaves
    // this function only, not the calling test.
    ASSERT_FALSE(values.empty()) << row.summary;
    EXPECT_EQ(firstDifference(output, row.values), "") << row.summary;
    // The same order as the numbers in the summary; the levels follow at the end, as many as the
    // output has.
    std::vector<double> actual{1.0 * output.getPrecision(),
                               1.0 * output.getFirstAvailable(),
                               1.0 * values.size(),
                               values.front(),
                               values.back(),
                               checksum,
                               colours};
    for (const auto& level : output.getLevels())
        actual.push_back(static_cast<IIndicatorLevelLine&>(*level).level());

    // The bars between the columns only help the reader and would stop the reading of numbers.
    std::istringstream words(std::regex_replace(row.summary, std::regex(" \\|"), ""));
    std::string id, type;
    words >> id >> type;
    EXPECT_EQ(output.getID(), id);
    EXPECT_EQ(toString(output.getLineType()), type) << id;
    std::vector<testing::Matcher<double>> expected;
    // Whole numbers such as counts and colours get a fixed tolerance of 0.000001. Others get a
    // relative one: 1.25 may be off by about 0.00000000126.
    for (double number; words >> number;)
        expected.push_back(
            testing::DoubleNear(number, number == std::floor(number) ? 1e-6 : 1e-11 + 1e-9 * std::abs(number)));
    EXPECT_THAT(actual, testing::ElementsAreArray(expected)) << id;
}

using ExpectedValuesTest = IndicatorFixture;

TEST_F(ExpectedValuesTest, EveryIndicatorGivesTheValuesOfItsFormula) {
    const ExpectedTable table;
    const auto history = barsOf(table.bars);
    std::set<std::string> untested;
    for (const auto& profile : profiles()) untested.insert(profile->getName());

    for (const auto& [description, name, outputs] : table.cases) {
        SCOPED_TRACE(description);
        const auto instance = compute(description, history);
        // Erasing a name again does nothing, so an indicator may have several cases.
        untested.erase(instance->getIndicator()->getName());
        EXPECT_EQ(instance->getName(), name);
        // Ends the whole test on a mismatch, because the loop below indexes the expected outputs
        // by the actual count.
        ASSERT_EQ(instance->getOutputCount(), std::ssize(outputs));
        for (int index = 0; index < instance->getOutputCount(); ++index)
            expectOutput(*instance->getOutput(index), outputs[index]);
    }
    // These draw texts or need the host, and have tests of their own.
    EXPECT_THAT(untested, testing::ElementsAre("DIRECTIONAL_REAL_VOLUME", "FRACTAL", "MARKET_MOVERS_INDEX",
                                               "ON_BALANCE_REAL_VOLUME", "PIVOT", "REALVOLUME", "SHOWTIMETOEND",
                                               "TRANSACTIONS"));
}

TEST_F(ExpectedValuesTest, AFlatHistoryGivesTheNeutralValue) {
    // An empty optional means that the last bar has no value at all, which differs from zero.
    const std::pair<const char*, std::optional<double>> cases[]{
        {"RSI", 50},    {"CCI", 0},  {"RLW", 0},  {"SFK", 50}, {"STOCHASTIC", 50}, {"TSI", 0},
        {"ADX", 0},     {"ATR", 0},  {"ASI", 0},  {"AD", 0},   {"EW", -1},         {"VIDYA", 1.1},
        {"KAMA", 1.1},  {"MD", 1.1}, {"BB", 1.1}, {"OBOS", 0}, {"CMO", {}},        {"BB_PERCENTAGES", {}},
        {"ZIGZAG", {}},
    };
    const auto history = barsOf(sample::barsOfCloses(std::vector(100, 1.1)));
    for (const auto& [id, value] : cases)
        EXPECT_EQ(valuesOf(compute(id, history)->getOutput(0)).back(), value) << id;
}

TEST_F(ExpectedValuesTest, TheGeometricMeanOfALongWindowDoesNotOverflow) {
    // The plain product would be 150 to the power of 200, about 10 to the power of 435, while a
    // double ends near 1.8 times 10 to the power of 308.
    const auto mean =
        compute("AVERAGES Method=GeoMean Period=200", barsOf(sample::barsOfCloses(std::vector(200, 150.0))));
    EXPECT_NEAR(mean->getOutput(0)->getTick(199), 150, 1e-9);
}

TEST_F(ExpectedValuesTest, AFractalIsMarkedAndWithdrawnWhenTheFormingBarBreaksIt) {
    std::vector<prices::Ohlc> bars;
    // The closes peak at bars 2 and 7 and have their low at bar 5. Bar 7 is followed by just two
    // bars, the last of which is still forming.
    for (const double price : {1.1, 1.2, 1.5, 1.2, 1.1, 1.0, 1.2, 1.4, 1.3, 1.2})
        bars.push_back(prices::Ohlc::flat(price));
    const auto history = sample::barHistory(sample::barsOf(bars));
    const auto fractal = compute("FRACTAL ShowPrice=true", history);
    const auto up = fractal->getTextOutput(0), down = fractal->getTextOutput(1),
               upPrice = fractal->getTextOutput(2);

    EXPECT_FALSE(up->hasData(2)) << "the first bars are never tested";
    EXPECT_EQ(down->getPeriodLabel(5), "↑");
    EXPECT_EQ(up->getPeriodLabel(7), "↓");
    EXPECT_EQ(up->getPeriodPrice(7), 1.4);
    EXPECT_EQ(up->getPeriodTip(7), "1.4");
    EXPECT_EQ(upPrice->getPeriodLabel(7), "  1.4");

    // The forming bar now reaches 1.4 as well, so bar 7 no longer stands above both bars after it,
    // and the update has to take back a mark it had already set.
    sample::tick(*history, 1.4);
    fractal->update(true);
    EXPECT_FALSE(up->hasData(7));
    EXPECT_FALSE(upPrice->hasData(7));
}

}  // namespace
}  // namespace indicators
