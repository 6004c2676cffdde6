// Joins the significant highs and lows by straight segments. The forming bar takes no part.
//
// Each closed bar that is the extreme of its window gets a mark, which a better extreme soon after can remove. The
// marks are then walked from the fourth last peak on, so the last segments are redrawn as the bars come in.
#include <algorithm>
#include <optional>

#include "indicators/overlays/Overlays.h"

namespace indicators::overlays {

namespace {

class ZIGZAGImpl final : public IndicatorImpl {
    static constexpr auto zigColor = colorParameter("Zig_color", 0x00FF00, {"param_Zig_name", "param_Zig_desc"});
    static constexpr auto zagColor = colorParameter("Zag_color", 0xFF0000, {"param_Zag_name", "param_Zag_desc"});
    static constexpr LineParameters pen{"", "widthZigZag", "styleZigZag", 0, {"param_ZigZag_line_name"}};

    // Periods are kept as bookmarks, which follow a trimmed history. Peak n, counted from 1, has bookmark n.
    static constexpr int lastBarBookmark = 0;
    static constexpr int redrawnPeaks = 3;

    struct Side {
        double sign;  // 1 for the highs, -1 for the lows
        Stream prices;
        Output extreme;  // of the window that ends at each bar
        Output marks;    // the marked price, or 0
    };

    struct Peak {
        int period;
        double price;
        bool isHigh;
    };

    void Init(LuaIndicatorBridge& indicator) const override {
        indicator.declare(overlay(RequiredSource::BAR, "Swing"))
            .addGroup(GROUP_CALC)
            .addInteger({"Depth", 12, 1, 10000})
            .addInteger({"Deviation", 5, 1, 1000})
            .addInteger({"Backstep", 3, 1, 10000})
            .addGroup(GROUP_STYLE)
            .addLine(zigColor)
            .addLine(zagColor)
            .addLine(pen);
    }

    void Prepare() override {
        mDepth = parameters().getPeriods("Depth");
        mBackstep = parameters().getPeriods("Backstep");
        const int deviation = parameters().getInteger("Deviation");
        name(", ", {mDepth, deviation, mBackstep});
        mDeviation = deviation * source().pipSize();
        mZig = parameters().getColor(zigColor.colorId);
        mZag = parameters().getColor(zagColor.colorId);

        mLine = addStream({.id = "out",
                           .line = {zigColor.colorId, pen.widthId, pen.styleId},
                           .first = source().first(),
                           .label = "Up"});
        mHighs = {1, source().high, addInternalStream(firstBar()), addInternalStream()};
        mLows = {-1, source().low, addInternalStream(firstBar()), addInternalStream()};
        mPeakPrice = addInternalStream();
        mPeakIsHigh = addInternalStream();
    }

    int firstBar() const { return source().first() + mDepth; }

    void Update(int forming) override {
        const int p = forming - 1;
        const int lastBar = mLine->getBookmark(lastBarBookmark);
        if (p < firstBar() || p == lastBar) return;
        if (lastBar < 0) mPeakCount = 0;
        mLine->setBookmark(lastBarBookmark, p);

        const auto [low, high] = mathex::minmax(source(), rangeTo(p, mDepth));
        const bool lowsChanged = mark(mLows, p, low.value);
        const bool highsChanged = mark(mHighs, p, high.value);
        // The same marks give the same line, unless the walk now starts at an earlier peak.
        if (!lowsChanged && !highsChanged && !mHasLostPeaks) return;

        const int peaksBefore = mPeakCount;
        walkMarks(p);
        mHasLostPeaks = mPeakCount < peaksBefore;
        instance().markRewritten();
    }

    // Returns whether a mark was set or removed.
    bool mark(Side& side, int p, double extreme) {
        const bool isNew = !side.extreme.hasData(p - 1) || side.extreme[p - 1] != extreme;
        side.extreme.set(p, extreme);
        if (!isNew || side.sign * (extreme - side.prices[p]) > mDeviation) return false;

        bool hasChanged = side.prices[p] == extreme;
        if (hasChanged) side.marks.set(p, extreme);
        for (int earlier = std::max(p - mBackstep + 1, 0); earlier < p; ++earlier) {
            if (side.marks[earlier] == 0 || side.sign * (extreme - side.marks[earlier]) <= 0) continue;
            side.marks.set(earlier, 0);
            hasChanged = true;
        }
        return hasChanged;
    }

    void walkMarks(int last) {
        auto current = peak(mPeakCount - redrawnPeaks);
        auto previous = peak(mPeakCount - redrawnPeaks - 1);
        mPeakCount = current ? mPeakCount - redrawnPeaks : 0;

        for (int i = current ? current->period : firstBar(); i <= last; ++i) {
            const double high = mHighs.marks[i];
            const double low = mLows.marks[i];
            if (high == 0 && low == 0) continue;
            if (!current) {
                current = storePeak(++mPeakCount, {i, high != 0 ? high : low, high != 0});
                continue;
            }

            const double same = current->isHigh ? high : low;
            if (same == 0) {  // the price has turned
                previous = current;
                current = storePeak(++mPeakCount, {i, current->isHigh ? low : high, !current->isHigh});
                drawSegment(*previous, *current);
            } else if (current->isHigh ? same > current->price : same < current->price) {
                current = storePeak(mPeakCount, {i, same, current->isHigh});
                if (previous) drawSegment(*previous, *current);
            }
        }
    }

    std::optional<Peak> peak(int number) const {
        const int period = number >= 1 ? mLine->getBookmark(number) : -1;
        if (period < 0) return std::nullopt;
        return Peak{period, mPeakPrice[period], mPeakIsHigh[period] != 0};
    }

    Peak storePeak(int number, const Peak& found) {
        mLine->setBookmark(number, found.period);
        mPeakPrice.set(found.period, found.price);
        mPeakIsHigh.set(found.period, found.isHigh);
        return found;
    }

    // A period's colour is that of the piece that ends there, so the start keeps the colour of the segment before.
    void drawSegment(const Peak& from, const Peak& to) {
        const bool falls = !to.isHigh && from.price > to.price;
        mLine.drawLine(from.period, from.price, to.period, to.price, falls ? mZag : mZig);
        mLine->setPeriodColor(from.period, falls ? mZig : mZag);
    }

    int mDepth = 0, mBackstep = 0;
    double mDeviation = 0;  // as a price
    base::Colour mZig = 0, mZag = 0;
    Output mLine, mPeakPrice, mPeakIsHigh;
    Side mHighs{}, mLows{};
    int mPeakCount = 0;
    bool mHasLostPeaks = false;
};

}  // namespace

IndicatorImplPtr createZIGZAG() { return std::make_unique<ZIGZAGImpl>(); }

}  // namespace indicators::overlays
