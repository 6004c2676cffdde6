// The stop and limit rules of one session, by the order that the stop or limit belongs to. Those that end in
// "pegged" take and give offsets in pips, the others rates.
#pragma once

#include "model/restrictions/EntrySLRestrictions.h"
#include "model/restrictions/MarketSLRestrictions.h"
#include "model/restrictions/NetSLRestrictions.h"
#include "model/restrictions/PegEntrySLRestrictions.h"
#include "model/restrictions/PegMarketSLRestrictions.h"
#include "model/restrictions/PegNetSLRestrictions.h"
#include "model/restrictions/PegPositionSLRestrictions.h"
#include "model/restrictions/PositionSLRestrictions.h"

namespace model {

class StopLimitRestrictionSet {
public:
    explicit StopLimitRestrictionSet(const FXDataModel& model)
        : mMarket(model),
          mPosition(model),
          mEntry(model),
          mNet(model),
          mMarketPegged(model),
          mPositionPegged(model),
          mEntryPegged(model),
          mNetPegged(model) {}

    // Whenever the trading properties were applied. Rates and distances are followed without it.
    void bind();

    const IStopLimitRestrictions& market() const { return mMarket; }
    const IStopLimitRestrictions& position() const { return mPosition; }
    const IStopLimitRestrictions& entry() const { return mEntry; }
    const IStopLimitRestrictions& net() const { return mNet; }
    const IStopLimitRestrictions& marketPegged() const { return mMarketPegged; }
    const IStopLimitRestrictions& positionPegged() const { return mPositionPegged; }
    const IStopLimitRestrictions& entryPegged() const { return mEntryPegged; }
    const IStopLimitRestrictions& netPegged() const { return mNetPegged; }

private:
    MarketSLRestrictions mMarket;
    PositionSLRestrictions mPosition;
    EntrySLRestrictions mEntry;
    NetSLRestrictions mNet;
    PegMarketSLRestrictions mMarketPegged;
    PegPositionSLRestrictions mPositionPegged;
    PegEntrySLRestrictions mEntryPegged;
    PegNetSLRestrictions mNetPegged;
};

}  // namespace model
