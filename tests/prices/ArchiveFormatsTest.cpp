// The public archive's catalog, slice names, 7z files and rate text.
#include "broker/history/SevenZip.h"
#include "prices/PricesFixture.h"
#include "prices/archive/HistorySliceDate.h"
#include "prices/archive/ParserTools.h"
#include "prices/archive/QuoteHistoryCDecompressor.h"
#include "prices/archive/QuoteManagerCatalog.h"
#include "prices/archive/QuoteManagerSliceLoader.h"
#include "prices/archive/RatesCsvParser.h"

namespace prices {
namespace {

TEST(ArchiveCatalog, TheFirstMentionOfASymbolOrStreamDecides) {
    const auto catalog = QuoteManagerCatalog::parse(R"(<any xmlns:x="other">
        <symbol name="EUR/USD" precision="5" point-size="0.0001" price-stream="A" base-unit-size="1000"
                contract-currency="USD" start-date="02.01.2000 17:00:00" end-date="02.01.2000 17:00:0"/>
        <symbol name="EUR/USD" precision="2" price-stream="B" default="true"/>
        <symbol name="US30" price-stream="B"/>
        <symbol name="Copper" price-stream="A" default="true"/>
        <x:symbol name="foreign"/><other name="other"/></any>)");
    ASSERT_EQ(catalog->instruments().size(), 3u);
    const auto& euro = *catalog->findInstrument("EUR/USD");
    EXPECT_EQ(euro.getPrecision(), 5);
    EXPECT_EQ(euro.pointSize(), 0.0001);
    EXPECT_EQ(euro.contract().baseUnitSize, 1000);
    EXPECT_EQ(euro.contract().startDate, CivilTime::of(2000, 1, 2, 17));
    EXPECT_FALSE(euro.contract().endDate);
    EXPECT_EQ(euro.defaultPriceStream()->name, "B");
    EXPECT_EQ(catalog->findInstrument("US30")->defaultPriceStream()->name, "B");
    EXPECT_EQ(catalog->findInstrument("Copper")->defaultPriceStream(), nullptr);
    EXPECT_FALSE(catalog->findPriceStream("A")->isDefault);

    EXPECT_FALSE(ParserTools::parseDate("02.01.20x0 17:00:00"));
    EXPECT_FALSE(ParserTools::parseDate("30.02.2000 17:00:00"));
}

TEST(ArchiveCatalog, NamesCannotChangeThePathOfARequest) {
    const struct {
        const char *symbol, *stream, *folder;
    } cases[]{
        {"EUR/USD", "S", "/EURUSD_S"},
        {"A/B/C", "S", "/AB/C_S"},
        {"a?b#c\\", "%2e @", "/a%3Fb%23c%5C_%252e%20%40"},
        {"/../x", "S", "refused"},
        {"A", "S/../../secret", "refused"},
        {"A", "S/.", "refused"},
        {"//host", "S", "refused"},
    };
    for (const auto& [symbol, stream, folder] : cases) {
        QuoteManagerInstrument instrument(symbol, 5, 0, {});
        instrument.addPriceStream({stream, true});
        EXPECT_EQ(QuoteManagerSliceLoader::folderOf(instrument).value_or("refused"), folder);
    }
}

TEST(ArchiveSlices, AreNamedByIsoWeekOrYear) {
    using Slice = HistorySliceDate;
    const Period minute(1, PeriodUnit::MINUTE), hour(1, PeriodUnit::HOUR);
    const std::pair<std::optional<Slice>, const char*> cases[]{
        {Slice::create(minute, CivilTime::of(2005, 1, 1)), "/2004/53.7z"},
        {Slice::create(minute, CivilTime::of(2008, 12, 31)), "/2009/1.7z"},
        {Slice::create(minute, CivilTime::of(2000, 1, 3)), "/2000/1.7z"},
        {Slice::create(minute, CivilTime::of(2005, 1, 1))->next(), "/2005/1.7z"},
        {Slice::create(hour, march(1))->next(), "/2025.7z"},
        {Slice::createCurrent(minute, march(15, 23)), "/2024/10.7z"},
        {Slice::createCurrent(minute, march(16)), "/2024/11.7z"},
        {Slice::createCurrent(hour, CivilTime::of(2024, 1, 2)), "/2024.7z"},
        {Slice::createPrevious(minute, march(17, 17)), "/2024/11.7z"},
        {Slice::createPrevious(minute, march(17, 16, 59)), "/2024/10.7z"},
        {Slice::createPrevious(hour, CivilTime::of(2024, 11, 30)), "/2023.7z"},
        {Slice::createPrevious(hour, CivilTime::of(2024, 12, 1)), "/2024.7z"},
        {Slice::create({5, PeriodUnit::MINUTE}, march(1)), "none"},
        {Slice::createPrevious({1, PeriodUnit::DAY}, march(1)), "none"},
    };
    for (const auto& [slice, path] : cases) EXPECT_EQ(slice ? slice->serverPath() : "none", path);
}

TEST(ArchiveSlices, ADamagedOrOversizedArchiveNeverGivesOtherContent) {
    const QuoteHistoryCDecompressor decompressor;
    std::string text;
    for (int i = 0; i < 100; ++i) text += std::to_string(i * i) + ";";
    const auto archive = broker::sevenZip("rates.csv", text);
    EXPECT_EQ(decompressor.decompress(archive).valueOr(""), text);

    for (std::size_t at = 0; at < archive.size(); ++at) {
        EXPECT_FALSE(decompressor.decompress(archive.substr(0, at))) << "cut at " << at;
        auto damaged = archive;
        damaged[at] ^= 0x10;
        EXPECT_EQ(decompressor.decompress(damaged).valueOr(text), text) << "changed at " << at;
    }
    EXPECT_FALSE(decompressor.decompress(broker::sevenZip("big", std::string(decompressor.maximumSize + 1, '0'))));
}

const std::string rateHeader = "HDR;x;x;x;0.1;02.01.2000 17:00:00\n";

CivilTime rateTime(int minute) { return CivilTime::of(2000, 1, 2, 17, minute); }

TEST(ArchiveRates, PricesAreCodedAsDifferences) {
    const auto bars =
        RatesCsvParser::parse(rateHeader + "0;150;3;-2;1;4;6;3;5;12\n1;1;2;-1;0;4;5;3;4;7\n3;-2;0;-1;1;4;4;3;5;\n");
    EXPECT_TRUE(samePrices(bars.value(), {{rateTime(0), {1.50, 1.53, 1.48, 1.51}, {1.54, 1.56, 1.53, 1.55}, 12},
                                          {rateTime(1), {1.51, 1.53, 1.50, 1.51}, {1.55, 1.56, 1.54, 1.55}, 7},
                                          {rateTime(4), {1.49, 1.49, 1.48, 1.50}, {1.53, 1.53, 1.52, 1.54}, 0}}));
}

TEST(ArchiveRates, OddLinesAreReadByTheTokenRule) {
    const auto flat = [](int minute, double price, double volume = 0) {
        return PriceRecord{rateTime(minute), Ohlc::flat(price), Ohlc::flat(price), volume};
    };
    const std::pair<std::string, Records> cases[]{
        {"1;12-;;;;;;;0;1.5;9;9\r\n", {flat(1, -0.12, 15)}},
        {"\n\r\n2\n1;100;5\n1;1;;;;;;;0\n", {flat(4, 1.01)}},
        {"1;100", {flat(1, 1)}},
        {std::string(400, '9') + ";1;;;;;;;0\n", {}},
        {"1;1;" + std::string(400, '9') + ";;;;;;0\n", {}},
        {"", {}},
    };
    for (const auto& [lines, bars] : cases)
        EXPECT_TRUE(samePrices(RatesCsvParser::parse(rateHeader + lines).value(), bars)) << lines;

    EXPECT_TRUE(RatesCsvParser::parse("HDR;;;;1;02.01.2000 17:00:00;more"));
    for (const char* header :
         {"", "hdr;;;;1;02.01.2000 17:00:00", "HDR;;;;1", "HDR;;;;1;02.01.2000", "HDR;;;;x;02.01.2000 17:00:00"})
        EXPECT_FALSE(RatesCsvParser::parse(header)) << header;
}

}  // namespace
}  // namespace prices
