// The second step of a frame: commits properties from parents to children, measures from children to parents, then
// lays out and draws from parents to children. It visits only invalid components, including those that a step
// invalidates before their turn.
#pragma once

#include "stage/Component.h"

namespace stage {

class UpdatePass {
public:
    static void run(DisplayObject& root);                 // once through the three steps
    static void validate(Component& component);           // until nothing in it is marked
    static void measure(Component& component);            // without layout
    static void commit(Component& component);             // its properties only
    static bool isRunningIn(const Component& component);  // whether it or a descendant is in the middle of a step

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
