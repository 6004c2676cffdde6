// The second step of a frame: properties from the outside in, measuring from the inside out, layout and drawing
// from the outside in. It goes only where marks are, and serves a mark that a step sets when its turn is still to
// come.
#pragma once

#include "stage/Component.h"

namespace stage {

class UpdatePass {
public:
    static void run(DisplayObject& root);                 // once through the three steps
    static void validate(Component& component);           // until nothing in it is marked
    static void measure(Component& component);            // without layout
    static void commit(Component& component);             // its properties only
    static bool isRunningIn(const Component& component);  // in the middle of a step, or something in it

private:
    static void commitTree(DisplayObject& node);
    static void measureTree(DisplayObject& node);
    static void layOutTree(DisplayObject& node);
    static void commitOne(Component& component);
    static void measureOne(Component& component);
    static void layOutOne(Component& component);
    template <void (*visit)(DisplayObject&)>
    static void visitChildren(DisplayObject& node, std::uint8_t step);
    static void settle(DisplayObject& node, std::uint8_t step);
};

}  // namespace stage
