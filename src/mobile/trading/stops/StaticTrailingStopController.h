// The trailing of a stop that the dialog does not edit: it never changes.
#pragma once

#include "ui/contracts/BaseController.h"
#include "ui/fields/stops/ITrailingStopController.h"

namespace mobile {

class StaticTrailingStopController final : public ui::BaseController, public virtual ui::ITrailingStopController {
public:
    model::TrailingType trailingType() const override { return mType; }
    void setTrailingType(model::TrailingType type) override { mType = type; }
    std::int32_t trailingStep() const override { return mStep; }
    void setTrailingStep(std::int32_t step) override { mStep = step; }
    bool isChanged() const override { return false; }

private:
    model::TrailingType mType = model::TrailingType::None;
    std::int32_t mStep = 0;
};

}  // namespace mobile
