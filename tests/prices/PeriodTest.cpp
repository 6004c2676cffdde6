#include "prices/HistoryInfo.h"
#include "prices/InstrumentCollection.h"
#include "prices/Period.h"
#include "prices/PricesFixture.h"

namespace prices {
namespace {

using PeriodTest = PricesTest;

TEST_F(PeriodTest, StartsAreAlignedOnTheTradingDay) {
    const auto at = [](int year, int month, int day, int hour) { return CivilTime::of(year, month, day, hour); };
    const struct {
        const char* code;
        CivilTime time, start;
        int dayOffset = -7;
    } cases[]{
        {"t1", march(15, 10, 31, 2, 5), march(15, 10, 31, 2, 5)},
        {"m1", march(15, 10, 31), march(15, 10, 31)},
        {"m7", march(15, 17, 6, 59, 999), march(15, 17)},
        {"H4", march(15, 2, 30), march(15, 1)},
        {"H5", march(15, 16, 59), march(15, 13)},
        {"D1", march(15, 18), march(15, 17)},
        {"D1", march(15, 16, 59, 59, 999), march(14, 17)},
        {"D3", march(15, 18), march(15, 17)},
        {"D28", march(27, 12), at(2024, 2, 29, 17)},
        {"W1", march(13, 10), march(8, 17)},
        {"W1", march(15, 16, 59), march(8, 17)},
        {"W1", march(17, 18), march(15, 17)},
        {"M1", march(31, 18), march(31, 17)},
        {"M3", at(2024, 5, 10, 12), march(31, 17)},
        {"Y1", at(2024, 12, 31, 18), at(2024, 12, 31, 17)},
        {"Y1", at(2024, 12, 31, 16), at(2023, 12, 31, 17)},
        {"D1", march(15, 21), march(14, 22), 22},
        {"M1", march(15, 21), march(1, 22), 22},
    };
    for (const auto& [code, time, start, dayOffset] : cases) {
        Period::setTradingTimeOffsets(dayOffset, -1);
        const auto period = *Period::fromBarSize(code);
        EXPECT_EQ(period.getPeriodStartServer(time), start) << code;
        EXPECT_EQ(period.getPeriodStartServer(start), start) << code;
    }
}

TEST_F(PeriodTest, ReadsBarSizesAndRefusesWhatAUnitDoesNotAllow) {
    for (const char* code : {"", "m", "x5", "m0", "m-5", "h1", "H24", "t2", "D29", "W2", "M5", "m99999999999"})
        EXPECT_FALSE(Period::fromBarSize(code)) << code;
    EXPECT_EQ(Period::fromBarSize("M1"), Period(1, PeriodUnit::MONTH));
    EXPECT_EQ(Period::fromBarSize("m15x")->barSize(), "m15");
    EXPECT_EQ(Period::create(24, PeriodUnit::HOUR).error().text, "length must be between 1 and 23");
    EXPECT_THROW(Period(0, PeriodUnit::MINUTE), std::invalid_argument);

    EXPECT_EQ(Period(28, PeriodUnit::DAY).duration(), 2'419'200'000);
    EXPECT_EQ(Period(3, PeriodUnit::MONTH).duration(), 0);
}

TEST_F(PeriodTest, NamesComeFromTheBundleOrFromLengthAndUnit) {
    auto& texts = base::ResourceManager::instance();
    texts.setText("en_US", "ZOVarodo", "ChartsPeriod_MN_3", "Quarter");
    EXPECT_EQ(Period(3, PeriodUnit::MONTH).toString(), "Quarter");
    EXPECT_EQ(Period(1, PeriodUnit::TICK).toString(), "Tick");
    EXPECT_EQ(Period(1, PeriodUnit::HOUR).toString(), "1 hour");
    EXPECT_EQ(Period(5, PeriodUnit::MINUTE).toString(), "5 minutes");

    texts.setText("de_DE", "ZOVarodo", "PeriodUnitNameMinute", "Min.");
    texts.setLocaleChain({"de_DE", "en_US"});
    EXPECT_EQ(Period(7, PeriodUnit::MINUTE).toString(), "7 Min.");  // not on offer, so it has no name of its own
}

TEST(Instruments, HaveHalfPipsWhenPricesAreFinerThanThePip) {
    EXPECT_TRUE(Instrument("EUR/USD", 5, 0.0001).hasHalfPip());
    EXPECT_TRUE(Instrument("USD/JPY", 3, 0.01).hasHalfPip());
    EXPECT_FALSE(Instrument("EUR/USD", 4, 0.0001).hasHalfPip());
}

TEST(Instruments, AreListedByIdentity) {
    const auto a = std::make_shared<Instrument>("A", 1, 1), b = std::make_shared<Instrument>("A", 1, 1);
    InstrumentCollection list;
    list.addInstrumentAt(a, 7);
    list.addInstrumentAt(b, 0);
    EXPECT_EQ(list.getItemIndex(a), 1);
    EXPECT_EQ(list.removeItemAt(2), nullptr);
    EXPECT_EQ(list.removeItemAt(0), b);
    EXPECT_EQ(list.getItemIndex(b), -1);
}

TEST(HistoryDescriptors, AreReadBackFromTheirStoredForms) {
    const auto source = historySourceTypeFromString("price").value();
    EXPECT_TRUE(HistoryInfo(source, "close").compare(HistoryInfo::CLOSE));
    EXPECT_FALSE(HistoryInfo(source, "close", "x").compare(HistoryInfo::CLOSE));
    EXPECT_EQ(historySourceTypeFromString("indigroup"), HistorySourceType::INDIGROUP);
    EXPECT_FALSE(historySourceTypeFromString("Price"));
    EXPECT_EQ(priceTypeFromCode(2), PriceType::ASK);
    EXPECT_FALSE(priceTypeFromCode(0));
}

}  // namespace
}  // namespace prices
