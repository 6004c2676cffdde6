// Binds the controls of a PropertyForm to the settings of a drawing. The edited settings are only read.
//
// It dispatches FXChangeEvent::CHANGE whenever `canConfirm` may have changed.
#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "mobile/chart/properties/PropertySheet.h"
#include "mobile/chart/selectors/ChartPeriodComboItem.h"
#include "ui/contracts/BaseController.h"

namespace prices {
class IHistory;
}
namespace ui {
class RateFormatter;
}

namespace mobile {

class LevelListController;
class PropertyForm;

class PropertyEditors final : public ui::BaseController {
public:
    struct Dates {
        std::shared_ptr<const prices::IHistory> history;
        ChartPeriodComboItem::Formatter formatter;
    };
    struct Rates {
        int precision = 0;
        double step = 1;
        std::shared_ptr<ui::RateFormatter> formatter;  // null for plain numbers
    };

    PropertyEditors(Dates dates, Rates rates) : mDates(std::move(dates)), mRates(std::move(rates)) {}

    void bind(const PropertyForm& form, const PropertySheet& sheet, chart::ElementSettings& edited);
    void initialize() override;  // after `bind`: fills the lists
    void finalize() override;

    bool canConfirm() const;  // a Fibonacci tool needs a level that is drawn
    // Writes what the trader has changed. A field can only show an approximation of the others, such as the bar of
    // a date.
    void writeTo(chart::ElementSettings& settings) const;

private:
    template <class T>
    using Reader = std::function<T()>;

    // Each shows a value in a control and returns the function that reads it back.
    Reader<indicators::LineStyle> show(editor::Style, std::shared_ptr<ui::FXComboBox> combo,
                                       indicators::LineStyle style);
    Reader<double> show(editor::Width, std::shared_ptr<ui::FXComboBox> combo, double width);
    Reader<base::Colour> show(editor::Colour, std::shared_ptr<ui::FXColorPicker> picker, base::Colour colour);
    Reader<bool> show(editor::Check, std::shared_ptr<ui::FXCheckBox> check, bool checked);
    Reader<base::CivilTime> show(editor::Date, std::shared_ptr<ui::FXComboBox> combo, base::CivilTime date);
    Reader<double> show(editor::Rate, std::shared_ptr<ui::FXNumberEditBox> edit, double rate);
    Reader<std::string> show(editor::Direction, std::shared_ptr<ui::FXComboBox> combo, std::string_view direction);
    Reader<chart::ElementLevels> showLevels(const PropertyForm& form, chart::ElementLevels levels);

    template <class T>
    void addWriter(editor::Setting<T> setting, Reader<T> read);
    template <class Controller, class... Arguments>
    std::shared_ptr<Controller> addController(Arguments&&... arguments);

    const Dates mDates;
    const Rates mRates;
    std::vector<std::shared_ptr<ui::IFXController>> mControllers;
    std::vector<std::function<void()>> mStarts;  // they remember what the fields show at first
    std::vector<std::function<void(chart::ElementSettings&)>> mWriters;
    std::shared_ptr<LevelListController> mLevelsController;
    base::Subscription mLevelsChange;
};

}  // namespace mobile
