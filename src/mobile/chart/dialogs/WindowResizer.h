// Lets the pointer resize a window at its edges, and shows the matching cursor there.
#pragma once

#include "base/Subscriptions.h"
#include "chart/host/CursorManager.h"
#include "stage/FingerWatch.h"
#include "stage/controls/TitleWindow.h"

namespace mobile {

class WindowResizer {
public:
    static constexpr double RESIZE_HIT_DISTANCE = 6;

    // The edges under a point: -1 for the left or top one, 1 for the right or bottom one, 0 for neither.
    struct Direction {
        int horizontal = 0, vertical = 0;

        explicit operator bool() const { return horizontal != 0 || vertical != 0; }
    };
    static Direction directionAt(const stage::Rect& window, stage::Point point);

    explicit WindowResizer(stage::TitleWindow& window);  // the window must be on the stage and outlive it
    ~WindowResizer() { showCursor({}); }

private:
    Direction directionOf(const stage::PointerEvent& event) const;
    void start(stage::PointerEvent& press);
    void resize(const stage::Rect& from, Direction direction, stage::Point offset);
    void showCursor(std::string_view style);

    stage::TitleWindow& mWindow;
    stage::FingerWatch mFinger;
    std::string_view mCursorStyle;
    int mCursorId = chart::CursorManager::NO_CURSOR;
    base::Subscriptions mSubscriptions;
};

}  // namespace mobile
