// The price overlays of one chart. It loads their histories in the chart's period and extends them into the past,
// one at a time, until they begin where the main history does.
#pragma once

#include <chrono>
#include <memory>
#include <optional>
#include <string_view>
#include <vector>

#include "base/Subscription.h"
#include "chart/control/PriceOverlayElement.h"
#include "chart/overlay/OverlayHistoryRegistry.h"

namespace chart {

class ChartControl;

class PriceOverlayRegistry final : private prices::IHistoryListener {
public:
    static constexpr std::chrono::milliseconds EXTEND_DELAY{1000};

    // An overlay is no longer extended once it has that many bars, or after that many attempts in vain; 0 is no
    // limit.
    PriceOverlayRegistry(ChartControl& control, int maxHistorySize, int maxLoadAttempts)
        : mControl(control), mMaxHistorySize(maxHistorySize), mMaxLoadAttempts(maxLoadAttempts) {}
    void finalize();  // removes all overlays; afterwards it loads through the control's current collection manager

    // The caller adds the element to the area. `create` needs the control to have a collection manager and a
    // period.
    OverlayRef create(PriceOverlaySettings settings, ChartArea& area);
    OverlayRef createLoaded(prices::HistoryRef history, PriceOverlaySettings settings, ChartArea& area);
    // After the element has left its area. With the last overlay of an instrument its indicators may go too.
    void destroy(const OverlayRef& overlay, bool removeIndicators = true);
    void removeOverlays(const prices::Instrument& instrument);

    const std::vector<OverlayRef>& overlays() const { return mOverlays; }
    OverlayRef getOverlay(std::string_view instrument) const;  // the oldest one of that instrument, or null

    void setOverlayPeriod(const prices::ServerSupportedPeriod& period);  // another period loads all histories again
    void extendHistory();                                                // called at every repaint
    void updateHistory();
    void onDisconnected() { cancelExtension(); }

private:
    void onStatusChanged(prices::HistoryEvent event, const prices::HistoryRef& history,
                         std::string_view message) override;
    void loadHistory(PriceOverlayElement& overlay);
    void showOverlayRule(PriceOverlayElement& overlay);
    bool canExtend(const PriceOverlayElement& overlay) const;
    void startExtension();
    void cancelExtension();
    void remove(const OverlayRef& overlay);
    void removeIndicatorsOf(const prices::Instrument& instrument);

    ChartControl& mControl;
    const int mMaxHistorySize, mMaxLoadAttempts;
    std::optional<OverlayHistoryRegistry> mHistoryRegistry;  // made for the first overlay that has to be loaded
    std::vector<OverlayRef> mOverlays;
    OverlayRef mExtendingElement;  // waits for the timer
    base::Subscription mExtendTimer;
};

}  // namespace chart
