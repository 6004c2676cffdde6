// Template files: what survives a round trip, what damaged files give, and what a failed save leaves.
#include <gmock/gmock.h>

#include "base/fakes/MemoryFileStore.h"
#include "chart/elements/ChartElementTypeRegistry.h"
#include "chart/elements/lines/HLine.h"
#include "mobile/TraderOnPhone.h"
#include "mobile/chart/templates/ChartTemplateSerializer.h"
#include "mobile/chart/templates/ChartTemplateXMLSerializer.h"

namespace mobile {
namespace {

class ChartTemplateStore : public TraderOnPhone {
protected:
    using Saved = ChartTemplateSerializer::SaveResult;

    ChartTemplateStore() {
        phone.start();
        chart::ChartElementTypeRegistry::instance().registerElement(chart::ElementType::HLINE,
                                                                    chart::elementClass<chart::HLine>(), "HLine2");
    }

    static ChartTemplate withLines(std::string name, int count) {
        ChartTemplate result{.name = std::move(name), .instrument = "EUR/USD", .elements = ChartElementRecords{}};
        for (int i = 0; i < count; ++i) {
            const auto settings = std::make_shared<chart::HorzLineSettings>();
            settings->rate = 1.1 + i / 3.0;
            result.elements->push_back({"HLine2", settings, "RSI", "Line <" + std::to_string(i), nullptr, i == 1});
        }
        return result;
    }
    static std::optional<ChartTemplate> readText(const std::string& xml) {
        return ChartTemplateXMLSerializer::readTemplate(std::string{0, static_cast<char>(xml.size())} + xml);
    }

    base::MemoryFileStore disk;
    ChartTemplateSerializer store{disk};
};

TEST_F(ChartTemplateStore, GivesBackWhatWasSaved) {
    auto saved = withLines("Größe 1", 2);
    saved.priceMode = prices::PriceType::ASK;
    saved.displayMode = chart::DisplayKind::OHLCLine;
    saved.maximized = true;
    saved.colorScheme = "dark";
    ASSERT_EQ(store.saveTemplate(withLines("Größe 1", 5)), Saved::saved);
    ASSERT_EQ(store.saveTemplate(saved), Saved::saved);
    ASSERT_THAT(store.getTemplateFiles(), testing::ElementsAre("Größe 1.veskchart"));

    const auto loaded = store.loadTemplate("Größe 1.veskchart").value();
    const auto head = [](const ChartTemplate& t) {
        return std::tie(t.name, t.instrument, t.priceMode, t.displayMode, t.maximized, t.expanded,
                        t.autoScaleEnabled, t.colorScheme);
    };
    EXPECT_TRUE(head(loaded) == head(saved));
    ASSERT_EQ(loaded.elements.value().size(), 2u);
    for (std::size_t i = 0; i < 2; ++i) {
        const auto &is = loaded.elements->at(i), &was = saved.elements->at(i);
        EXPECT_EQ(std::tie(is.name, is.areaName, is.isIndicatorBased),
                  std::tie(was.name, was.areaName, was.isIndicatorBased));
        EXPECT_TRUE(is.settings->compare(*was.settings));
    }

    store.deleteTemplates(store.getTemplateFiles());
    EXPECT_TRUE(store.getTemplateFiles().empty());
}

TEST_F(ChartTemplateStore, RefusesWhatItCouldNotGiveBack) {
    for (const auto& name : Texts{"", "../profile", "a/b", "a\\b", "__hidden", "two\nlines", std::string(65, 'x')})
        EXPECT_EQ(store.saveTemplate(withLines(name, 0)), Saved::invalidName) << name;

    ASSERT_EQ(store.saveTemplate(withLines("mine", 1)), Saved::saved);
    EXPECT_EQ(store.saveTemplate(withLines("mine", 1000)), Saved::tooLarge);
    EXPECT_EQ(store.loadTemplate("mine.veskchart").value().elements.value().size(), 1u);
}

TEST_F(ChartTemplateStore, ReadsIncompleteAndDamagedFiles) {
    const auto bare = readText("<x/>").value();
    EXPECT_TRUE(bare.autoScaleEnabled);
    EXPECT_EQ(bare.displayMode, chart::DisplayKind::Line);
    EXPECT_FALSE(bare.elements);

    const auto odd = readText(R"(<x displayMode="12" priceMode="7"><chart-elements>)"
                              R"(<chart-element className="Gann"/><chart-element className="HLine2"/>)"
                              "</chart-elements></x>")
                         .value();
    EXPECT_EQ(odd.displayMode, chart::DisplayKind::Candle);
    EXPECT_EQ(odd.priceMode, prices::PriceType::BID);
    EXPECT_EQ(odd.elements.value().size(), 1u);

    EXPECT_FALSE(readText("<x>"));
    for (const auto& bytes : Texts{"", "a", std::string("\0\5<x/>", 6)})
        EXPECT_FALSE(ChartTemplateXMLSerializer::readTemplate(bytes));
    EXPECT_FALSE(store.loadTemplate("missing.veskchart"));
}

}  // namespace
}  // namespace mobile
