// Turns the navigator over like a card, upwards: the old page is its front and the new page its back.
#pragma once

#include <optional>

#include "stage/DisplayObject.h"
#include "stage/navigation/ViewTransition.h"

namespace stage {

class FlipViewTransition final : public ViewTransition {
public:
    void captureStartValues() override;

protected:
    bool movesBars() const override { return true; }
    std::unique_ptr<Animation> createConsolidatedEffect() override;
    void cleanUp() override;

private:
    std::optional<Snapshot> mOldPage;
};

}  // namespace stage
