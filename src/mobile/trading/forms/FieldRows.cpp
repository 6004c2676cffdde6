/*
 * Builds trading forms from rows of cells and creates the usual controls with their ids, captions
 * and style names. The cell functions only make controls; nothing is in the form until a cell goes
 * through addRow, where addWhole, addTrailingRow and addLiveRate end too. A row gives its cells
 * equally wide columns with a head of one common height, so that the fields beneath line up. Field
 * controllers find the controls by id later, so an id changed here must change there as well. The
 * gaps and heights are given for density 320 and go through scaled; the text inset is used as it
 * is.
 */
#include "mobile/trading/forms/FieldRows.h"

#include <algorithm>
#include <cmath>

#include "base/LocalizedText.h"
#include "config/ApplicationConfig.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "config/texts/ViewResourceId.h"
#include "stage/controls/CheckBox.h"
#include "stage/layouts/HorizontalLayout.h"
#include "stage/layouts/VerticalLayout.h"
#include "ui/controls/FXLabel.h"
#include "ui/controls/ToggleRadioGroup.h"
#include "ui/controls/numbers/FXAmountInput.h"
#include "ui/controls/numbers/FXNumberEditBox.h"
#include "ui/controls/pickers/DatePicker.h"
#include "ui/controls/pickers/FXComboBox.h"
#include "ui/controls/views/DialogPaddings.h"
#include "ui/format/AmountMode.h"

namespace mobile {

using config::ViewResourceId;

namespace {

// A check box is higher than what it shows: its touch area reaches into the gaps around it.
constexpr double rowGap = 24, phoneColumnGap = 30, tabletColumnGap = 60, pagePadding = 20, phoneCaptionHeight = 30,
                 tabletCaptionHeight = 40, checkHeight = 54, checkReach = 12, textInset = 2;

// A null head gives false too, because the cast of a null pointer is null.
bool isCheck(const FieldRows::Cell& cell) { return dynamic_cast<stage::CheckBox*>(cell.head.get()) != nullptr; }
bool hasField(const FieldRows::Cell& cell) { return cell.field != nullptr; }

}  // namespace

// The scale is fixed at construction: density 320 gives 1, density 160 gives 0.5, and then the row
// gap of 24 becomes 12.
FieldRows::FieldRows() : mScale(config::ApplicationConfig::stylesDPI() / 320.0) {
    auto rows = std::make_shared<stage::VerticalLayout>();
    rows->setGap(0);
    // On the tablet the negative top padding takes back 24 - 12 = 12 pixels at density 320. A
    // first row with checks and fields, whose own top padding is 12, then starts at 0, and one
    // without checks at 12.
    if (config::ApplicationConfig::usePhoneLayout())
        rows->setPadding({scaled(pagePadding), 0, scaled(pagePadding), ui::DialogPaddings::inst().actionHeight});
    else  // the dialog's frame has the margins, also above the first row
        rows->setPadding({0, -scaled(rowGap - checkReach), 0, 0});
    rows->setHorizontalAlign(stage::Align::stretch);
    setLayout(std::move(rows));
    setPercentWidth(100);
}

// Rounds down to whole pixels: at density 240 the scale is 0.75, and 30 becomes 22. A negative
// size would be rounded away from zero, which is why callers negate the result and not the
// argument.
double FieldRows::scaled(double pixels) const { return std::floor(pixels * mScale); }

FieldRows::Part FieldRows::addWhole(const Part& part) { return addRow({{.field = part}}); }

// Decides on the measures for the whole row first and builds the columns afterwards, since one
// check box or one hint in a cell changes the layout of its neighbours. The parts of the cells are
// shared, not copied, so a part must not be used in two rows.
FieldRows::Part FieldRows::addRow(const std::vector<Cell>& cells) {
    const bool checks = std::ranges::any_of(cells, isCheck), fields = std::ranges::any_of(cells, hasField);
    const bool heads = std::ranges::any_of(cells, [](auto& cell) { return cell.head || cell.hint; });
    const double captionHeight =
        config::ApplicationConfig::usePhoneLayout() ? phoneCaptionHeight : tabletCaptionHeight;
    // One height for the heads of the row: at density 320 it is 54 if a cell has a check box, else
    // 30 on the phone or 40 on the tablet, and 0 if no cell has a head or a hint.
    const double headHeight = !heads ? 0 : scaled(checks ? checkHeight : captionHeight);

    auto row = stage::make<stage::Group>();
    auto beside = std::make_shared<stage::HorizontalLayout>();
    beside->setGap(scaled(config::ApplicationConfig::usePhoneLayout() ? phoneColumnGap : tabletColumnGap));
    // A check box reaches 12 pixels into the gap above it, so the padding shrinks from 24 to 12
    // and the visible gap stays the same. Rows of check boxes without fields keep 24 and get a
    // fixed height instead.
    beside->setPadding({0, scaled(checks && fields ? rowGap - checkReach : rowGap), 0, 0});
    row->setLayout(std::move(beside));
    // At density 320 this is 24 + 54 - 12 = 66, while padding and head need 78. The missing 12 are
    // the lower touch area, which reaches into the gap of the next row.
    if (checks && !fields) row->setHeight(scaled(rowGap + checkHeight - checkReach));
    for (const auto& cell : cells) {
        auto column = stage::make<stage::Group>();
        auto beneath = std::make_shared<stage::VerticalLayout>();
        beneath->setGap(0);
        beneath->setHorizontalAlign(stage::Align::stretch);
        column->setLayout(std::move(beneath));
        column->setPercentWidth(100);
        // A cell without caption and hint gets an empty head as well; otherwise its field would
        // move up beside the caption of its neighbour.
        if (heads) column->addChild(makeHead(cell, headHeight));
        if (cell.field) column->addChild(cell.field);
        row->addChild(column);
    }
    addChild(row);
    return row;
}

FieldRows::Part FieldRows::makeHead(const Cell& cell, double height) const {
    auto head = stage::make<stage::Group>();
    auto beside = std::make_shared<stage::HorizontalLayout>();
    beside->setGap(scaled(8));
    beside->setVerticalAlign(isCheck(cell) ? stage::Align::center : stage::Align::start);
    // Labels have an inset; remove it so that their texts line up with the field.
    // Below density 320 also the one above it: otherwise the ring around an edited field touches the text.
    const bool isTight = !isCheck(cell) && config::ApplicationConfig::stylesDPI() < 320;
    beside->setPadding({isCheck(cell) ? 0.0 : -textInset, isTight ? -textInset : 0, -textInset, 0});
    head->setLayout(std::move(beside));
    head->setHeight(height);
    if (cell.head) head->addChild(cell.head);
    if (cell.hint) {
        // The hint takes the width that the caption or check box leaves.
        cell.hint->setPercentWidth(100);
        head->addChild(cell.hint);
    }
    return head;
}

// ---- the usual controls

FieldRows::Part FieldRows::caption(std::string_view textId) {
    auto label = stage::make<stage::Label>(base::localizedText(textId));
    label->setStyleName("orderCaption");
    return label;
}

FieldRows::Part FieldRows::hint(std::string_view id) {
    auto label = control<ui::FXLabel>(id);
    label->setStyleName("orderHint");
    return label;
}

// Has to agree with OrderFieldFactory::addFigures, which reads the same option: for PointTrade no
// "currencyPerPointLabel" is created here, and no controller for it there. A code that stands for
// no mode gets the usual two hints.
FieldRows::CostHints FieldRows::costHints() {
    const auto mode = ui::amountModeFromCode(config::Options::getInt(config::OptionId::AmountMode));
    if (mode == ui::AmountMode::PointTrade) return {nullptr, hint("usedMarginLabel")};
    return {hint("usedMarginLabel"), hint("currencyPerPointLabel")};
}

FieldRows::Part FieldRows::combo(std::string_view id, std::string_view captionId) {
    auto box = control<ui::FXComboBox>(id);
    box->setCaption(base::localizedText(captionId));
    return box;
}

FieldRows::Part FieldRows::sideToggle(std::string_view id) {
    auto side = control<ui::ToggleRadioGroup>(id);
    side->setLeftLabel(base::localizedText(ViewResourceId::LbSell));
    side->setRightLabel(base::localizedText(ViewResourceId::LbBuy));
    return side;
}

// The caption is created without a text but with an id, because its text comes from the controller
// that OrderFieldFactory::addAmountLabel puts on "amountLabel".
FieldRows::Cell FieldRows::amountCell(Part hint) {
    auto unit = control<ui::FXLabel>("amountLabel");
    unit->setStyleName("orderCaption");
    return {unit, std::move(hint), control<ui::FXAmountInput>("amountCombo")};
}

FieldRows::Cell FieldRows::rateCell(Part hint, std::string_view captionId) {
    return {caption(captionId), std::move(hint), control<ui::FXNumberEditBox>("rateEdit")};
}

FieldRows::Cell FieldRows::orderTypeCell() {
    return {caption(ViewResourceId::LbOrderType), nullptr, combo("orderTypeCombo", ViewResourceId::LbOrderType)};
}

// OrderFieldFactory::addOrderType looks up this field together with "orderTypeCombo", so a dialog
// with that controller needs both cells.
FieldRows::Cell FieldRows::marketRangeCell() {
    return {caption("LbMarketRangePips"), nullptr, control<ui::FXNumberEditBox>("atMarketEdit")};
}

FieldRows::Cell FieldRows::timeInForceCell() {
    return {caption(ViewResourceId::LbTimeInForce), nullptr,
            combo("timeInForceCombo", ViewResourceId::LbTimeInForce)};
}

// The label serves twice: it is the hint of the cell, and the picker gets it to display the time.
FieldRows::Cell FieldRows::expirationCell() {
    auto time = control<ui::FXLabel>("expirationTimeLabel");
    time->setStyleName("orderHint");
    auto picker = control<ui::DatePicker>("expirationDatePicker");
    picker->setTimeDisplay(time);
    picker->setCaption(base::localizedText(ViewResourceId::LbExpiration));
    return {caption(ViewResourceId::LbExpiration), time, picker};
}

// The second cell has no caption of its own; the caption of the first makes addRow give it an
// empty head, so both fields stand at one height.
FieldRows::Part FieldRows::addTrailingRow(std::string_view captionId, std::string_view listId) {
    return addRow({{caption(captionId), nullptr, combo("trailingStopCombo", listId)},
                   {nullptr, nullptr, control<ui::FXNumberEditBox>("trailingStopStepEdit")}});
}

// On the phone no "liveRateLabel" exists after this call, and OrderFieldFactory::addLiveRate then
// creates no controller.
void FieldRows::addLiveRate() {
    if (config::ApplicationConfig::usePhoneLayout()) return;
    auto rate = control<ui::FXLabel>("liveRateLabel");
    rate->setStyleName("orderLiveRate");
    rate->setPercentWidth(100);
    auto beside = std::make_shared<stage::HorizontalLayout>();
    beside->setVerticalAlign(stage::Align::center);
    beside->setPadding({-textInset, 0, -textInset, 0});
    auto line = stage::make<stage::Group>();
    line->setLayout(std::move(beside));
    line->addChild(caption(ViewResourceId::LbRate));
    line->addChild(std::move(rate));
    // The line is passed as a field, not as a head, so the row reserves no caption height above
    // it.
    addWhole(line);
}

}  // namespace mobile
