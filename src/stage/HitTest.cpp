#include "stage/HitTest.h"

#include "stage/Component.h"

namespace stage {

HitTest::Found HitTest::search(DisplayObject& object, Point point) {
    if (!object.visible()) return {};
    const auto inside = object.matrix().inverted();
    if (!inside) return {};
    const Point local = inside->apply(point);
    if (object.clip() && !object.clip()->contains(local)) return {.barrier = object.mPointerBarrier};

    Found found;
    bool deaf = false;
    auto& children = object.children();
    for (auto child = children.rbegin(); child != children.rend(); ++child) {
        found = search(**child, local);
        if (found.object || found.blocked || found.barrier) break;
        deaf = deaf || found.deaf;
    }
    if (found.barrier) return found;
    const auto* component = object.asComponent();
    const bool disabled = component && !component->enabled();
    const bool own = !found.object && !found.blocked && (deaf || object.isHit(local));
    if (!found.object && !found.blocked && !own) return {.barrier = object.mPointerBarrier};
    if (disabled) return {.blocked = true};
    if (found.object && object.pointerChildren()) return found;
    if (object.pointerEnabled()) return {.object = &object};
    return found.blocked ? found : Found{.deaf = true};
}

DisplayObject* HitTest::find(DisplayObject& root, Point point) { return search(root, point).object; }

}  // namespace stage
