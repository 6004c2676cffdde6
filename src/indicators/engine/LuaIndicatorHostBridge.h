// The host services of one indicator instance: it adds drawn lines and labels, timers and the status text, and
// passes the end of every request on to the indicator.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "base/Subscription.h"
#include "indicators/elements/IndicatorLine.h"
#include "indicators/engine/AIndicatorInstance.h"
#include "indicators/engine/LuaHostBridge.h"

namespace indicators {

class LuaIndicatorHostBridge final : public LuaHostBridge {
public:
    // Returns whether the instance needs a repaint.
    using AsyncHandler = std::function<bool(int cookie, bool success, std::string_view message)>;

    // The instance owns this object.
    LuaIndicatorHostBridge(AIndicatorInstance& instance, AsyncHandler handler)
        : LuaHostBridge(instance.host()), mInstance(instance), mHandler(std::move(handler)) {}

    // Drawing an id again changes that element. Lines and labels have separate ids.
    void drawLine(int id, const IndicatorLine::Segment& segment, const LineLook& look, std::string tooltip = "");
    void drawLabel(int id, base::CivilTime date, double level, std::string text);
    void removeLine(int id) { mInstance.indicatorElements().removeElement(id, IndicatorElementType::Line); }
    void removeLabel(int id) { mInstance.indicatorElements().removeElement(id, IndicatorElementType::Label); }

    // One side of the source. False unless the source has bars of both sides.
    History getAskPrice() const;
    History getBidPrice() const;

    // Repeats until it is killed or the instance is released. It counts whole seconds, at least one.
    int setTimer(int cookie, double seconds);
    void killTimer(int id);

    void setStatus(std::string status) { mInstance.setStatus(std::move(status)); }

    void release() override;

private:
    void onLoadHistoryStarted() override { mInstance.setLoading(true); }
    void onOperationFinished(int cookie, bool success, std::string_view message) override;
    void onHistoryReloaded() override;
    void onTimer(int cookie);

    template <class Element>
    Element& element(int id, IndicatorElementType type);

    AIndicatorInstance& mInstance;
    AsyncHandler mHandler;
    std::vector<base::Subscription> mTimers;  // by id
};

}  // namespace indicators
