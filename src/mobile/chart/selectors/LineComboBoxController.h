// Fills a combo box with line samples and reads back the chosen style or width.
//
// A style or width that is not among the samples selects the first one, and is read back as that.
#pragma once

#include <limits>
#include <memory>
#include <optional>
#include <vector>

#include "mobile/chart/selectors/LineSample.h"
#include "ui/contracts/BaseController.h"

namespace ui {
class IFXComboBox;
}

namespace mobile {

class LineComboBoxController : public ui::BaseController {
public:
    explicit LineComboBoxController(std::shared_ptr<ui::IFXComboBox> combo) : mCombo(std::move(combo)) {}

    void initialize() override;

    // Of the selected sample; before `initialize`, what was set.
    indicators::LineStyle style() const;
    void setStyle(indicators::LineStyle style);
    double width() const;
    void setWidth(double width);

protected:
    virtual std::vector<LineSample> buildItemList(double baseWidth) const = 0;

private:
    void selectMatchingItem();

    const std::shared_ptr<ui::IFXComboBox> mCombo;
    std::optional<indicators::LineStyle> mStyle;
    double mWidth = std::numeric_limits<double>::quiet_NaN();
};

class StyleComboBoxController final : public LineComboBoxController {
public:
    using LineComboBoxController::LineComboBoxController;

protected:
    std::vector<LineSample> buildItemList(double baseWidth) const override;
};

class WidthComboBoxController final : public LineComboBoxController {
public:
    using LineComboBoxController::LineComboBoxController;

protected:
    std::vector<LineSample> buildItemList(double baseWidth) const override;
};

}  // namespace mobile
