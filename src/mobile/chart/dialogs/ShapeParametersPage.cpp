/*
 * Shows the name, border, background and label options of a two-vertex shape and writes them back
 * into a settings object. An additional row, the anchor type, appears only for rectangles on bars.
 * Every editor reports to one method, which raises the page's change event unless the page is just
 * being filled from settings. The element and area are used only to generate a new name.
 */
#include "mobile/chart/dialogs/ShapeParametersPage.h"

#include "base/Record.h"
#include "chart/elements/IElementChart.h"
#include "chart/elements/manager/ChartElementsManager.h"
#include "chart/elements/settings/ShapeSettings.h"
#include "chart/host/ChartsCommonResourceId.h"
#include "chart/host/ChartsDialogResourceId.h"
#include "mobile/chart/dialogs/DialogParts.h"
#include "mobile/chart/dialogs/LineComboBox.h"
#include "stage/controls/CheckBox.h"
#include "stage/text/TextInput.h"
#include "ui/controls/pickers/ColorPicker.h"

namespace mobile {

namespace {

using chart::ChartsBundle;
using chart::ChartsDialogResourceId;
using chart::OHLCRectangleType;

// Gives the order of the choices in the list. Each type travels through the list item as its
// integer code and is turned back into the enum when the settings are read.
constexpr std::pair<std::string_view, OHLCRectangleType> rectangleAnchors[] = {
    {chart::ChartsCommonResourceId::StrOpen, OHLCRectangleType::OPEN},
    {chart::ChartsCommonResourceId::StrClose, OHLCRectangleType::CLOSE},
    {chart::ChartsCommonResourceId::StrHigh, OHLCRectangleType::HIGH},
    {chart::ChartsCommonResourceId::StrLow, OHLCRectangleType::LOW},
    {chart::ChartsCommonResourceId::StrSnapToNearest, OHLCRectangleType::SNAPTO},
};

}  // namespace

// ---- controls

template <class Control>
std::shared_ptr<Control> ShapeParametersPage::createEditor(std::string_view id,
                                                           base::EventType<base::Event> edited) {
    // The control is subscribed to after it is built, so what its constructor does, such as a line
    // list selecting its first entry, does not count as an edit.
    auto control = makeMember<Control>(id);
    keep(control->subscribe(edited, [this](base::Event&) { raiseChange(); }));
    return control;
}

ShapeParametersPage::ShapeParametersPage(std::string namePrefix) : mNamePrefix(std::move(namePrefix)) {
    // The type row and the checks are stored in members that the column below takes, so they must
    // exist before it is filled. The name and border rows are built while that list is evaluated.
    createTypeRow();
    mShowInBackgroundCheck = createCheck("showInBackgroundCheck", ChartsDialogResourceId::CheckShowInBackground);
    mBackgroundCheck = createCheck("backgroundCheck", ChartsDialogResourceId::LbBackground);
    mBackgroundColorPicker = createEditor<ui::ColorPicker>("backgroundColorPicker", stage::valueCommit);
    mShowLabelCheck = createCheck("showLabelCheck", ChartsDialogResourceId::CheckShowLabel);
    dialogParts::fillColumn(
        *this,
        {createNameRow(), mTypeRow, dialogParts::caption(ChartsDialogResourceId::LbBorderLine), createBorderRow(),
         mShowInBackgroundCheck, dialogParts::row({mBackgroundCheck, mBackgroundColorPicker}), mShowLabelCheck});
}

std::string ShapeParametersPage::label() const {
    return ChartsBundle::text(ChartsDialogResourceId::TabTitleParameters);
}

std::shared_ptr<stage::CheckBox> ShapeParametersPage::createCheck(std::string_view id, std::string_view textId) {
    auto check = createEditor<stage::CheckBox>(id, stage::change);
    check->setLabel(ChartsBundle::text(textId));
    return check;
}

std::shared_ptr<stage::Component> ShapeParametersPage::createNameRow() {
    mNameEdit = createEditor<stage::TextInput>("nameEdit", stage::change);
    const auto resetButton = makeMember<stage::Button>("resetNameButton");
    resetButton->setStyleName("lButton");
    resetButton->setLabel(ChartsBundle::text(ChartsDialogResourceId::BtnReset));
    keep(resetButton->subscribe(stage::click, [this](base::Event&) { resetName(); }));
    // The name field takes the width left by the caption and the reset button, which is added
    // behind it.
    const auto row = dialogParts::captioned(ChartsDialogResourceId::LbName, mNameEdit);
    row->addChild(resetButton);
    return row;
}

void ShapeParametersPage::createTypeRow() {
    std::vector<base::ItemRef> items;
    for (const auto& [textId, type] : rectangleAnchors) {
        // The item carries the translated text for display and the code for lookup, so the
        // selection does not depend on the language.
        items.push_back(std::make_shared<base::Record>(
            base::Record{{"label", ChartsBundle::text(textId)}, {"data", code(type)}}));
    }
    mLineTypeCombo = createEditor<ui::FXComboBox>("lineTypeCombo", stage::change);
    mLineTypeCombo->setItems(std::make_shared<base::ObservableList>(std::move(items)));
    mTypeRow = dialogParts::captioned(ChartsDialogResourceId::LbType, mLineTypeCombo);
}

std::shared_ptr<stage::Component> ShapeParametersPage::createBorderRow() {
    mColorPicker = createEditor<ui::ColorPicker>("colorPicker", stage::valueCommit);
    mStyleCombo = createEditor<LineStyleComboBox>("styleCombo", stage::change);
    mWidthCombo = createEditor<LineWidthComboBox>("widthCombo", stage::change);
    // Equal percentages split what the color picker leaves evenly between the two lists.
    mStyleCombo->setPercentWidth(50);
    mWidthCombo->setPercentWidth(50);
    return dialogParts::row({mColorPicker, mStyleCombo, mWidthCombo});
}

// ---- values

void ShapeParametersPage::assignElement(chart::ChartElement& element, chart::IElementArea& area) {
    mElement = &element;
    mArea = area;
}

void ShapeParametersPage::setSettings(const chart::IChartElementSettings& settings) {
    // Setting a control can send the same event as an edit by the trader. While this flag is up,
    // raiseChange stays silent, which keeps the promise that showing settings raises no event.
    mShowingSettings = true;
    // Null for any other kind of shape. The row is then hidden and also taken out of the layout,
    // so that it leaves no hole in the column.
    const auto* onBars = dynamic_cast<const chart::OHLCRectangleSettings*>(&settings);
    mTypeRow->setVisible(onBars);
    mTypeRow->setIncludeInLayout(onBars);
    for (const auto& item : mLineTypeCombo->items()->items()) {
        if (onBars && item->get("data").toInt() == code(onBars->elementType)) mLineTypeCombo->setSelectedItem(item);
    }
    // The reference cast throws std::bad_cast for settings that are not of a two-vertex shape, so
    // this page fits only elements with such settings.
    const auto& shape = dynamic_cast<const chart::TwoVertexShapeSettings&>(settings);
    mNameEdit->setText(shape.name);
    mColorPicker->setColor(shape.borderColor);
    // A style or width missing from its list leaves the earlier selection in place, and
    // getSettings would then return that one.
    mStyleCombo->setSelectedStyle(shape.borderStyle);
    mWidthCombo->setSelectedWidth(shape.borderWidth);
    mShowInBackgroundCheck->setSelected(shape.showInBackground);
    mBackgroundCheck->setSelected(shape.showBackground);
    mBackgroundColorPicker->setColor(shape.backgroundColor);
    mShowLabelCheck->setSelected(shape.showLabel);
    mShowingSettings = false;
}

void ShapeParametersPage::getSettings(chart::IChartElementSettings& settings) const {
    auto& shape = dynamic_cast<chart::TwoVertexShapeSettings&>(settings);
    shape.name = mNameEdit->text();
    shape.borderColor = mColorPicker->color();
    shape.borderStyle = mStyleCombo->selectedStyle();
    shape.borderWidth = mWidthCombo->selectedWidth();
    shape.showInBackground = mShowInBackgroundCheck->selected();
    shape.showBackground = mBackgroundCheck->selected();
    shape.backgroundColor = mBackgroundColorPicker->color();
    shape.showLabel = mShowLabelCheck->selected();
    auto* onBars = dynamic_cast<chart::OHLCRectangleSettings*>(&settings);
    // The type is written only for rectangles on bars and only if one is selected; otherwise the
    // object keeps the type it came with.
    if (const auto type = mLineTypeCombo->selectedItem(); onBars && type)
        onBars->elementType = chart::ohlcRectangleTypeFromCode(type->get("data").toInt());
}

void ShapeParametersPage::resetName() {
    // Without an area there is no chart whose elements could be asked for a unique name, so the
    // click does nothing.
    if (!mArea.get()) return;
    mNameEdit->setText(mArea.get()->elementChart().elementsManager().generateUniqueName(*mElement, mNamePrefix));
    // Raised here explicitly, so the dialog learns of the new name without relying on an event
    // from a text set in code.
    raiseChange();
}

void ShapeParametersPage::raiseChange() {
    // An empty name is the only thing that makes this page invalid. Clearing the field sends
    // false, and the dialog disables OK, Apply and Set default; typing one character sends true
    // and lets them be enabled again.
    if (!mShowingSettings) dispatch(SettingsChangeEvent(!mNameEdit->text().empty()));
}

}  // namespace mobile
