// The volume bought in each bar above zero and the volume sold below it; on request also their total and their net.
#include <cmath>

#include "base/NumberText.h"
#include "indicators/oscillators/MarketVolumeImpl.h"
#include "indicators/oscillators/Oscillators.h"

namespace indicators::oscillators {

namespace {

// Splits each bar's volume into a bought part drawn upwards and a sold part drawn downwards, with
// two optional streams for the total and the net. Prepare decides which streams exist, and write()
// fills them from one volume record per bar. It sets all four outputs without asking which are
// shown, so it relies on set() accepting an output whose stream was never added.
class DIRECTIONAL_REAL_VOLUMEImpl final : public MarketVolumeImpl {
    // The stored values run against habit: "0" means yes and "1" means no. The default "1"
    // therefore hides both optional streams.
    static constexpr Alternative answers[]{{"0", "Yes"}, {"1", "No"}};

    void Init(LuaIndicatorBridge& indicator) const override {
        indicator.declare(kind)
            .addGroup("Options")
            .addString("Show_Net_Volume", "1", answers)
            .addString("Show_Total_Volume", "1", answers)
            .addGroup(GROUP_STYLE)
            .addColor("Bclr", COLOR_UPCANDLE)
            .addInteger({"Bwidth", 100, 1, 100}, {"Width of Buy bars"})
            .addColor("Sclr", COLOR_DOWNCANDLE)
            .addInteger({"Swidth", 100, 1, 100}, {"Width of Sell bars"})
            .addColor("Nclr", 0x000000)
            .addInteger({"Nwidth", 100, 1, 100}, {"Width of Net bars"})
            .addColor("Tclr", 0xC0C0C0)
            .addInteger({"Twidth", 100, 1, 100}, {"Width of Total bars"});
    }

    void Prepare() override {
        prepareCommon("Directional Real Volume");
        const auto isShown = [&](std::string_view id) { return base::toNumber(parameters().getString(id)) == 0; };
        if (isShown("Show_Total_Volume"))
            mTotal = addVolumeStream("v_t", "Total", LineType::BAR, {"Tclr", "Twidth"});
        mBuy = addVolumeStream("v_b", "Buy", LineType::BAR, {"Bclr", "Bwidth"});
        mSell = addVolumeStream("v_s", "Sell", LineType::BAR, {"Sclr", "Swidth"});
        if (isShown("Show_Net_Volume")) mNet = addVolumeStream("v_n", "Net", LineType::BAR, {"Nclr", "Nwidth"});
    }

    void write(int p, const MarketVolumePeriod* volumes) override {
        // Without a record the bar is left unwritten, which keeps it distinct from a bar with a
        // volume of 0.
        if (!volumes) return;
        const double bought = volumes->buyOpenVolume + volumes->buyCloseVolume;
        const double sold = volumes->sellOpenVolume + volumes->sellCloseVolume;
        // Taken from the record's own volume, not from the two sums above.
        mTotal.set(p, std::floor(volumes->volume + 0.5));
        mBuy.set(p, std::floor(bought + 0.5));
        // Rounds the negated volume: 7.4 sold gives floor(-6.9) = -7. Halves go up here as well,
        // so 7.5 becomes -7, while 7.5 bought becomes 8.
        mSell.set(p, std::floor(0.5 - sold));
        mNet.set(p, std::floor(bought - sold));
    }

    Output mTotal, mBuy, mSell, mNet;
};

}  // namespace

IndicatorImplPtr createDIRECTIONAL_REAL_VOLUME() { return std::make_unique<DIRECTIONAL_REAL_VOLUMEImpl>(); }

}  // namespace indicators::oscillators
