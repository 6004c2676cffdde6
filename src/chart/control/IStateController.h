// Receives the input of a chart's canvases while its interaction state is the current one.
//
// One controller serves every chart of the process and outlives them: it keeps canvases and elements only by weak
// references. Pointer events carry stage coordinates.
#pragma once

#include "chart/host/ChartCursors.h"
#include "stage/Events.h"

namespace chart {

class ChartCanvas;
class ChartControl;

class IStateController {
public:
    virtual ~IStateController() = default;

    virtual void activate(ChartControl& control) = 0;
    virtual void deactivate() = 0;

    virtual void onMouseDown(const stage::PointerEvent& event, ChartCanvas& canvas) = 0;
    virtual void onMouseMove(const stage::PointerEvent& event, ChartCanvas& canvas) = 0;  // during a press only
    // Instead of `onMouseUp` when the system cancels the touch.
    virtual void onMouseOut(const stage::PointerEvent& event, ChartCanvas& canvas) = 0;
    virtual void onClick(const stage::PointerEvent& event, ChartCanvas& canvas) = 0;
    virtual void onMouseUp(const stage::PointerEvent& event, ChartCanvas& canvas) = 0;  // wherever the finger is
    // The press that this controller received will get no release: its canvas has left the display, another state
    // has become current, or the finger drags a divider. The controller drops what it shows for the gesture and
    // raises no event.
    virtual void onPressAbandoned() = 0;
    // Another finger has come down during the press, as for a pinch. The press still ends as usual.
    virtual void onSecondFinger() = 0;
    virtual void onKeyUp(const stage::KeyEvent& event, ChartControl& control) = 0;
    virtual void onContextMenu(const base::Event& event, ChartCanvas& canvas) = 0;

    // For a host that shows a pointer cursor.
    virtual Cursor cursorClass() const = 0;
    virtual double cursorXOffset() const = 0;
    virtual double cursorYOffset() const = 0;

    virtual bool isEnabled(const ChartCanvas& canvas) const = 0;  // if not, the default controller serves it
};

}  // namespace chart
