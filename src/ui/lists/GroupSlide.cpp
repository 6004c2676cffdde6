#include "ui/lists/GroupSlide.h"

#include <algorithm>

#include "stage/Bitmap.h"
#include "stage/Skin.h"
#include "stage/SkinnableComponent.h"

namespace ui {

GroupSlide::GroupSlide(stage::Component& list, double top, double height)
    : mList(list), mTop(top), mBottom(std::min(top + height, list.height() - 1)), mBefore(picture()) {}

GroupSlide::~GroupSlide() {
    if (mLayer) mLayer->removeFromParent();
}

// The list as it looks now, from the top of the group's items downwards; nothing where there is no room for it.
std::shared_ptr<stage::DisplayObject> GroupSlide::picture() const {
    const auto snapshot = mList.height() - 1 > mTop && mList.stage() ? mList.snapshot() : std::nullopt;
    if (!snapshot) return nullptr;
    auto image = stage::make<stage::DisplayObject>();
    const auto& box = snapshot->bounds;
    image->graphics().fill(mList.getStyle("contentBackgroundColor").colour());  // rows can be transparent
    image->graphics().rect({0, 0, mList.width(), mList.height() - 1 - mTop});
    image->graphics().endFill();
    image->graphics().image({snapshot->image, {box.x, box.y - mTop, box.width, box.height}, {}});
    image->setClip(stage::Rect{0, 0, mList.width(), mList.height() - 1 - mTop});
    image->setPointerEnabled(false);
    return image;
}

void GroupSlide::play(bool expand) {
    const auto after = expand ? nullptr : picture();
    if (!mList.stage() || (!expand && !after)) return;
    mLayer = stage::make<stage::DisplayObject>();
    mLayer->setPointerEnabled(false);
    mLayer->setClip(stage::Rect{0, 0, mList.width(), mList.height()});
    mBefore->setY(mTop);
    mLayer->addChild(mBefore);
    if (after) mLayer->addChild(after);
    mList.addChild(mLayer);

    mAnimation = std::make_unique<stage::Animation>(*mList.stage(), 200, stage::sineEasing(0));
    const auto& moving = expand ? mBefore : after;
    mAnimation->animate(expand ? mTop : mBottom, expand ? mBottom : mTop, [moving](double y) { moving->setY(y); });
    mAnimation->onEnd = [this] { mLayer->removeFromParent(); };
    mAnimation->play();
}

}  // namespace ui
