/*
 * Turns a property sheet into filled fields and carries the changed values back into settings.
 * `bind` shows each value in its control and gets a reader for it, which `addWriter` pairs with
 * the setting. `initialize` starts the controllers and notes what every reader gives at first;
 * `writeTo` then writes only the values that differ from that. The calls must come in this order.
 */
#include "mobile/chart/properties/PropertyEditors.h"

#include <cmath>
#include <limits>

#include "base/Record.h"
#include "chart/elements/settings/ShapeSettings.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/chart/properties/PropertyForm.h"
#include "mobile/chart/selectors/ChartDateSelectionController.h"
#include "mobile/chart/selectors/LevelListController.h"
#include "mobile/chart/selectors/LineComboBoxController.h"
#include "mobile/chart/selectors/LineSampleComboBox.h"
#include "ui/contracts/FXControllerEvent.h"
#include "ui/contracts/IFXButton.h"
#include "ui/controls/FXCheckBox.h"
#include "ui/controls/numbers/FXNumberEditBox.h"
#include "ui/controls/pickers/FXColorPicker.h"
#include "ui/fields/rates/RateEditController.h"
#include "ui/lists/CheckedList.h"

namespace mobile {

namespace {

// The stored value and its caption; the combo box lists them in this order.
constexpr std::pair<std::string_view, std::string_view> DirectionList[] = {
    {chart::ArrowSettings::UP, config::ViewResourceId::LbDirectionUp},
    {chart::ArrowSettings::DOWN, config::ViewResourceId::LbDirectionDown},
    {chart::ArrowSettings::LEFT, config::ViewResourceId::LbDirectionLeft},
    {chart::ArrowSettings::RIGHT, config::ViewResourceId::LbDirectionRight},
};

}  // namespace

// Compares with what the field gave at first, not with the setting, because a control may give
// back a slightly different value than it was given. An untouched field thus leaves its setting
// alone. Both functions share the slot through the pointer. Until `initialize` fills it, it is
// empty and unequal to any value, so every field would count as changed.
template <class T>
void PropertyEditors::addWriter(editor::Setting<T> setting, Reader<T> read) {
    const auto shownAtFirst = std::make_shared<std::optional<T>>();
    mStarts.push_back([shownAtFirst, read] { *shownAtFirst = read(); });
    mWriters.push_back([setting, shownAtFirst, read](auto& settings) {
        if (auto value = read(); value != *shownAtFirst) setting(settings) = std::move(value);
    });
}

// Controllers must be made through here, or `initialize` and `finalize` would not reach them.
template <class Controller, class... Arguments>
std::shared_ptr<Controller> PropertyEditors::addController(Arguments&&... arguments) {
    auto controller = std::make_shared<Controller>(std::forward<Arguments>(arguments)...);
    mControllers.push_back(controller);
    return controller;
}

void PropertyEditors::bind(const PropertyForm& form, const PropertySheet& sheet, chart::ElementSettings& edited) {
    // The editor's type picks both the control class, through `Editor::Control`, and the overload
    // of `show`. A new kind of field needs both. Its `setting` is used for reading here and for
    // assigning in `addWriter`, so it has to return a reference.
    const auto bindField = [&]<class Editor>(std::string_view id, Editor kind) {
        addWriter(kind.setting, show(kind, form.control<typename Editor::Control>(id), kind.setting(edited)));
    };
    for (const auto& tab : sheet.tabs) {
        for (const auto& section : tab.sections) {
            for (const auto& field : section.fields)
                std::visit([&](auto kind) { bindField(field.id, kind); }, field.editor);
        }
    }
    // The levels belong to the sheet and not to a section. They are one value: a change to a
    // single level writes the whole list.
    if (sheet.levels) addWriter(sheet.levels->setting, showLevels(form, sheet.levels->setting(edited)));
}

void PropertyEditors::initialize() {
    BaseController::initialize();
    for (const auto& controller : mControllers) controller->initialize();
    // Comes after the controllers, whose start may still alter what they report; noted earlier, an
    // untouched field could look changed.
    for (const auto& start : mStarts) start();
}

void PropertyEditors::finalize() {
    // Ended first, so that no change is passed on while the controllers shut down.
    mLevelsChange.end();
    for (const auto& controller : mControllers) controller->finalize();
    BaseController::finalize();
}

// A sheet without levels can be confirmed at any time; one with levels needs at least one ticked.
bool PropertyEditors::canConfirm() const { return !mLevelsController || mLevelsController->hasChecked(); }

// The first values stay as they are, so each call writes the differences from the first display,
// not from the previous call.
void PropertyEditors::writeTo(chart::ElementSettings& settings) const {
    for (const auto& write : mWriters) write(settings);
}

// ---- the kinds of field

auto PropertyEditors::show(editor::Style, std::shared_ptr<ui::FXComboBox> combo, indicators::LineStyle style)
    -> Reader<indicators::LineStyle> {
    const auto controller = addController<StyleComboBoxController>(std::move(combo));
    controller->setStyle(style);
    return [controller] { return controller->style(); };
}

auto PropertyEditors::show(editor::Width, std::shared_ptr<ui::FXComboBox> combo, double width) -> Reader<double> {
    const auto controller = addController<WidthComboBoxController>(std::move(combo));
    controller->setWidth(width);
    return [controller] { return controller->width(); };
}

auto PropertyEditors::show(editor::Colour, std::shared_ptr<ui::FXColorPicker> picker, base::Colour colour)
    -> Reader<base::Colour> {
    // The picker needs no controller; the reader holds the control itself, and so keeps it alive.
    picker->setColor(colour);
    return [picker] { return picker->color(); };
}

auto PropertyEditors::show(editor::Check, std::shared_ptr<ui::FXCheckBox> check, bool checked) -> Reader<bool> {
    check->setChecked(checked);
    return [check] { return check->checked(); };
}

auto PropertyEditors::show(editor::Date, std::shared_ptr<ui::FXComboBox> combo, base::CivilTime date)
    -> Reader<base::CivilTime> {
    const auto controller =
        addController<ChartDateSelectionController>(std::move(combo), mDates.history, mDates.formatter);
    controller->setDate(date);
    return [controller] { return *controller->date(); };
}

auto PropertyEditors::show(editor::Rate, std::shared_ptr<ui::FXNumberEditBox> edit, double rate) -> Reader<double> {
    const auto controller = addController<ui::RateEditController>(edit, mRates.formatter);
    controller->setPrecision(mRates.precision);
    controller->setStep(mRates.step);
    // Set before the rate, so that a negative rate does not meet a higher minimum.
    edit->setMinimum(std::numeric_limits<double>::lowest());  // oscillators have negative values
    controller->setRate(rate);
    // The field rounds. While it still shows the rate that it was given, that rate keeps all its digits.
    return [controller, rate, rounding = 0.5001 * std::pow(10, -mRates.precision)] {
        // With a precision of 2, `rounding` is 0.005001. A rate of 1.23456 shown as 1.23 is off by
        // 0.00456 and comes back as 1.23456; if 1.24 is entered, the distance is 0.00544 and 1.24
        // is returned. The little above one half leaves room for floating-point error when a rate
        // lies midway between two steps.
        return std::abs(controller->rate() - rate) <= rounding ? rate : controller->rate();
    };
}

auto PropertyEditors::show(editor::Direction, std::shared_ptr<ui::FXComboBox> combo, std::string_view direction)
    -> Reader<std::string> {
    const auto items = std::make_shared<base::ObservableList>();
    combo->setItems(items);
    for (const auto& [value, captionId] : DirectionList) {
        const auto item =
            std::make_shared<base::Record>(base::Record{{"label", getLocalizedString(captionId)}, {"data", value}});
        items->add(item);
        // Selected only after it was added, so that the combo box already has it among its items.
        if (value == direction) combo->setSelectedItem(item);
    }
    return [combo] {
        const auto item = combo->selectedItem();
        // Without a selection the first reading is RIGHT as well, so an untouched field still
        // counts as unchanged, and a direction that is not in `DirectionList` stays in the
        // settings.
        return item ? item->get("data").toText() : std::string(chart::ArrowSettings::RIGHT);
    };
}

auto PropertyEditors::showLevels(const PropertyForm& form, chart::ElementLevels levels)
    -> Reader<chart::ElementLevels> {
    using editor::Levels;
    // Holds `form` by reference, so it must not be kept beyond this call.
    const auto button = [&form](std::string_view id) { return form.control<ui::IFXButton>(id); };
    mLevelsController = addController<LevelListController>(
        form.control<ui::CheckedList>(Levels::list),
        LevelListController::Buttons{button(Levels::selectAll), button(Levels::clearAll), button(Levels::add),
                                     button(Levels::edit), button(Levels::remove)});
    mLevelsController->setDefaultLevels(std::move(levels));
    // Ticking can change the answer of `canConfirm`, so the list's changes are passed on to this
    // controller's own listeners.
    mLevelsChange =
        mLevelsController->subscribe(ui::FXChangeEvent::CHANGE, [this](base::Event&) { dispatchChange(false); });
    return [controller = mLevelsController] { return controller->buildLevels(); };
}

}  // namespace mobile
