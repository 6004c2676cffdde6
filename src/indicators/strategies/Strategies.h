// The standard signal strategies. Each is defined in the file of its name.
#pragma once

#include "indicators/strategies/SignalStrategyImpl.h"

namespace indicators::strategies {

StrategyImplPtr createCCI();
StrategyImplPtr createKEYREV();
StrategyImplPtr createMACD();
StrategyImplPtr createMACROSS();
StrategyImplPtr createPIVOT();
StrategyImplPtr createRSI();
StrategyImplPtr createSTOCH();

}  // namespace indicators::strategies
