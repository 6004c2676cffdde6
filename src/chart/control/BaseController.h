// The base of state controllers: it tracks whether a finger is down and returns to the default state on Escape.
#pragma once

#include "chart/control/IStateController.h"

namespace chart {

class BaseController : public StylableElement, public IStateController {
public:
    void activate(ChartControl&) override {}
    void deactivate() override {}

    void onMouseDown(const stage::PointerEvent&, ChartCanvas&) override { mMouseDown = true; }
    void onMouseMove(const stage::PointerEvent&, ChartCanvas&) override {}
    void onMouseOut(const stage::PointerEvent&, ChartCanvas&) override {}
    void onClick(const stage::PointerEvent&, ChartCanvas&) override {}
    void onMouseUp(const stage::PointerEvent&, ChartCanvas&) override { mMouseDown = false; }
    void onPressAbandoned() override { mMouseDown = false; }
    void onSecondFinger() override {}
    void onKeyUp(const stage::KeyEvent& event, ChartControl& control) override;
    void onContextMenu(const base::Event& event, ChartCanvas& canvas) override;

    Cursor cursorClass() const override { return mCursors.getCursorClass(cursorClassName()); }
    double cursorXOffset() const override { return 0; }
    double cursorYOffset() const override { return 0; }
    bool isEnabled(const ChartCanvas&) const override { return true; }

protected:
    virtual std::string_view cursorClassName() const { return {}; }
    virtual void cancel(ChartControl& control);  // removes all cursors and asks for the default state
    bool isMouseDown() const { return mMouseDown; }

private:
    ChartCursors mCursors;
    bool mMouseDown = false;
};

}  // namespace chart
