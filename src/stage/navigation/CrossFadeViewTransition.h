// Fades a picture of the old page out over the new one.
#pragma once

#include <optional>

#include "stage/DisplayObject.h"
#include "stage/navigation/ViewTransition.h"

namespace stage {

class CrossFadeViewTransition final : public ViewTransition {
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
