// Ichimoku: two midlines, the close shifted back, and two spans shifted forward with a cloud between them.
#include <algorithm>

#include "indicators/overlays/Overlays.h"

namespace indicators::overlays {

namespace {

// Update reads the source up to bar p but writes at three places: the close at p - Y, the midlines
// at p, and the spans with their cloud at p + Y. The midlines must be set before the first span,
// which is their mean, and the spans before the cloud, which copies them.
class ICHImpl final : public IndicatorImpl {
    static constexpr LineParameters tenkanLine{
        "clrTS", "widthSL", "styleSL", 0xFFFF00, {"param_TS_line_name", "param_TS_line_desc"}};
    static constexpr LineParameters kijunLine{
        "clrKS", "widthTL", "styleTL", 0x00FFFF, {"param_KS_line_name", "param_KS_line_desc"}};
    static constexpr LineParameters chinkouLine{
        "clrCS", "widthCS", "styleCS", 0x00FF00, {"param_CS_line_name", "param_CS_line_desc"}};
    static constexpr LineParameters spanALine{
        "clrSSA", "widthSSA", "styleSSA", 0xFF0000, {"param_SSA_line_name", "param_SSA_line_desc"}};
    static constexpr LineParameters spanBLine{
        "clrSSB", "widthSSB", "styleSSB", 0x0000FF, {"param_SSB_line_name", "param_SSB_line_desc"}};

    void Init(LuaIndicatorBridge& indicator) const override {
        indicator.declare(overlay(RequiredSource::BAR, "Trend"))
            .addGroup(GROUP_CALC)
            .addInteger({"X", 9, 1, 10000})
            .addInteger({"Y", 26, 1, 10000})
            .addInteger({"Z", 52, 1, 10000})
            .addGroup(GROUP_STYLE)
            .addLine(tenkanLine)
            .addLine(kijunLine)
            .addLine(chinkouLine)
            .addLine(spanALine)
            .addLine(spanBLine)
            .addInteger({"transp", 80, 0, 100});
    }

    void Prepare() override {
        mX = parameters().getPeriods("X");
        mY = parameters().getPeriods("Y");
        mZ = parameters().getPeriods("Z");
        name(", ", {mX, mY, mZ});

        const int start = source().first();
        // A span starts where its windows are first full, moved ahead by Y. With 9, 26, 52 and a
        // source from 0, the first span starts at 25 + 26 = 51 and the second at 51 + 26 = 77.
        const int firstA = start + std::max(mX, mY) - 1 + mY;
        const int firstB = start + mZ - 1 + mY;
        mTenkan = addStream({.id = "SL", .line = tenkanLine, .first = start + mX - 1, .suffix = ".SL"});
        mKijun = addStream({.id = "TL", .line = kijunLine, .first = start + mY - 1, .suffix = ".TL"});
        // The negative extent matches the shift in Update: the newest Y bars have no value on this
        // line.
        mChinkou = addStream({.id = "CS", .line = chinkouLine, .first = start, .suffix = ".CS", .extent = -mY});
        mSpanA = addStream({.id = "SA", .line = spanALine, .first = firstA, .suffix = ".SA", .extent = mY});
        mSpanB = addStream({.id = "SB", .line = spanBLine, .first = firstB, .suffix = ".SB", .extent = mY});

        // Grouped streams are not drawn as lines, so the cloud has copies of the spans.
        mCloudA = addInternalStream(std::max(firstA, firstB), mY);
        // The cloud needs both spans, so it starts at the later of the two, 77 with the default
        // periods.
        mCloudB = addInternalStream(std::max(firstA, firstB), mY);
        // The parameter is a transparency and the group gets its complement: the default of 80 is
        // passed as 20.
        instance().addOutputGroupChannel("SA-SB", "SA-SB", mCloudA.output(), mCloudB.output(), mSpanA->getColor(),
                                         100 - parameters().getInteger("transp"));
    }

    void Update(int p) override {
        if (p - mY >= mChinkou.first()) mChinkou.set(p - mY, source().close[p]);
        if (p >= mTenkan.first()) mTenkan.set(p, midpoint(p, mX));
        if (p >= mKijun.first()) mKijun.set(p, midpoint(p, mY));

        const int ahead = p + mY;
        // Passing this test means that p has reached the first bars of both midlines, so the
        // values read here were set just above.
        if (ahead >= mSpanA.first()) mSpanA.set(ahead, (mTenkan[p] + mKijun[p]) / 2);
        if (ahead >= mSpanB.first()) mSpanB.set(ahead, midpoint(p, mZ));
        if (ahead < mCloudA.first()) return;
        mCloudA.set(ahead, mSpanA[ahead]);
        mCloudB.set(ahead, mSpanB[ahead]);
        // The cloud takes the colour of the span that is lower at that bar; when they are equal,
        // that of the first.
        const auto& lowerSpan = mSpanA[ahead] > mSpanB[ahead] ? mSpanB : mSpanA;
        mCloudA->setPeriodColor(ahead, lowerSpan->getColor());
    }

    // Halfway between the highest high and the lowest low of the window, not a mean of its bars:
    // extremes of 110 and 100 give 105.
    double midpoint(int p, int periods) const {
        const auto [low, high] = mathex::minmax(source(), rangeTo(p, periods));
        return (high.value + low.value) / 2;
    }

    int mX = 0, mY = 0, mZ = 0;
    Output mTenkan, mKijun, mChinkou, mSpanA, mSpanB, mCloudA, mCloudB;
};

}  // namespace

IndicatorImplPtr createICH() { return std::make_unique<ICHImpl>(); }

}  // namespace indicators::overlays
