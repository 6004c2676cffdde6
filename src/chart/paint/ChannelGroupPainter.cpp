/*
 * Walks the periods in range, measures both streams at each one and fills the space between them.
 * sectionAt turns a period into a pair of pixel heights with a colour, or into nothing where a
 * value is missing. paint passes adjoining sections to Band, which gathers them into a polygon
 * until the colour changes, a gap comes or the band leaves the canvas. Band::finish draws what has
 * been gathered, so it has to be called once more after the loop.
 */
#include "chart/paint/ChannelGroupPainter.h"

#include <algorithm>
#include <cmath>
#include <optional>
#include <stdexcept>
#include <vector>

#include "chart/paint/PaintRange.h"
#include "indicators/outputs/IndicatorOutputGroupChannel.h"

namespace chart {
namespace {

// The band at one period, in pixels.
struct BandSection {
    double x, first, second;
    base::Colour colour;
};

std::optional<BandSection> sectionAt(const indicators::IndicatorOutputGroupChannel& channel,
                                     const IConverter& converter, int index, int period) {
    const auto &first = *channel.firstStream(), &second = *channel.secondStream();
    if (!first.hasData(period) || !second.hasData(period)) return std::nullopt;
    const auto colour = first.isPeriodColorDefined(period)    ? first.getPeriodColor(period)
                        : second.isPeriodColorDefined(period) ? second.getPeriodColor(period)
                                                              : channel.fillColor();
    const BandSection section{converter.toScreenX(index), converter.toScreenY(first.getTick(period)),
                              converter.toScreenY(second.getTick(period)), colour};
    // The difference is finite only if both heights are, so one test covers the two.
    return std::isfinite(section.first - section.second) ? std::optional(section) : std::nullopt;
}

// Joins neighbouring segments of one colour into one polygon: separate ones would show seams between them.
class Band {
public:
    Band(stage::Graphics& surface, double height, double alpha)
        : mSurface(surface), mHeight(height), mAlpha(alpha) {}

    void segment(BandSection left, BandSection right) {
        const bool firstShown = moveIntoView(left.first, right.first);
        const bool secondShown = moveIntoView(left.second, right.second);
        // Both edges lie off the same side, so nothing is in view. With one edge above and the
        // other below, the two differ and the band fills the whole height.
        if (!firstShown && !secondShown && left.first == left.second) return finish();

        // Opposite signs mean that the streams cross within the segment. With 10 before and -30
        // after, the crossing is at 10 / 40, a quarter of the way; the part up to it takes the
        // left colour and the rest the right one.
        const double before = left.first - left.second, after = right.first - right.second;
        if (before * after >= 0) return add(left, right, left.colour);
        const double share = before / (before - after), y = std::lerp(left.first, right.first, share);
        const BandSection crossing{std::lerp(left.x, right.x, share), y, y, 0};
        add(left, crossing, left.colour);
        add(crossing, right, right.colour);
    }

    void finish() {
        if (mSections.empty()) return;
        mSurface.noStroke();
        mSurface.fill(mColour, mAlpha);
        // Out along the first edge and back along the second, which closes the polygon.
        mSurface.moveTo({mSections.front().x, mSections.front().second});
        for (const auto& each : mSections) mSurface.lineTo({each.x, each.first});
        for (auto each = mSections.rbegin(); each != mSections.rend(); ++each)
            mSurface.lineTo({each->x, each->second});
        mSurface.endFill();
        mSections.clear();
    }

private:
    // An edge that lies wholly above or below the canvas is replaced by that side of it. False for such an edge.
    bool moveIntoView(double& left, double& right) const {
        const bool above = left < 0 && right<0, below = left> mHeight && right > mHeight;
        if (above || below) left = right = above ? 0 : mHeight;
        return !above && !below;
    }

    void add(const BandSection& left, const BandSection& right, base::Colour colour) {
        if (colour != mColour) finish();
        mColour = colour;
        // moveIntoView can shift the left end away from where the last segment ended. Then the
        // left section is stored as well, which makes a vertical step at that x.
        const bool continues =
            !mSections.empty() && mSections.back().first == left.first && mSections.back().second == left.second;
        if (!continues) mSections.push_back(left);
        mSections.push_back(right);
    }

    stage::Graphics& mSurface;
    const double mHeight, mAlpha;
    base::Colour mColour = 0;
    std::vector<BandSection> mSections;
};

}  // namespace

void ChannelGroupPainter::paint(stage::Graphics& surface, const indicators::IndicatorOutputGroup& group,
                                const IConverter& converter, const IPeriodConverter& periods, int from, int to,
                                bool) const {
    const auto* channel = dynamic_cast<const indicators::IndicatorOutputGroupChannel*>(&group);
    if (!channel) throw std::invalid_argument("Could only be used with channel group");

    const int count = periods.periodCount() + channel->firstStream()->getExtent();
    const PaintRange range(converter, from, to, count);
    // On a crowded chart one section per pixel column is enough.
    const int stride = isCrowded(converter) ? converter.xlength() / std::max(converter.width(), 1) : 1;

    Band band(surface, converter.height(), channel->fillAlpha());
    std::optional<BandSection> previous;
    const int last = range.end - 1;
    // The last index is visited whatever the stride, so the band reaches the end: with a stride of
    // 4 and a last index of 10, the steps from 0 are 4, 8, 10 and then range.end.
    for (int i = range.firstJoined(); i <= last; i = i < last ? std::min(i + stride, last) : range.end) {
        const int period = periods.convertPeriod(i);
        const auto section = period < count ? sectionAt(*channel, converter, i, period) : std::nullopt;
        if (previous && section)
            band.segment(*previous, *section);
        else
            band.finish();
        previous = section;
    }
    band.finish();
}

}  // namespace chart
