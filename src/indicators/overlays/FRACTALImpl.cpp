// Marks the bars whose high, or low, lies beyond those of the two bars on either side.
#include <algorithm>

#include "base/NumberText.h"
#include "indicators/overlays/Overlays.h"

namespace indicators::overlays {

namespace {

// Update judges the bar two before the current one, since a fractal needs two later bars for
// comparison. It passes the high and the low to mark, which sets or clears the arrow and the price
// text at that bar.
class FRACTALImpl final : public IndicatorImpl {
    // Counted from the first source bar: with a source from 0 the first test is at p = 7 and
    // judges bar 5 against bars 3, 4, 6 and 7.
    static constexpr int firstTestedAt = 7;
    static constexpr int barsAfter = 2;  // that the mark of a bar depends on

    struct Marks {
        std::shared_ptr<IndicatorTextOutput> arrows, prices;
        std::string_view arrow;
    };

    void Init(LuaIndicatorBridge& indicator) const override {
        indicator.declare(overlay(RequiredSource::BAR, "Bill Williams"))
            .addLine(colorParameter("clrUP", COLOR_UPCANDLE, {"param_UP_line_name", "param_UP_line_desc"}))
            .addLine(colorParameter("clrDN", COLOR_DOWNCANDLE, {"param_DN_line_name", "param_DN_line_desc"}))
            .addBoolean("ShowPrice", false, {"param_show_price", "param_show_price_1"})
            .addLine(colorParameter("clrPrice", 0x808080, {"param_PRICE_name", "param_PRICE_desc"}));
    }

    void Prepare() override {
        using enum IndiTextVertAlign;
        name();
        mShowsPrice = parameters().getBoolean("ShowPrice");
        const auto addArrows = [&](const char* id, IndiTextVertAlign side, std::string_view colorId) {
            // The texts are written barsAfter bars behind the current one, hence the negative last
            // argument here and in addPrices.
            return instance().addTextOutput({id, id, "Courier New", 20, IndiTextHorzAlign::CENTER, side,
                                             parameters().getColor(colorId), -barsAfter});
        };
        const auto addPrices = [&](const char* label, IndiTextVertAlign side) {
            return instance().addTextOutput({"", label, "Verdana", 10, IndiTextHorzAlign::RIGHT, side,
                                             parameters().getColor("clrPrice"), -barsAfter});
        };
        mUp.arrows = addArrows("Up", TOP, "clrUP");
        mDown.arrows = addArrows("Dn", BOTTOM, "clrDN");
        mUp.prices = addPrices("UpL", TOP);
        mDown.prices = addPrices("DnL", BOTTOM);
    }

    void Update(int p) override {
        if (p < source().first() + firstTestedAt) return;
        const int c = p - barsAfter;
        const auto& high = source().high;
        const auto& low = source().low;
        // The comparison is strict, so a tie is no fractal: highs of 5, 6, 8, 7, 8 give no mark
        // for the middle bar, while 5, 6, 8, 7, 7 do.
        mark(mUp, c, high[c], high[c] > std::max({high[c - 2], high[c - 1], high[c + 1], high[c + 2]}));
        mark(mDown, c, low[c], low[c] < std::min({low[c - 2], low[c - 1], low[c + 1], low[c + 2]}));
    }

    // A later tick of the forming bar can break a fractal, so its marks are also removed here.
    void mark(Marks& marks, int period, double price, bool isFractal) {
        if (!isFractal) {
            marks.arrows->setNoData(period);
            marks.prices->setNoData(period);
            return;
        }
        const auto priceText = base::toText(price);
        marks.arrows->setData(period, {price, std::string(marks.arrow), priceText});
        // The price output exists without ShowPrice too, but then gets no text. The arrow carries
        // the price text in either case.
        if (mShowsPrice) marks.prices->setData(period, {price, "  " + priceText});
    }

    bool mShowsPrice = false;
    // The output pointers are null until Prepare fills them, so Prepare must come before the first
    // Update.
    Marks mUp{.arrow = IndicatorTextOutput::Label_ArrowUp};
    Marks mDown{.arrow = IndicatorTextOutput::Label_ArrowDown};
};

}  // namespace

IndicatorImplPtr createFRACTAL() { return std::make_unique<FRACTALImpl>(); }

}  // namespace indicators::overlays
