#include "ui/lists/ListItemTransitionBase.h"

namespace ui {

ListItemTransitionBase::~ListItemTransitionBase() = default;

void ListItemTransitionBase::setUp(std::shared_ptr<stage::Component> start, std::shared_ptr<stage::Component> end,
                                   std::shared_ptr<stage::Component> owner) {
    mStart = std::move(start);
    mEnd = std::move(end);
    mOwner = owner;
}

void ListItemTransitionBase::prepareForPlay() { mEffect = mStart && mEnd && owner() ? createEffect() : nullptr; }

void ListItemTransitionBase::play() {
    if (!mEffect) return complete();
    mEffect->onEnd = [this] { completeLater(); };
    dispatch(base::Event(START));
    if (mEffect) mEffect->play();
}

void ListItemTransitionBase::stop() {
    if (!mEffect || !mEffect->playing()) return;
    mEffect->stop();
    completeLater();
}

void ListItemTransitionBase::completeLater() {
    const auto list = owner();
    if (!list) return;
    list->callLater([self = weak_from_this()] {
        if (const auto alive = self.lock()) alive->complete();
    });
}

void ListItemTransitionBase::complete() {
    mEffect = nullptr;
    cleanup();
    setUp(nullptr, nullptr, nullptr);
    dispatch(base::Event(END));
}

}  // namespace ui
