#include <cmath>

#include "base/NumberText.h"
#include "model/TradingCalculator.h"
#include "model/offer/OfferFixture.h"
#include "model/restrictions/StopLimitRestrictionSet.h"
#include "model/restrictions/StopLimitValidator.h"

namespace model {

namespace {

using enum CloseOrderType;
using enum MarketSide;

class StopLimitRestrictionsTest : public OfferFixture {
protected:
    StopLimitRestrictionsTest() {
        model.properties().setProperty("COND_DIST", "5");
        model.properties().setProperty("COND_DIST_ENTRY", "8");
        add("EUR/USD", 1.1, 1.1002);
    }

    StopLimitRestrictionParams params(CloseOrderType type, MarketSide side) const {
        return {.offerId = lastId, .bid = 1.1, .ask = 1.1002, .orderType = type, .side = side};
    }

    // ">= 0.6002 < 1.0995", without the noise of the arithmetic.
    static std::string bounds(const IStopLimitRestrictions& rules, const StopLimitRestrictionParams& params) {
        std::string text;
        for (const auto& bound : {rules.calcMin(params), rules.calcMax(params)}) {
            if (!bound) return "none";
            text += (text.empty() ? "" : " ") + std::string(bound->operatorText()) + " " +
                    base::toText(TradingCalculator::round(bound->value, 8));
        }
        return text;
    }

    StopLimitRestrictionSet rules{model};
};

}  // namespace

TEST_F(StopLimitRestrictionsTest, giveDefaultsAndBounds) {
    const struct {
        const IStopLimitRestrictions& rules;
        CloseOrderType type;
        MarketSide side;
        double defaultValue;
        const char* bounds;
        double baseRate = 0, customOffset = 0;
    } cases[] = {
        {rules.market(), Stop, BUY, 1.09949, ">= 0.6002 < 1.0995"},
        {rules.market(), Stop, SELL, 1.10071, "> 1.1007 <= 1.6"},
        {rules.market(), Limit, BUY, 1.10071, "> 1.1007 <= 1.6002"},
        {rules.market(), Limit, SELL, 1.09949, ">= 0.6 < 1.0995"},
        {rules.market(), Stop, BUY, 1.098, ">= 0.6002 < 1.0995", 0, 20},
        {rules.market(), Stop, BUY, 1.09949, ">= 0.6002 < 1.0995", 0, 5},  // less than the server takes
        {rules.position(), Stop, BUY, 1.09949, ">= 0.6002 < 1.0995", 1.2},
        {rules.position(), Limit, BUY, 1.20051, "> 1.1005 <= 1.6002", 1.2},
        {rules.position(), Limit, SELL, 1.04949, ">= 0.6 < 1.0997", 1.05},
        {rules.entry(), Limit, BUY, 1.10551, "> 1.1055 <= 1.605", 1.105},
        {rules.entry(), Limit, SELL, 1.10449, ">= 0.605 < 1.1045", 1.105},
        {rules.entry(), Stop, BUY, 1.10429, ">= 0.605 < 1.1043", 1.105, 20},
        {rules.entry(), Stop, SELL, 1.10571, "> 1.1057 <= 1.605", 1.105},
        {rules.net(), Stop, BUY, 1.10399, ">= 0.605 < 1.104", 1.105},
        {rules.marketPegged(), Stop, BUY, -5.1, ">= -4998 < -5"},
        {rules.marketPegged(), Limit, SELL, 5.1, "> 5 <= 5000"},
        {rules.marketPegged(), Stop, SELL, -20, ">= -4998 < -5", 0, 20},
        {rules.positionPegged(), Limit, BUY, 5.1, "> 5 <= 4900", 1.11},  // the market is 100 pips away
        {rules.positionPegged(), Stop, BUY, -5.1, ">= -4998 < -5", 1.11},
        {rules.entryPegged(), Stop, BUY, -5.1, ">= -5000 < -5", 0, 20},
        {rules.entryPegged(), Limit, BUY, 5.1, "> 5 <= 5000"},
        {rules.netPegged(), Limit, SELL, 8.1, "> 8 <= 5000"},
    };
    int number = 0;
    for (const auto& expected : cases) {
        SCOPED_TRACE(number++);
        auto input = params(expected.type, expected.side);
        input.openRate = input.entryRate = expected.baseRate;
        input.customOffset = expected.customOffset;
        EXPECT_NEAR(expected.rules.calcDefault(input), expected.defaultValue, 1e-9);
        EXPECT_EQ(bounds(expected.rules, input), expected.bounds);
        // What a form proposes must pass its own check.
        EXPECT_FALSE(StopLimitValidator::validateRate(expected.rules.calcDefault(input), expected.rules, input));
    }
}

TEST_F(StopLimitRestrictionsTest, countDistancesTowardTheAllowedSide) {
    auto input = params(Limit, BUY);
    input.openRate = 1.1010;
    EXPECT_NEAR(rules.market().calcDistance(input, 1.1022), 20, 1e-6);
    EXPECT_NEAR(rules.position().calcDistance(input, 1.1022), 12, 1e-6);
    EXPECT_NEAR(rules.marketPegged().calcDistance(params(Stop, BUY), 1.098), 20, 1e-6);
    EXPECT_NEAR(rules.market().calcDistance(params(Stop, SELL), 1.0992), -10, 1e-6);
    EXPECT_EQ(rules.entry().calcDistance(input, 1.2), 0);
    input.offerId = 99;  // unknown: forms would store infinity as the trader's preference
    EXPECT_EQ(rules.market().calcDistance(input, 1.2), 0);
}

TEST_F(StopLimitRestrictionsTest, takeDistancesFromTheInstrumentOnCfdDatabases) {
    const auto offer = offers.findOffer(lastId);
    offer->setCondDistStop(10);
    offer->setCondDistLimitEntry(30);
    model.properties().setProperty("DATABASE_TYPE", "CFD");
    EXPECT_EQ(bounds(rules.marketPegged(), params(Stop, BUY)), ">= -4998 < -5");
    rules.bind();
    EXPECT_EQ(bounds(rules.marketPegged(), params(Stop, BUY)), ">= -4998 < -10");
    EXPECT_EQ(bounds(rules.netPegged(), params(Limit, BUY)), "> 30 <= 5000");
    model.properties().setProperty("MAX_RATE_DIFF", "100");
    EXPECT_EQ(bounds(rules.netPegged(), params(Limit, BUY)), "> 30 <= 100");
}

TEST_F(StopLimitRestrictionsTest, validatorNamesTheBrokenBound) {
    const struct {
        const IStopLimitRestrictions& rules;
        CloseOrderType type;
        double value;
        int precision;
        const char* message;
    } cases[] = {
        {rules.market(), Stop, 1.09949, 5, ""},
        {rules.market(), Stop, 1.0995, 5, "not < 1.09950"},
        {rules.market(), Stop, 1.0994995, 5, "not < 1.09950"},
        {rules.market(), Stop, 0.6001995, 5, ""},
        {rules.market(), Stop, 0.6001, 5, "not >= 0.60020"},
        {rules.market(), Stop, 0, 5, "not >= 0.60020"},
        {rules.market(), Stop, std::nan(""), 5, "not >= 0.60020"},
        {rules.marketPegged(), Limit, 5.0000005, 1, "not > 5.0"},
        {rules.marketPegged(), Limit, 5.1, 1, ""},
        {rules.marketPegged(), Limit, 5000.0000005, 1, ""},
        {rules.marketPegged(), Limit, 5000.1, 1, "not <= 5,000.0"},
    };
    for (const auto& expected : cases) {
        const auto result = StopLimitValidator::validate(expected.value, expected.precision, expected.rules,
                                                         params(expected.type, BUY), "not {0} {1}");
        EXPECT_EQ(result.errorMessage, expected.message) << expected.value;
        EXPECT_EQ(result.isError, !result.errorMessage.empty());
    }
}

}  // namespace model
