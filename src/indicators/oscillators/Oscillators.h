// The indicators that are drawn in an area of their own. Each is defined in the file of its name.
#pragma once

#include "indicators/engine/IndicatorImpl.h"

namespace indicators::oscillators {

// Classes such as EWOImpl and MACDImpl sit in unnamed namespaces, so a function declared here is
// the way to reach them from outside. Those functions build a new object at each call, and two
// indicators on one chart share no state through them.
IndicatorImplPtr createAC();
IndicatorImplPtr createAD();
IndicatorImplPtr createADX();
IndicatorImplPtr createAO();
IndicatorImplPtr createAROON();
IndicatorImplPtr createASI();
IndicatorImplPtr createATR();
IndicatorImplPtr createBB_PERCENTAGES();
IndicatorImplPtr createCCI();
IndicatorImplPtr createCHO();
IndicatorImplPtr createCMF();
IndicatorImplPtr createCMO();
IndicatorImplPtr createDIRECTIONAL_REAL_VOLUME();
IndicatorImplPtr createDMI();
IndicatorImplPtr createEW();
IndicatorImplPtr createEWN();
IndicatorImplPtr createEWO();
IndicatorImplPtr createGATOR();
IndicatorImplPtr createKRI();
IndicatorImplPtr createMACD();
// This indicator and the one of createON_BALANCE_REAL_VOLUME get their volumes by asynchronous
// requests, so their lines may fill in after the first calculation.
IndicatorImplPtr createMARKET_MOVERS_INDEX();
IndicatorImplPtr createOBOS();
IndicatorImplPtr createOBV();
IndicatorImplPtr createON_BALANCE_REAL_VOLUME();
IndicatorImplPtr createOSC();
IndicatorImplPtr createREALVOLUME();
IndicatorImplPtr createRLW();
IndicatorImplPtr createROC();
IndicatorImplPtr createRSI();
IndicatorImplPtr createSFK();
IndicatorImplPtr createSSD();
IndicatorImplPtr createSTOCHASTIC();
IndicatorImplPtr createTMACD();
IndicatorImplPtr createTRANSACTIONS();
IndicatorImplPtr createTSI();

}  // namespace indicators::oscillators
