// The parameters that the Elliott wave indicators share.
#pragma once

#include "indicators/engine/LuaIndicatorBridge.h"
#include "indicators/engine/LuaParametersBridge.h"

namespace indicators::oscillators {

// Opens no group of its own, so the caller must have added the one that the periods belong in. The
// same bridge is returned to let the chain go on. Both ranges run from 2 to 1000, so the
// declaration alone does not keep FastN below SlowN.
inline LuaParametersMetaDataBridge& addWaveAverages(LuaParametersMetaDataBridge& declared) {
    return declared.addInteger({"FastN", 5, 2, 1000}, {"param_FN_name", "param_FN_description"})
        .addInteger({"SlowN", 35, 2, 1000}, {"param_SN_name", "param_SN_description"});
}

// Those of the wave signal and of the wave number.
struct WaveSignalParameters {
    // The averages are added to the result of the inner chain, which puts them after Period and
    // still ahead of the style group.
    static void declare(LuaIndicatorBridge& indicator, const LineParameters& line) {
        addWaveAverages(indicator.declare(oscillator(RequiredSource::BAR, "Waves"))
                            .addGroup(GROUP_CALC)
                            .addInteger({"Trigger", 70, 2, 1000})
                            .addPeriods({"Period", 20, 2, 1000}))
            .addGroup(GROUP_STYLE)
            .addLine(line);
    }

    // The ids must match those declared above and in addWaveAverages.
    explicit WaveSignalParameters(const LuaParametersBridge& parameters)
        : trigger(parameters.getInteger("Trigger")),
          period(parameters.getPeriods("Period")),
          fast(parameters.getPeriods("FastN")),
          slow(parameters.getPeriods("SlowN")) {}

    int trigger;  // percent
    int period, fast, slow;
};

}  // namespace indicators::oscillators
