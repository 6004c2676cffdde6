#include "base/Convertor.h"
#include "model/ModelFixture.h"
#include "model/TradingProperties.h"
#include "model/offer/OffersTable.h"
#include "model/order/OrdersTable.h"
#include "ui/format/DateViewFormatter.h"
#include "ui/format/RateFormatter.h"
#include "ui/format/SymbolAmountFormatter.h"

namespace ui {
namespace {

using base::CivilTime;
using config::HalfPipFormat;

class FormattersTest : public model::ModelFixture {};

TEST_F(FormattersTest, ratesShowTheirHalfPips) {
    struct Case {
        double rate;
        int precision;
        double pipFraction;
        const char *full, *none, *round, *square;
    };
    constexpr Case cases[] = {
        {1.234567, 5, 0.1, "1.23457", "1.2346", "1.2345(7)", "1.2345[7]"},
        {1.234567, 5, 0.01, "1.23457", "1.235", "1.234(57)", "1.234[57]"},
        {1.234567, 5, 1, "1.23457", "1.23457", "1.23457", "1.23457"},
        {1234.567, 3, 0.1, "1,234.567", "1,234.57", "1,234.56(7)", "1,234.56[7]"},
        {12345, 0, 0.1, "12,345", "12,345", "12,34(5)", "12,34[5]"},
        {1.5, 1, 0, "1.5", "1.5", "1.5", "1.5"},
    };
    for (const auto& each : cases) {
        const char* const expected[] = {each.full, each.none, each.round, each.square};
        for (int code = 0; code < 4; ++code) {
            const RateFormatter formatter(*config::halfPipFormatFromCode(code));
            EXPECT_EQ(formatter.format(each.rate, each.precision, each.pipFraction), expected[code]);
            EXPECT_EQ(formatter.parse(expected[code]),
                      base::Convertor::parseNumber(code == 1 ? each.none : each.full));
        }
    }
}

TEST_F(FormattersTest, amountsAreWrittenInThreeForms) {
    struct Case {
        double amountK;
        const char *brief, *full, *thousands;
    };
    constexpr Case cases[] = {
        {0.6, "600", "600", "0.6"},
        {0.57, "570", "570", "0.57"},
        {0, "0", "0", "0"},
        {1, "1K", "1,000", "1"},
        {1.6, "1.6K", "1,600", "1.6"},
        {999.6, "999.6K", "999,600", "999.6"},
        {1000, "1M", "1,000,000", "1,000"},
        {2345.678, "2.345678M", "2,345,678", "2,345.678"},
        {-10, "-10,000", "-10,000", "-10"},
        {3000000, "3,000M", "3,000,000,000", "3,000,000"},  // beyond 32 bits of units
    };
    for (const auto& each : cases) {
        EXPECT_EQ(AmountFormatter(AmountFormat::ShortAmount).formatAmountK(each.amountK), each.brief);
        EXPECT_EQ(AmountFormatter(AmountFormat::FullAmount).formatAmountK(each.amountK), each.full);
        EXPECT_EQ(AmountFormatter(AmountFormat::AmountK).formatAmountK(each.amountK), each.thousands);
    }
}

TEST_F(FormattersTest, amountsAreReadWithTheirSuffix) {
    struct Case {
        const char* text;
        double brief, full;
    };
    constexpr Case cases[] = {
        {"10", 10, 0.01},     {"10k", 10, 10}, {"1.5M", 1500, 1500}, {"1.5m", 1500, 1500},
        {"1,500", 1500, 1.5}, {"K", 0, 0},     {"", 0, 0},
    };
    for (const auto& each : cases) {
        EXPECT_DOUBLE_EQ(AmountFormatter(AmountFormat::ShortAmount).parseAmountK(each.text), each.brief)
            << each.text;
        EXPECT_DOUBLE_EQ(AmountFormatter(AmountFormat::FullAmount).parseAmountK(each.text), each.full) << each.text;
    }
}

TEST_F(FormattersTest, boundsAreWrittenAsTheyMustBeTyped) {
    const AmountFormatter formatter(AmountFormat::ShortAmount);
    for (const auto& [amountK, text] :
         {std::pair{2.0, "2K"}, {1.5, "1.5K"}, {0.6, "0.6K"}, {1234.567, "1.234567M"}, {2500, "2.5M"}}) {
        EXPECT_EQ(formatter.formatToType(amountK), text);
        EXPECT_DOUBLE_EQ(formatter.parseAmountK(text), amountK);
    }
}

TEST_F(FormattersTest, moneyPerPipMeansTheNearestTradingUnit) {
    AmountFormatter formatter(AmountFormat::ShortAmount);
    formatter.setAmountMode(AmountMode::PointTrade);
    EXPECT_EQ(formatter.parseAmountK("5"), 0);  // no pip cost yet
    formatter.setPipCost(0.1);
    formatter.setBaseUnitSize(1000);
    EXPECT_EQ(formatter.formatAmountK(13), "1.30");
    EXPECT_EQ(formatter.parseAmountK("1.25"), 13);
    EXPECT_EQ(formatter.parseAmountK("1.24"), 12);
    formatter.setBaseUnitSize(0);  // as a row without an account says
    EXPECT_EQ(formatter.parseAmountK("1"), 0.01);
}

TEST_F(FormattersTest, eachRowGetsTheFormOfItsInstrument) {
    auto& offers = *model.offers();
    const auto addOffer = [&](int id, int type) {
        auto offer = offers.createRow();
        offer->setObject("offerId", id);
        offer->setObject("instrumentType", type);
        offers.addRow(offer);
    };
    addOffer(1, 1);
    addOffer(2, 2);
    SymbolAmountFormatter formatter(model);
    const auto order = model.orders()->createRow();
    EXPECT_EQ(formatter.formatAmountK(*order, 5), "");  // nobody has set a formatter
    formatter.setForexFormatter(std::make_shared<AmountFormatter>(AmountFormat::ShortAmount));
    formatter.setCFDFormatter(std::make_shared<AmountFormatter>(AmountFormat::FullAmount));
    EXPECT_EQ(formatter.forexFormatter()->baseCurrency(), "USD");

    const std::pair<int, const char*> cases[] = {{1, "5K"}, {2, "5,000"}, {3, "5K"}};
    for (const auto& [offerId, text] : cases) {
        order->setObject("offerId", offerId);
        EXPECT_EQ(formatter.formatAmountK(*order, 5), text);
    }
    addOffer(3, 2);  // came late: it is looked up again
    EXPECT_EQ(formatter.formatAmountK(*order, 5), "5,000");
}

TEST_F(FormattersTest, datesAreShownOnTheChosenClockAndComeBack) {
    auto& properties = model.properties();
    properties.setProperty("BASE_TIME_ZONE", "Europe/London");
    properties.setProperty("END_TRADING_DAY", "17:00:00");
    const auto date = CivilTime::of(2014, 7, 3, 9, 5);
    DateViewFormatter formatter(model);
    EXPECT_EQ(formatter.formatDateTime(date, model::RowDataType::DATETIME), "7/03/2014 09:05");
    EXPECT_EQ(formatter.formatDateTime({}, model::RowDataType::DATETIME), "");

    properties.setProperty("SERVER_TIME_UTC", "UTC");
    const std::pair<DateViewFormat, const char*> cases[] = {
        {DateViewFormat::UTC, "09:05:00"},
        {DateViewFormat::Server, "10:05:00"},
        {DateViewFormat::Financial, "16:05:00"},
        {DateViewFormat::NewYork, "05:05:00"},
    };
    for (const auto& [format, text] : cases) {
        formatter.setDateViewFormat(format);
        EXPECT_EQ(formatter.formatDateTime(date, model::RowDataType::TIME), text);
        const auto server = formatter.convertUTCToServer(date);
        EXPECT_EQ(formatter.convertFromServer(server), formatter.getDateView(date));
        EXPECT_EQ(formatter.convertToServer(formatter.getDateView(date)), server);
        EXPECT_EQ(formatter.convertServerToUTC(server), date);
    }
    formatter.setDateViewFormat(DateViewFormat::Local);
    EXPECT_EQ(formatter.convertToServer(formatter.getDateView(date)), formatter.convertUTCToServer(date));
}

}  // namespace
}  // namespace ui
