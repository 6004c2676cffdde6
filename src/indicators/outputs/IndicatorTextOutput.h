// The storage of one text output. Its instance grows, trims and clears it in step with the source.
#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "indicators/outputs/IIndicatorTextOutput.h"

namespace indicators {

// What one period shows. A default item has price 0 and empty texts, which is also what the
// getters report for a period without data.
struct IndicatorTextOutputItem {
    double price = 0;
    std::string label;
    std::string tip;
    std::optional<base::Colour> color;  // none: the colour of the output
};

class IndicatorTextOutput final : public IIndicatorTextOutput {
public:
    // Labels for the marks of a high and of a low. Each arrow points at the price.
    static constexpr std::string_view Label_ArrowUp = "\u2193";
    static constexpr std::string_view Label_ArrowDown = "\u2191";

    struct Settings {
        std::string id;
        std::string label;
        std::string fontName;
        int fontSize = 0;
        IndiTextHorzAlign horzAlign = IndiTextHorzAlign::CENTER;
        IndiTextVertAlign vertAlign = IndiTextVertAlign::CENTER;
        base::Colour color = 0;
        // How far the row reaches past the count given to growUp(): a count of 100 and an extent
        // of 5 make 105 periods.
        int extent = 0;
    };

    explicit IndicatorTextOutput(Settings settings) : mSettings(std::move(settings)) {}

    const std::string& getID() const override { return mSettings.id; }
    const std::string& getLabel() const override { return mSettings.label; }
    base::Colour getColor() const override { return mSettings.color; }
    IndiTextHorzAlign getHorzAlign() const override { return mSettings.horzAlign; }
    IndiTextVertAlign getVertAlign() const override { return mSettings.vertAlign; }
    const std::string& getFontName() const override { return mSettings.fontName; }
    int getFontSize() const override { return mSettings.fontSize; }
    int getExtent() const override { return mSettings.extent; }
    int getLength() const override { return static_cast<int>(mItems.size()); }
    bool hasData(int period) const override { return holds(period) && mItems[period]; }
    double getPeriodPrice(int period) const override { return item(period).price; }
    // The reference points into the period's own item. It survives growth of the row, but not
    // setting, clearing or trimming that period.
    const std::string& getPeriodLabel(int period) const override { return item(period).label; }
    const std::string& getPeriodTip(int period) const override { return item(period).tip; }
    bool hasPeriodColor(int period) const override { return item(period).color.has_value(); }
    // Returns 0 when the period has no colour of its own, which is also a valid colour value, so
    // ask hasPeriodColor() first.
    base::Colour getPeriodColor(int period) const override { return item(period).color.value_or(0); }
    bool isEmpty() const override { return mIsEmpty; }

    // Periods outside the row are ignored.
    void setData(int period, IndicatorTextOutputItem item);
    // Frees the item but keeps the period, so later periods keep their numbers.
    void setNoData(int period);

    // Does nothing when the row is already long enough, and never shortens it.
    void growUp(int count);
    void removeFirst(int count = 1);
    void clear() { mItems.clear(); }

private:
    bool holds(int period) const { return period >= 0 && period < getLength(); }
    const IndicatorTextOutputItem& item(int period) const;

    Settings mSettings;
    // A null pointer marks a period without text. Items live outside the vector, so they stay in
    // place when it reallocates.
    std::vector<std::unique_ptr<IndicatorTextOutputItem>> mItems;
    // Tells whether setData() was ever called, not whether the row holds items now: setNoData(),
    // removeFirst() and clear() leave it unchanged.
    bool mIsEmpty = true;
};

}  // namespace indicators
