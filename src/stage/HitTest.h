// Finds the object under a finger: the topmost one that is painted there and takes input.
#pragma once

#include "stage/DisplayObject.h"

namespace stage {

class HitTest {
public:
    // Null if nothing is painted there, or the point is beneath a barrier; the target is then the stage itself.
    static DisplayObject* find(DisplayObject& root, Point point);

private:
    struct Found {
        DisplayObject* object = nullptr;
        bool deaf = false;     // painted, but it takes no input: what lies beneath may be hit, else the parent
        bool blocked = false;  // disabled: the target is the nearest enabled ancestor, and nothing beneath it
        bool barrier = false;
    };
    static Found search(DisplayObject& object, Point point);
};

}  // namespace stage
