// Sets the caption of an amount field: an amount, or money per pip.
#pragma once

#include <memory>

#include "ui/contracts/BaseController.h"

namespace model {
class FXDataModel;
}
namespace ui {
class IFXLabel;
}

namespace mobile {

class AmountLabelController final : public ui::BaseController {
public:
    AmountLabelController(std::shared_ptr<ui::IFXLabel> label, const model::FXDataModel& model)
        : mLabel(std::move(label)), mModel(model) {}
    void initialize() override;

private:
    const std::shared_ptr<ui::IFXLabel> mLabel;
    const model::FXDataModel& mModel;
};

}  // namespace mobile
