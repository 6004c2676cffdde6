// The slide of a dialog page: up over the screen when it opens, down and away from it when it closes.
#pragma once

#include "stage/navigation/SlideViewTransition.h"

namespace stage {

class DialogSlideViewTransition final : public SlideViewTransition {
public:
    using SlideViewTransition::SlideViewTransition;

    static std::shared_ptr<DialogSlideViewTransition> opening() {
        return std::make_shared<DialogSlideViewTransition>(SlideMode::cover, SlideDirection::up);
    }
    static std::shared_ptr<DialogSlideViewTransition> closing() {
        return std::make_shared<DialogSlideViewTransition>(SlideMode::uncover, SlideDirection::down);
    }
};

}  // namespace stage
