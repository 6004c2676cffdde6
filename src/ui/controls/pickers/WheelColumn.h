// One column of a spinner: rows that turn under the finger and come to rest with one of them in the middle.
//
// The selection changes as soon as the finger lifts, while the rows are still moving. "change" is dispatched for
// the trader's choices only.
#pragma once

#include <functional>
#include <memory>
#include <string>

#include "stage/Animation.h"
#include "stage/Component.h"
#include "stage/Events.h"

namespace ui {

class WheelColumn final : public stage::Component {
public:
    using Label = std::function<std::string(int)>;

    WheelColumn(int count, Label label);

    int count() const { return mCount; }
    void setCount(int count);
    int selectedIndex() const { return mSelected; }
    void setSelectedIndex(int index);
    bool takesFocus() const override { return true; }  // for the vertical arrows
    std::string tapSubject(stage::Point point) const override;

protected:
    void measure() override;
    void updateDisplayList(double width, double height) override;

private:
    double rowAt(stage::Point point) const;
    double rowHeight() const { return getStyle("rowHeight").number(1); }
    void turnTo(double position);
    void choose(double position);
    void press(stage::PointerEvent& event);
    void drag(stage::PointerEvent& event);
    void release(stage::PointerEvent& event);

    int mCount;
    Label mLabel;
    int mSelected = 0;
    double mPosition = 0;  // the row in the middle, with fractions while it moves
    double mPositionThen = 0;
    stage::Point mPressed;
    std::chrono::milliseconds mPressTime{};
    bool mDragged = false;
    std::unique_ptr<stage::Animation> mTurn;
    base::Subscription mPress, mWheel, mKey, mMove, mRelease, mLost;
};

}  // namespace ui
