// The page with the name, the border, the fill and the label of a rectangle or an ellipse.
#pragma once

#include <memory>

#include "chart/elements/IElementArea.h"
#include "mobile/chart/dialogs/IChartElementPropertyPage.h"

namespace stage {
class CheckBox;
class TextInput;
}  // namespace stage
namespace ui {
class ColorPicker;
class FXComboBox;
}  // namespace ui

namespace mobile {

class LineStyleComboBox;
class LineWidthComboBox;

class ShapeParametersPage final : public IChartElementPropertyPage {
public:
    explicit ShapeParametersPage(std::string namePrefix);  // of the names that its Reset button gives

    std::string label() const override;
    void assignElement(chart::ChartElement& element, chart::IElementArea& area) override;
    void setSettings(const chart::IChartElementSettings& settings) override;
    void getSettings(chart::IChartElementSettings& settings) const override;

private:
    template <class Control>
    std::shared_ptr<Control> createEditor(std::string_view id, base::EventType<base::Event> edited);
    std::shared_ptr<stage::CheckBox> createCheck(std::string_view id, std::string_view textId);
    std::shared_ptr<Component> createNameRow();
    std::shared_ptr<Component> createBorderRow();
    void createTypeRow();
    void resetName();
    void raiseChange();

    const std::string mNamePrefix;
    const chart::ChartElement* mElement = nullptr;
    chart::AreaLink mArea;
    bool mShowingSettings = true;  // controls report changes by code too
    std::shared_ptr<stage::TextInput> mNameEdit;
    std::shared_ptr<Component> mTypeRow;  // for a rectangle that is tied to bars
    std::shared_ptr<ui::FXComboBox> mLineTypeCombo;
    std::shared_ptr<ui::ColorPicker> mColorPicker, mBackgroundColorPicker;
    std::shared_ptr<LineStyleComboBox> mStyleCombo;
    std::shared_ptr<LineWidthComboBox> mWidthCombo;
    std::shared_ptr<stage::CheckBox> mShowInBackgroundCheck, mBackgroundCheck, mShowLabelCheck;
};

}  // namespace mobile
