#include "mobile/feeds/calendar/CalendarFilterDialogController.h"

#include <algorithm>

#include "base/LocalizedText.h"
#include "base/Record.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "mobile/feeds/calendar/CalendarLabelFormatter.h"
#include "mobile/feeds/sources/CalendarFilter.h"
#include "ui/contracts/IFXDialog.h"
#include "ui/lists/CheckedList.h"

namespace mobile {

namespace {

std::shared_ptr<ui::AdvancedListGroup> openFilterGroup(std::string_view titleId) {
    auto group = std::make_shared<ui::AdvancedListGroup>();
    group->label = base::localizedText(titleId);
    group->isExpanded = true;
    return group;
}

}  // namespace

void CalendarFilterDialogController::initialize() {
    DialogControllerBase::initialize();
    using enum indicators::EventImportance;
    const auto filter =
        CalendarFilter::fromString(config::Options::getString(config::OptionId::NewsCalendarFilter));
    mReminders = openFilterGroup("TitleCalendarReminders");
    mReminders->items.push_back(std::make_shared<base::Record>(
        base::Record{{"label", base::localizedText("LbRemindersOnly")}, {"checked", filter.showRemindersOnly}}));
    mImportances = openFilterGroup("LbCalendarImportance");
    for (const auto importance : {High, Medium, Low}) {
        mImportances->items.push_back(std::make_shared<base::Record>(
            base::Record{{"label", CalendarLabelFormatter::importanceText(importance)},
                         {"importance", intValue(importance)},
                         {"checked", std::ranges::count(filter.disabledImportance, importance) == 0}}));
    }
    mSymbols = openFilterGroup("LbCalendarCurrencies");
    for (const auto* symbol : {"EUR", "USD", "JPY", "GBP", "CHF", "AUD", "CAD", "NZD", "CNY"}) {
        mSymbols->items.push_back(std::make_shared<base::Record>(
            base::Record{{"label", symbol},
                         {"symbol", symbol},
                         {"checked", std::ranges::count(filter.disabledSymbols, symbol) == 0}}));
    }
    dynamic_cast<ui::CheckedList&>(*dialog()->view()->asComponent()->member("list"))
        .setGroups({mReminders, mImportances, mSymbols});
}

void CalendarFilterDialogController::finalize() {
    if (mImportances) {
        CalendarFilter filter;
        filter.showRemindersOnly = mReminders->items.front()->get("checked").toBoolean();
        for (const auto& row : mImportances->items) {
            if (!row->get("checked").toBoolean())
                filter.disabledImportance.push_back(
                    *indicators::eventImportanceFromCode(row->get("importance").toInt()));
        }
        for (const auto& row : mSymbols->items)
            if (!row->get("checked").toBoolean()) filter.disabledSymbols.push_back(row->get("symbol").toText());
        config::Options::setValue(config::OptionId::NewsCalendarFilter, filter.toString());
    }
    DialogControllerBase::finalize();
}

}  // namespace mobile
