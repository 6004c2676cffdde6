#include "indicators/strategies/SignalStrategyImpl.h"

#include "indicators/engine/Crossings.h"

namespace indicators::strategies {

void SignalStrategyImpl::Init(LuaStrategyBridge& strategy) const {
    static constexpr Alternative sides[]{{"Bid", "R_Bid"}, {"Ask", "R_Ask"}};
    addOwnParameters(strategy.parameters.addGroup("R_ParamGroup"));
    strategy.parameters.addString("Type", "Bid", sides, {"R_PriceType"})
        .addString("Period", mDefaultBarSize, {}, {"R_PeriodType"})
        .setFlag("Period", ParameterMetaData::FLAG_PERIODS)
        .addGroup("R_SignalGroup")
        .addBoolean("ShowAlert", true, {"R_ShowAlert"})
        .addBoolean("PlaySound", false, {"R_PlaySound"})
        .addString("SoundFile", "", {}, {"R_SoundFile"})
        .setFlag("SoundFile", ParameterMetaData::FLAG_SOUND);
}

void SignalStrategyImpl::watch(std::string_view tickError) {
    if (parameters().getBoolean("PlaySound")) {
        mSoundFile = parameters().getString("SoundFile");
        require(!mSoundFile.empty(), "R_SoundFileError");
    }
    ExtSetupSignal(text("R_Name") + ":", parameters().getBoolean("ShowAlert"));
    const auto barSize = parameters().getString("Period");
    require(tickError.empty() || barSize != "t1", tickError);
    mWatched = ExtSubscribe(1, "", barSize, side());
}

void SignalStrategyImpl::nameWith(std::initializer_list<std::string_view> parameterIds) {
    std::string result = id() + "(" + bid().instrument() + "(" + parameters().getString("Period") + ")";
    for (const auto parameterId : parameterIds) result += "," + parameters().getString(parameterId);
    name(result + ")");
}

prices::PriceType SignalStrategyImpl::side() const {
    return parameters().getString("Type") == "Bid" ? prices::PriceType::BID : prices::PriceType::ASK;
}

std::string_view SignalStrategyImpl::levelSignal(const Stream& stream, int p, double buyLevel, double sellLevel) {
    if (crossesOver({stream, p}, buyLevel)) return "R_BUY";
    return crossesUnder({stream, p}, sellLevel) ? "R_SELL" : "";
}

void SignalStrategyImpl::ExtUpdate(int, const History& history, int period) {
    if (const auto key = signalAt(period); !key.empty()) ExtSignal(history, period, text(key), mSoundFile);
}

}  // namespace indicators::strategies
