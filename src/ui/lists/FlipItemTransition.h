// Turns a row over like a card, with its editor on the back.
#pragma once

#include "stage/FlipCard.h"
#include "ui/lists/ListItemTransitionBase.h"

namespace ui {

class FlipItemTransition final : public ListItemTransitionBase {
public:
    enum class Direction { up, down, left, right };  // the way the front turns

    explicit FlipItemTransition(Direction direction = Direction::up) : mDirection(direction) { setDuration(450); }

protected:
    std::unique_ptr<stage::Animation> createEffect() override;
    void cleanup() override;

private:
    Direction mDirection;
    std::shared_ptr<stage::FlipCard> mCard;
};

}  // namespace ui
