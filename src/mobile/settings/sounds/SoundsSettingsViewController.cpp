/*
 * Fills the sounds page from two options and writes the trader's changes back to them. The master
 * switch maps to SoundsEnabled, while the check marks together form the list in DisabledSounds.
 * The controller never calls the sound player, which listens for changes of both options by
 * itself.
 */
#include "mobile/settings/sounds/SoundsSettingsViewController.h"

#include "base/LocalizedText.h"
#include "base/Record.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/settings/sounds/ModelEventSoundPlayer.h"
#include "mobile/settings/sounds/SoundsSettingsView.h"
#include "mobile/shell/OptionsController.h"
#include "ui/contracts/FXControllerEvent.h"

namespace mobile {
namespace {

// The rows of the page, in this order. The stored list is rebuilt from these rows at each tap, so
// a kind without a row here would lose its silenced state.
constexpr std::pair<std::string_view, std::string_view> soundLabels[] = {
    {ModelEventKind::CloseOrder, config::ViewResourceId::LbSoundCloseOrder},
    {ModelEventKind::EntryOrderActivated, config::ViewResourceId::LbSoundEntryOrder},
    {ModelEventKind::MarginCall, config::ViewResourceId::LbSoundMarginCall},
    {ModelEventKind::MarketOrder, config::ViewResourceId::LbSoundMarketOrder},
    {ModelEventKind::PopupMessage, config::ViewResourceId::LbSoundPopup},
    {ModelEventKind::PositionClosed, config::ViewResourceId::LbSoundPositionClosed},
    {ModelEventKind::PositionOpened, config::ViewResourceId::LbSoundPositionOpened},
    {ModelEventKind::StopLimitActivated, config::ViewResourceId::LbSoundStopLimitOrder},
};

}  // namespace

SoundsSettingsView& SoundsSettingsViewController::page() const {
    return dynamic_cast<SoundsSettingsView&>(*view());
}

void SoundsSettingsViewController::initialize() {
    TitledChildViewController::initialize();
    auto sounds = std::make_shared<base::ObservableList>();
    for (const auto& [kind, labelId] : soundLabels) {
        // The option names the silenced kinds, so the check mark is the opposite of it. "soundId"
        // carries the kind back to toggle().
        sounds->add(std::make_shared<base::Record>(base::Record{
            {"label", base::localizedText(labelId)}, {"soundId", kind}, {"isChecked", !isSoundSilenced(kind)}}));
    }
    const bool enabled = config::Options::getInt(config::OptionId::SoundsEnabled) != 0;
    // The controls get their state before the handlers are subscribed, so filling the page does
    // not write the options.
    page().enabledSwitch->setSelected(enabled);
    page().listSounds->setEnabled(enabled);
    page().listSounds->setDataProvider(std::move(sounds));
    mControls += page().enabledSwitch->subscribe(stage::change, [this](base::Event&) { onSwitch(); });
    mControls +=
        page().listSounds->subscribe(ui::FXGridEvent::CLICK, [this](ui::FXGridEvent& tap) { toggle(tap.item); });
}

// The handlers use the view through page(), so they are removed before the base class finalizes.
void SoundsSettingsViewController::finalize() {
    mControls.clear();
    TitledChildViewController::finalize();
}

void SoundsSettingsViewController::onSwitch() {
    const bool enabled = page().enabledSwitch->selected();
    // The check marks keep their state while the list is disabled, so switching sounds on again
    // brings back the same selection.
    page().listSounds->setEnabled(enabled);
    config::Options::setValue(config::OptionId::SoundsEnabled, enabled ? 1 : 0);
}

void SoundsSettingsViewController::toggle(const base::ItemRef& sound) {
    auto& sounds = *page().listSounds->dataProvider();
    sound->set("isChecked", !sound->get("isChecked").toBoolean());
    // Tells the list that this item has changed, so that its row can show the new mark.
    sounds.update({sound});
    // Collects the unchecked rows in the format that isSoundSilenced() splits: if only the rows A
    // and C are unchecked, the text is "A,C".
    std::string silenced;
    for (const auto& each : sounds.items()) {
        if (!each->get("isChecked").toBoolean())
            silenced += (silenced.empty() ? "" : ",") + each->get("soundId").toText();
    }
    config::Options::setValue(config::OptionId::DisabledSounds, silenced);
    options().save();
}

}  // namespace mobile
