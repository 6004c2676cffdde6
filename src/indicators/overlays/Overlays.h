// The indicators that are drawn over the prices. Each is defined in the file of its name.
#pragma once

#include "indicators/engine/IndicatorImpl.h"

namespace indicators::overlays {

IndicatorImplPtr createABB();
IndicatorImplPtr createALLIGATOR();
IndicatorImplPtr createARSI();
IndicatorImplPtr createAVERAGES();
IndicatorImplPtr createBB();
IndicatorImplPtr createDNC();
IndicatorImplPtr createEMA();
IndicatorImplPtr createFRACTAL();
IndicatorImplPtr createHA();
IndicatorImplPtr createICH();
IndicatorImplPtr createKAMA();
IndicatorImplPtr createLWMA();
IndicatorImplPtr createMAE();
IndicatorImplPtr createMD();
IndicatorImplPtr createMVA();
IndicatorImplPtr createPIVOT();
IndicatorImplPtr createPPMA();
IndicatorImplPtr createREGRESSION();
IndicatorImplPtr createSAR();
IndicatorImplPtr createSHOWTIMETOEND();
IndicatorImplPtr createSMMA();
IndicatorImplPtr createTMA();
IndicatorImplPtr createVIDYA();
IndicatorImplPtr createWMA();
IndicatorImplPtr createZIGZAG();

}  // namespace indicators::overlays
