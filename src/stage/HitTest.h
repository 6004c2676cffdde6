// Finds the object under a finger: the topmost one that is painted there and takes input.
#pragma once

#include "stage/DisplayObject.h"

namespace stage {

class HitTest {
public:
    // Null where nothing is painted, or beneath a barrier: then the stage itself is meant.
    static DisplayObject* find(DisplayObject& root, Point point);

private:
    struct Found {
        DisplayObject* object = nullptr;
        bool deaf = false;     // painted, but it takes no input: what lies beneath may be hit, else the parent
        bool blocked = false;  // disabled: the nearest enabled ancestor is meant, and nothing beneath
        bool barrier = false;
    };
    static Found search(DisplayObject& object, Point point);
};

}  // namespace stage
