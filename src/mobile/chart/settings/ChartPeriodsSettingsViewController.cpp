/*
 * Lists the chart periods with check marks and keeps the ticked ones in the options. `initialize`
 * builds the rows from the stored comma-separated ids and listens for taps; a tap runs `toggle`,
 * which applies the limits, changes the row and saves. The "isChecked" fields of the rows are the
 * only record of the choice: both the count and the stored text are worked out from them.
 */
#include "mobile/chart/settings/ChartPeriodsSettingsViewController.h"

#include <algorithm>

#include "base/LocalizedText.h"
#include "base/NumberText.h"
#include "base/Record.h"
#include "base/StringUtils.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/chart/screen/ChartPeriods.h"
#include "mobile/shell/MobileAlertFactory.h"
#include "mobile/shell/OptionsController.h"
#include "stage/controls/List.h"
#include "ui/contracts/FXControllerEvent.h"

namespace mobile {
namespace {

bool isPeriodChosen(const base::ItemRef& period) { return period->get("isChecked").toBoolean(); }

}  // namespace

void ChartPeriodsSettingsViewController::initialize() {
    TitledChildViewController::initialize();
    const auto stored = config::Options::getString(config::OptionId::ChartPeriods);
    const auto chosen = base::StringUtils::split(stored, ',');
    mPeriods = std::make_shared<base::ObservableList>();
    // Rows come from the known periods, not from the stored text, so a stored id that matches no
    // period gets no row and is gone after the next save.
    for (const auto& period : chartPeriods) {
        mPeriods->add(std::make_shared<base::Record>(
            base::Record{{"label", base::localizedText(period.nameTextId)},
                         {"periodId", std::string(period.barSize)},
                         {"isChecked", std::ranges::count(chosen, period.barSize) > 0}}));
    }
    auto& list = *get<stage::List>("listPeriods");
    list.setDataProvider(mPeriods);
    mTap = list.subscribe(ui::FXGridEvent::CLICK, [this](ui::FXGridEvent& tap) {
        if (tap.item) toggle(tap.item);
    });
}

void ChartPeriodsSettingsViewController::finalize() {
    mTap.end();
    TitledChildViewController::finalize();
}

void ChartPeriodsSettingsViewController::toggle(const base::ItemRef& period) {
    const auto most = static_cast<int>(maxChartPeriods());
    const auto count = std::ranges::count_if(mPeriods->items(), isPeriodChosen);
    const bool choose = !isPeriodChosen(period);
    // The count is taken before the change, hence `>=`: with a limit of 5 and 5 ticked, a sixth is
    // refused and its row stays as it was.
    if (choose && count >= most) {
        return MobileAlertFactory().error(
            base::localizedText(config::ViewResourceId::MsgTooManyPeriods, {base::toText(most)}));
    }
    // At the minimum a tap on a ticked row is ignored without a message.
    if (!choose && count <= MIN_PERIODS) return;
    period->set("isChecked", choose);
    mPeriods->update({period});
    save();
}

void ChartPeriodsSettingsViewController::save() const {
    std::string ids;
    // The ids are written in the order of the rows, whatever the order of the taps.
    for (const auto& period : mPeriods->items()) {
        if (isPeriodChosen(period)) ids += (ids.empty() ? "" : ",") + period->get("periodId").toText();
    }
    config::Options::setValue(config::OptionId::ChartPeriods, ids);
    options().save();
}

}  // namespace mobile
