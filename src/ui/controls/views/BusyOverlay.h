// The indicator in the middle of a view that waits for something, moved up or down to where it covers no text. The
// view calls `place` from its own layout.
#pragma once

#include <memory>

namespace stage {
class BusyIndicator;
class Component;
}  // namespace stage

namespace ui {

class BusyOverlay {
public:
    explicit BusyOverlay(stage::Component& view) : mView(view) {}

    bool shown() const { return mIndicator != nullptr; }
    void show(bool busy);
    void place(double width, double height);  // above all else in the view

private:
    stage::Component& mView;
    std::shared_ptr<stage::BusyIndicator> mIndicator;
};

}  // namespace ui
