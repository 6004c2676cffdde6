// The window that edits one drawing: tabs of property pages, and Set default, Reset, Apply, OK and Cancel.
//
// The drawing changes only at Apply and OK. A subclass supplies the pages and the titles.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "chart/elements/IElementArea.h"
#include "chart/elements/IPropertiesDialog.h"
#include "mobile/chart/dialogs/Dialog.h"
#include "mobile/chart/dialogs/IChartElementPropertyPage.h"

namespace chart {
class ICustomizableChartElement;
}

namespace mobile {

class ElementPropertiesDialog : public Dialog, public chart::IPropertiesDialog {
public:
    // Throws std::invalid_argument for an element that is not customizable.
    void setElement(std::shared_ptr<chart::ChartElement> element) override;
    void setCanvas(chart::IElementCanvas& canvas) override;
    void setCreation(bool creation = false) override { mCreation = creation; }

protected:
    using Pages = std::vector<std::shared_ptr<IChartElementPropertyPage>>;

    ElementPropertiesDialog(Pages pages, std::string titleNew, std::string titleEdit);

    void createChildren() override;

private:
    using Settings = std::shared_ptr<chart::IChartElementSettings>;

    template <class ButtonClass>
    std::shared_ptr<ButtonClass> createButton(std::string_view id, std::string label, std::function<void()> action);
    std::shared_ptr<Component> createButtons();
    std::shared_ptr<Component> createTabs();

    Settings pageSettings() const;  // a new object with what the pages show
    void updateButtons();
    void confirm(std::string_view questionId, void (ElementPropertiesDialog::*action)());
    void saveDefaults();
    void reset();
    void apply();

    const Pages mPages;
    std::vector<bool> mValid;  // for each page
    const std::string mTitleNew, mTitleEdit;
    std::shared_ptr<chart::ChartElement> mElement;
    chart::ICustomizableChartElement* mCustomizable = nullptr;  // the same object
    chart::AreaLink mArea;
    bool mCreation = false;
    std::shared_ptr<stage::Button> mSetDefaultButton, mResetButton, mApplyButton;
};

}  // namespace mobile
