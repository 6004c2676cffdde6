// The base of the two Chaikin indicators. Both are computed from the Accumulation/Distribution line and are drawn
// as a line or as a histogram that is coloured by its sign.
#pragma once

#include <string>

#include "indicators/engine/IndicatorImpl.h"

namespace indicators::oscillators {

// Keeps a nested AD indicator up to date and stores what the derived class computes from it. A
// derived class declares the shared parameters with addFlowParameters, then calls createFlow and
// addOutput while preparing. Update relies on both the flow and the output, and it leaves the
// formula to value.
class VolumeFlowImpl : public IndicatorImpl {
public:
    void Update(int p) final {
        if (p < mOutput.first()) return;
        // The flow is updated before value is called, so that value can read it at this period.
        mFlow.update(p);
        mOutput.set(p, value(p));
        // Only a histogram is coloured by period. A value of exactly 0 takes the down colour.
        if (mOutput->getLineType() == LineType::BAR)
            mOutput->setPeriodColor(p, mOutput[p] > 0 ? mUpColor : mDownColor);
    }

protected:
    virtual double value(int p) = 0;

    // ADMethod joins the group that the caller has open, and the style group starts after it. The
    // caller therefore adds its own calculation parameters first.
    static void addFlowParameters(LuaParametersMetaDataBridge& declared, const LineParameters& line) {
        declared.addString("ADMethod", "CI", flowMethods)
            .addGroup(GROUP_STYLE)
            .addString("Display", "L", displays)
            .addLine(line)
            .addLine(colorParameter("clrHU", 0x00FF00, {"param_HU_line_name", "param_HU_line_desc"}))
            .addLine(colorParameter("clrHD", 0xFF0000, {"param_HD_line_name", "param_HD_line_desc"}));
    }

    // The check comes first, so a source without volume is refused before the nested indicator is
    // created.
    void createFlow() {
        require(source().supportsVolume(), "assert_hasVolume");
        mFlow = create("AD", source(), {parameters().getString("ADMethod")});
    }

    // True for CI and TS, the two methods other than CS.
    bool accumulates() const { return parameters().getString("ADMethod") != "CS"; }
    std::string flowName() const { return "A/D(" + parameters().getString("ADMethod") + ")"; }

    // The Display parameter replaces any line type that the caller put into the settings; the rest
    // is passed on as given.
    void addOutput(StreamSettings settings) {
        settings.type = parameters().getString("Display") == "L" ? LineType::LINE : LineType::BAR;
        mOutput = addStream(settings);
        mOutput->addLevel(0);
        mUpColor = parameters().getColor("clrHU");
        mDownColor = parameters().getColor("clrHD");
    }

    Nested mFlow;

private:
    static constexpr Alternative flowMethods[]{{"CS", "string_alternative_ADMethod_Classic"},
                                               {"CI", "string_alternative_ADMethod_ClassicIncremental"},
                                               {"TS", "string_alternative_ADMethod_TradeStation"}};
    static constexpr Alternative displays[]{{"L", "string_alternative_Display_Line"},
                                            {"H", "string_alternative_Display_Histogram"}};

    Output mOutput;
    base::Colour mUpColor = 0, mDownColor = 0;
};

}  // namespace indicators::oscillators
