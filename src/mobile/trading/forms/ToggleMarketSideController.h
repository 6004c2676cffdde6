// The side of an order, by the two buttons of which one is always chosen.
#pragma once

#include <memory>

#include "ui/contracts/BaseController.h"
#include "ui/fields/IMarketSideController.h"

namespace ui {
class ToggleRadioGroup;
}

namespace mobile {

class ToggleMarketSideController final : public ui::BaseController, public virtual ui::IMarketSideController {
public:
    explicit ToggleMarketSideController(std::shared_ptr<ui::ToggleRadioGroup> toggle)
        : mToggle(std::move(toggle)) {}
    void initialize() override;
    void finalize() override;

    model::MarketSide marketSide() const override;
    void setMarketSide(model::MarketSide side) override;  // dispatches no event

private:
    const std::shared_ptr<ui::ToggleRadioGroup> mToggle;
    base::Subscription mChange;
};

}  // namespace mobile
