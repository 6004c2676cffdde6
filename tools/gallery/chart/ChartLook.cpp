#include "gallery/chart/ChartLook.h"

#include "base/NumberText.h"
#include "chart/labels/DateRuleLabel.h"
#include "chart/labels/HTag.h"
#include "chart/labels/VTag.h"
#include "config/options/Options.h"
#include "stage/styles/ByDevice.h"

namespace gallery {
namespace {

using chart::ChartOptionId;
using chart::ChartViewSettings;

template <class Label>
struct PlainLabels final : chart::IRuleLabelFactory {
    std::shared_ptr<chart::RuleLabel> createLabel(const base::TextFormat& format, base::Colour textColor,
                                                  base::Colour bgColor) const override {
        return stage::make<Label>(format, textColor, bgColor);
    }
};

// A box in the colour of its line that hugs its text.
template <class Tag>
class FlatTag : public Tag {
public:
    FlatTag(chart::TagType type, base::Colour colour) : Tag(type), mColour(colour) {
        this->mGaps = {.left = 0, .top = -1, .right = 4, .bottom = 4};
    }

protected:
    void updateDisplay(base::Colour textColor, base::Colour, const std::string& text) override {
        Tag::updateDisplay(textColor, mColour, text);
    }
    void drawVectorBackround(base::Colour colour, double width, double height) override {
        auto& graphics = this->displayObject()->graphics();
        graphics.fill(colour);
        graphics.rect({0, 0, width, height});
        graphics.endFill();
    }

private:
    base::Colour mColour;
};

struct FlatPriceTag final : FlatTag<chart::VTag> {
    explicit FlatPriceTag(base::Colour colour) : FlatTag(chart::TagType::PRICE_DATA, colour) {}

    void update(double y, base::Colour textColor, base::Colour backgroundColor, const chart::IConverter& converter,
                const chart::IVertRuleLabelFormatter& formatter) override {
        VTag::update(y, textColor, backgroundColor, converter, formatter);
        displayObject()->setX(4);
    }
};

struct FlatTimeTag final : FlatTag<chart::HTag> {
    explicit FlatTimeTag(base::Colour colour) : FlatTag(chart::TagType::LINE_DATA, colour) {}

    void update(double x, base::Colour textColor, base::Colour backgroundColor, const chart::IConverter& converter,
                const chart::IHorzRuleLabelFormatter& formatter, const std::optional<std::string>& text) override {
        HTag::update(x, textColor, backgroundColor, converter, formatter, text);
        displayObject()->setY(4);
    }
};

template <class Tag>
class Tags final : public chart::IIndicatorLevelTagFactory {
public:
    std::shared_ptr<chart::Tag> newInstance() override { return std::make_shared<Tag>(mColour); }
    base::Colour levelColor() const override { return mColour; }
    void setLevelColor(base::Colour colour) override { mColour = colour; }

private:
    base::Colour mColour = config::Options::getUint(ChartOptionId::MarketPriceLineColor);
};

}  // namespace

double chartFontSize() { return stage::byDensity(10, 12, 18); }

std::shared_ptr<chart::ITagFactory> priceTagFactory() { return std::make_shared<Tags<FlatPriceTag>>(); }

std::shared_ptr<chart::ITagFactory> timeTagFactory() { return std::make_shared<Tags<FlatTimeTag>>(); }

void setChartOptions() {
    using config::Options;
    Options::setValue(ChartOptionId::TextFont, "Roboto; " + base::toText(chartFontSize()) + "; Regular");
    Options::setValue(ChartOptionId::HorzCellSize, 80);
    Options::setValue(ChartOptionId::VertCellSize, 60);
    Options::setValue(ChartOptionId::ShowHighLine, false);
    Options::setValue(ChartOptionId::ShowLowLine, false);
}

void dressChart(chart::ChartControl& control) {
    control.setHorzRuleLabelFactory(std::make_shared<PlainLabels<chart::DateRuleLabel>>());
    control.setVertRuleLabelFactory(std::make_shared<PlainLabels<chart::RuleLabel>>());
    control.setMarketPriceTagFactory(priceTagFactory());

    auto& settings = control.settings();
    settings.setBoolean(ChartViewSettings::SHOW_CURSOR, false);
    settings.setBoolean(ChartViewSettings::SHOW_RULE_UNITS, false);
    settings.setBoolean(ChartViewSettings::SHOW_GRID_BORDER, true);
    settings.setShowMarketPrice(true);
    settings.showLabel = settings.wrapLegendLabel = settings.isHistoryExtendable = true;
    settings.showTooltip = settings.autoScaleIndicators = false;
}

}  // namespace gallery
