// One line of any of twenty averaging methods, coloured by its direction.
#include "indicators/overlays/AverageMethod.h"
#include "indicators/overlays/Overlays.h"

namespace indicators::overlays {

namespace {

// Acts as the service provider for its own averaging method: while Prepare() creates the method,
// the method calls back for scratch streams, nested indicators and checks.
class AVERAGESImpl final : public IndicatorImpl, AverageServices {
    static constexpr auto mainColor =
        colorParameter("MainClr", 0x00FF00, {"param_main_color_line_name", "param_main_color_line_desc"});
    static constexpr auto upColor =
        colorParameter("UPclr", 0xFF0000, {"param_up_color_line_name", "param_up_color_line_desc"});
    static constexpr auto downColor =
        colorParameter("DNclr", 0x0000FF, {"param_dn_color_line_name", "param_dn_color_line_desc"});
    // Holds just width and style, shared by all three colours. Prepare() joins it with the main
    // colour to describe the one line that is drawn.
    static constexpr LineParameters pen{.widthId = "widthLinReg",
                                        .styleId = "styleLinReg",
                                        .texts = {"param_LinReg_line_desc"},
                                        .styleFlag = ParameterMetaData::FLAG_LINE_STYLE};

    void Init(LuaIndicatorBridge& indicator) const override {
        indicator.declare(overlay(RequiredSource::TICK, "Moving Averages"))
            .addGroup(GROUP_CALC)
            .addString("Method", "MVA", averageMethodChoices())
            .addPeriods({"Period", 20, 1, 10000})
            .addBoolean("ColorMode", true, {"param_color_mode_name", "param_color_mode_description"})
            .addGroup(GROUP_STYLE)
            .addLine(mainColor)
            .addLine(upColor)
            .addLine(downColor)
            .addLine(pen);
    }

    void Prepare() override {
        const auto method = parameters().getString("Method");
        const int n = parameters().getPeriods("Period");
        name(",", {method, n});
        // Must come before the stream is added, because the method's warm-up decides where the
        // line starts. A period count that the method cannot work with fails here.
        mMethod = createAverageMethod(method, *this, source(), n);
        mIsColored = parameters().getBoolean("ColorMode");
        mUpColor = parameters().getColor(upColor.colorId);
        mDownColor = parameters().getColor(downColor.colorId);
        mLine = addStream({.id = "MainBuff",
                           .line = {mainColor.colorId, pen.widthId, pen.styleId},
                           .first = source().first() + mMethod.warmUp,
                           .suffix = ".MA",
                           .label = "MA"});
    }

    void Update(int p) override {
        // Runs from the first source period, well before the line starts, because the first value
        // already looks back over several scratch entries. Skipping the early periods would leave
        // gaps in that window.
        if (mMethod.prepare && p >= source().first()) mMethod.prepare(p);
        if (p < mLine.first()) return;
        // The line is passed to its own method, so recursive methods find their earlier results in
        // it and need no copy of them.
        mLine.set(p, mMethod.value(mLine, p));
        if (!mIsColored) return;

        // The first value, or one after a gap, has nothing to compare with and counts as
        // unchanged.
        const double change = mLine.hasData(p - 1) ? mLine[p] - mLine[p - 1] : 0;
        // Two comparisons instead of a test for inequality: a change that is not a number fails
        // both and gets the main colour, just as a change of 0 does. The reset also removes a
        // colour left by an earlier computation of the same period.
        if (change > 0 || change < 0)
            mLine->setPeriodColor(p, change > 0 ? mUpColor : mDownColor);
        else
            mLine->resetPeriodColor(p);
    }

    Output addScratchStream() override { return addInternalStream(); }
    // Binds the nested indicator to the same source as the line, so the method does not have to
    // pass one.
    Nested nest(std::string_view id, int periods) override { return create(id, source(), {periods}); }
    void check(bool condition, std::string_view message) const override { require(condition, message); }

    // Filled by Prepare(). Its prepare function may be empty and is tested before each call; value
    // is always set by the factories.
    AverageMethod mMethod;
    bool mIsColored = false;
    base::Colour mUpColor = 0, mDownColor = 0;
    Output mLine;
};

}  // namespace

IndicatorImplPtr createAVERAGES() { return std::make_unique<AVERAGESImpl>(); }

}  // namespace indicators::overlays
