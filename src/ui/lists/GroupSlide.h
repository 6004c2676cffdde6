// Animates the opening or closing of a group: snapshots of its rows slide over the list for 200 ms, while the rows
// themselves are in their new places already.
#pragma once

#include <memory>

#include "stage/Animation.h"
#include "stage/DisplayObject.h"

namespace ui {

class GroupSlide {
public:
    // Takes the picture of what lies below `top` in the list, before the rows change.
    GroupSlide(stage::Component& list, double top, double height);  // the height of the group's items
    ~GroupSlide();

    explicit operator bool() const { return mBefore != nullptr; }  // there is room below the head of the group
    void play(bool expand);                                        // once the rows have changed

private:
    std::shared_ptr<stage::DisplayObject> picture() const;

    stage::Component& mList;
    double mTop, mBottom;
    std::shared_ptr<stage::DisplayObject> mBefore, mLayer;
    std::unique_ptr<stage::Animation> mAnimation;
};

}  // namespace ui
