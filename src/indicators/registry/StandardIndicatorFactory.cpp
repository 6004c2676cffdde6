/*
 * Holds the fixed table that pairs the id of each standard indicator with the function that
 * creates its implementation, and looks ids up in it. `IndicatorFactory` walks the table once per
 * registry and makes a `LuaIndicator` from each row. The table is constant and static, so spans
 * and entry pointers taken from it stay valid between calls.
 */
#include "indicators/registry/StandardIndicatorFactory.h"

#include <algorithm>

#include "base/AsciiCase.h"
#include "indicators/oscillators/Oscillators.h"
#include "indicators/overlays/Overlays.h"

namespace indicators {

std::span<const StandardIndicatorFactory::Entry> StandardIndicatorFactory::indicators() {
    // The position of a row is the index of its profile in the registry: "AC" is 0,
    // "ON_BALANCE_REAL_VOLUME" is 59, and the two shift indicators follow as 60 and 61. A row
    // inserted in the middle moves the index of those after it. The rows are not sorted throughout
    // ("TMACD" precedes "TMA"), so a binary search would not work here.
    static constexpr Entry entries[]{
        {"AC", oscillators::createAC},
        {"AD", oscillators::createAD},
        {"ADX", oscillators::createADX},
        {"ALLIGATOR", overlays::createALLIGATOR},
        {"AO", oscillators::createAO},
        {"AROON", oscillators::createAROON},
        {"ARSI", overlays::createARSI},
        {"ASI", oscillators::createASI},
        {"ATR", oscillators::createATR},
        {"BB", overlays::createBB},
        {"CCI", oscillators::createCCI},
        {"CHO", oscillators::createCHO},
        {"CMF", oscillators::createCMF},
        {"CMO", oscillators::createCMO},
        {"DMI", oscillators::createDMI},
        {"EMA", overlays::createEMA},
        {"EW", oscillators::createEW},
        {"EWN", oscillators::createEWN},
        {"EWO", oscillators::createEWO},
        {"FRACTAL", overlays::createFRACTAL},
        {"GATOR", oscillators::createGATOR},
        {"HA", overlays::createHA},
        {"ICH", overlays::createICH},
        {"KAMA", overlays::createKAMA},
        {"KRI", oscillators::createKRI},
        {"LWMA", overlays::createLWMA},
        {"MACD", oscillators::createMACD},
        {"MAE", overlays::createMAE},
        {"MD", overlays::createMD},
        {"MVA", overlays::createMVA},
        {"OBV", oscillators::createOBV},
        {"OSC", oscillators::createOSC},
        {"PIVOT", overlays::createPIVOT},
        {"PPMA", overlays::createPPMA},
        {"REGRESSION", overlays::createREGRESSION},
        {"RLW", oscillators::createRLW},
        {"ROC", oscillators::createROC},
        {"RSI", oscillators::createRSI},
        {"SAR", overlays::createSAR},
        {"SFK", oscillators::createSFK},
        {"SHOWTIMETOEND", overlays::createSHOWTIMETOEND},
        {"SMMA", overlays::createSMMA},
        {"SSD", oscillators::createSSD},
        {"STOCHASTIC", oscillators::createSTOCHASTIC},
        {"TMACD", oscillators::createTMACD},
        {"TMA", overlays::createTMA},
        {"TRANSACTIONS", oscillators::createTRANSACTIONS},
        {"TSI", oscillators::createTSI},
        {"VIDYA", overlays::createVIDYA},
        {"REALVOLUME", oscillators::createREALVOLUME},
        {"WMA", overlays::createWMA},
        {"ZIGZAG", overlays::createZIGZAG},
        {"DNC", overlays::createDNC},
        {"AVERAGES", overlays::createAVERAGES},
        {"OBOS", oscillators::createOBOS},
        {"BB_PERCENTAGES", oscillators::createBB_PERCENTAGES},
        {"ABB", overlays::createABB},
        {"DIRECTIONAL_REAL_VOLUME", oscillators::createDIRECTIONAL_REAL_VOLUME},
        {"MARKET_MOVERS_INDEX", oscillators::createMARKET_MOVERS_INDEX},
        {"ON_BALANCE_REAL_VOLUME", oscillators::createON_BALANCE_REAL_VOLUME},
    };
    // The span only refers to the array; without `static` it would dangle after the return.
    return entries;
}

const StandardIndicatorFactory::Entry* StandardIndicatorFactory::findIndicator(std::string_view id) {
    const auto entries = indicators();
    // Only the requested id is converted, so the ids in the table must be in upper case to be
    // found: "macd" becomes "MACD" and matches its row. `IndicatorFactory::findIndicator` does no
    // such conversion.
    const auto found = std::ranges::find(entries, base::toUpper(id), &Entry::id);
    // The entry lies in the static table and not in the local span, so the pointer outlives this
    // call.
    return found == entries.end() ? nullptr : &*found;
}

}  // namespace indicators
