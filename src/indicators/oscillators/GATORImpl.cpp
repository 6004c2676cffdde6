// The Gator oscillator: the gap between the Alligator's jaw and teeth above zero, between its teeth and lips below.
#include <algorithm>
#include <cmath>

#include "indicators/oscillators/Oscillators.h"
#include "indicators/overlays/AlligatorParameters.h"

namespace indicators::oscillators {

namespace {

// The lines come from a nested ALLIGATOR indicator. Each of the two gaps is the absolute
// difference of two neighbouring lines, drawn with its own sign.
class GATORImpl final : public IndicatorImpl {
    static constexpr Alternative displays[]{{"L", "string_alternative_Display_Line"},
                                            {"H", "string_alternative_Display_Histogram"}};
    static constexpr auto growColor = colorParameter("GrowColor", 0x00FF00, {"param_Grow_name", "param_Grow_desc"});
    static constexpr auto fallColor = colorParameter("FallColor", 0xFF0000, {"param_Fall_name", "param_Fall_desc"});
    static constexpr LineParameters growPen{
        "", "GrowWidth", "GrowStyle", 0, {"param_Grow_line_name", "param_Grow_line_desc"}};
    static constexpr LineParameters fallPen{
        "", "FallWidth", "FallStyle", 0, {"param_Fall_line_name", "param_Fall_line_desc"}};

    // One half of the oscillator: the two lines it compares and the output that it fills.
    struct Gap {
        Stream a, b;
        int shift = 0;  // as far as both lines reach past the source
        Output output;
    };

    void Init(LuaIndicatorBridge& indicator) const override {
        indicator.declare(oscillator(RequiredSource::BAR, "Bill Williams"))
            .addGroup(GROUP_CALC)
            .addInteger({"JawN", 13, 1, 300})
            .addInteger({"JawS", 8, 0, 300})
            .addInteger({"TeethN", 8, 1, 300})
            .addInteger({"TeethS", 5, 0, 300})
            .addInteger({"LipsN", 5, 1, 300})
            .addInteger({"LipsS", 3, 0, 300})
            .addString("MTH", "SMMA", overlays::smoothingMethods)
            .addGroup(GROUP_STYLE)
            .addString("Display", "H", displays)
            .addLine(growColor)
            .addLine(growPen)
            .addLine(fallColor)
            .addLine(fallPen);
    }

    void Prepare() override {
        const auto method = parameters().getString("MTH");
        // The check comes before the nested indicator is created with that method, so a method
        // that is not registered ends in a readable message.
        require(isRegistered(method), text("assert_MTHInstalled1") + " " + method + text("assert_MTHInstalled2"));
        name(", ", {overlays::alligatorPeriodsText(parameters()) + "," + method});

        const auto value = [&](std::string_view id) { return parameters().getInteger(id); };
        // These values are passed by position: period and shift for jaw, teeth and lips, then the
        // method.
        mAlligator = create("ALLIGATOR", source(),
                            {value("JawN"), value("JawS"), value("TeethN"), value("TeethS"), value("LipsN"),
                             value("LipsS"), method});
        mUpper = addGap("Jaw", "Teeth", growPen, {.id = "UP", .line = growColor, .suffix = ".UP"});
        mLower =
            addGap("Teeth", "Lips", fallPen, {.id = "DOWN", .line = fallColor, .suffix = ".DN", .label = "DN"});
    }

    // The names do double duty. They are the stream ids in the nested indicator and, with an S
    // appended, the ids of the shift parameters, so Jaw leads to JawS.
    Gap addGap(const std::string& lineA, const std::string& lineB, const LineParameters& pen,
               StreamSettings settings) {
        // The smaller shift is the furthest point where both lines have values. With the defaults,
        // jaw 8 and teeth 5 give 5, and teeth 5 and lips 3 give 3.
        Gap gap{mAlligator.getStreamById(lineA), mAlligator.getStreamById(lineB),
                std::min(parameters().getShift(lineA + "S"), parameters().getShift(lineB + "S"))};
        settings.first = std::max(gap.a.first(), gap.b.first());
        // Makes room past the last source bar, since update writes that many positions ahead.
        settings.extent = gap.shift;
        if (parameters().getString("Display") == "H")
            settings.type = LineType::BAR;
        else
            settings.line = {settings.line.colorId, pen.widthId, pen.styleId};
        // The stream is added last because type, pen, start and extent are all taken from the
        // settings.
        gap.output = addStream(settings);
        return gap;
    }

    void Update(int p) override {
        // The nested lines must be brought up to this bar before the gaps read them.
        mAlligator.update(p);
        const auto grow = mUpper.output->getColor();
        const auto fall = mLower.output->getColor();
        // The lower half holds negative values, so a widening gap there is a falling value.
        // Swapping the two colours makes widening look the same on both sides: from -2 to -3 the
        // lower bar takes the grow colour.
        update(mUpper, p, 1, grow, fall);
        update(mLower, p, -1, fall, grow);
    }

    static void update(Gap& gap, int p, double sign, base::Colour rising, base::Colour falling) {
        // Writes ahead of the source bar: at bar 100 with a shift of 5, position 105 is filled.
        const int q = p + gap.shift;
        if (q < gap.output.first()) return;
        // Lines at 1.1050 and 1.1020 give 0.0030 in the upper half and -0.0030 in the lower one,
        // whichever line is on top.
        gap.output.set(q, sign * std::abs(gap.a[q] - gap.b[q]));
        if (q > gap.output.first()) gap.output.colorByChange(q, rising, falling);
    }

    Nested mAlligator;
    Gap mUpper, mLower;
};

}  // namespace

IndicatorImplPtr createGATOR() { return std::make_unique<GATORImpl>(); }

}  // namespace indicators::oscillators
