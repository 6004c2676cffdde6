/*
 * Makes one record per account section, ticked where the saved labels contain it, and lists those
 * that suit the connection. A tap flips the tick in the record, refreshes the row and writes the
 * option. mSections and mShown share the same records, so a tick changed through the list is what
 * save() reads.
 */
#include "mobile/settings/AccountBarSettingsViewController.h"

#include <algorithm>

#include "base/LocalizedText.h"
#include "base/Record.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "mobile/shell/AccountDetails.h"
#include "mobile/shell/OptionsController.h"
#include "mobile/shell/TradingApplication.h"
#include "stage/controls/List.h"
#include "ui/contracts/FXControllerEvent.h"

namespace mobile {
namespace {

bool isSectionChecked(const base::ItemRef& section) { return section->get("isChecked").toBoolean(); }

}  // namespace

void AccountBarSettingsViewController::initialize() {
    TitledChildViewController::initialize();
    const auto chosen = options().getAccountLabels();
    // Without this, a second initialize() would append each section again and save() would write
    // its label twice.
    mSections.clear();
    mShown = std::make_shared<base::ObservableList>();
    for (const auto& section : accountSections) {
        mSections.push_back(std::make_shared<base::Record>(
            base::Record{{"label", base::localizedText(section.captionId)},
                         {"labelId", section.label},
                         {"isChecked", std::ranges::count(chosen, section.label) > 0}}));
        // The record is in mSections either way, because save() rebuilds the whole option from
        // there; a section left out would lose its tick.
        if (!section.maintenance || application().hasMaintenanceMargin()) mShown->add(mSections.back());
    }
    auto& list = *get<stage::List>("listSections");
    list.setDataProvider(mShown);
    mTap = list.subscribe(ui::FXGridEvent::CLICK, [this](ui::FXGridEvent& tap) { toggle(tap.item); });
}

void AccountBarSettingsViewController::finalize() {
    mTap.end();
    save();
    TitledChildViewController::finalize();
}

void AccountBarSettingsViewController::toggle(const base::ItemRef& section) {
    const bool checked = isSectionChecked(section);
    // Counts the shown rows only: a ticked section that is not listed must not let the trader
    // untick the last visible one.
    if (checked && std::ranges::count_if(mShown->items(), isSectionChecked) == 1) return;
    section->set("isChecked", !checked);
    mShown->update({section});
    save();
}

void AccountBarSettingsViewController::save() const {
    std::string ids;
    for (const auto& section : mSections) {
        // Joins in the order of mSections: ticks on the labels A and C give "A,C", with no comma
        // in front.
        if (isSectionChecked(section)) ids += (ids.empty() ? "" : ",") + section->get("labelId").toText();
    }
    config::Options::setValue(config::OptionId::AccountLabels, ids);
    options().save();
}

}  // namespace mobile
