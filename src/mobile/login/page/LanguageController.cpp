#include "mobile/login/page/LanguageController.h"

#include "base/CrashReport.h"
#include "base/Loop.h"
#include "base/Map.h"
#include "base/ObservableList.h"
#include "base/Record.h"
#include "base/ResourceManager.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "mobile/shell/Analytics.h"
#include "mobile/shell/MobileApplicationBase.h"
#include "mobile/shell/OptionsController.h"
#include "mobile/shell/TradingApplication.h"
#include "stage/Events.h"
#include "ui/contracts/IFXComboBox.h"

namespace mobile {

using config::OptionId;
using config::Options;

void LanguageController::initialize() {
    BaseController::initialize();
    fillList();
    mChoice = mList->events().subscribe(stage::change, [this](base::Event&) {
        // Not under the list that is still closing.
        mUpdate = ports().loop.after(std::chrono::milliseconds(0), [this] { updateLanguage(); });
    });
}

void LanguageController::finalize() {
    mChoice.end();
    mUpdate.end();
    BaseController::finalize();
}

void LanguageController::fillList() {
    const auto languages = Options::getMap(OptionId::Languages);
    const auto& spoken = resourceManager().localeChain().front();
    auto items = std::make_shared<base::ObservableList>();
    base::ItemRef selected;
    for (const auto& id : languages ? languages->keys() : std::vector<std::string>()) {
        const auto language = languages->getValue(id).object<base::Item>();
        const auto locale = language ? language->get("localeId").toText() : "";
        if (!resourceManager().hasTexts(locale)) continue;
        const auto name = resourceManager().getString("languages", "Language_" + locale).value_or(locale);
        const auto item =
            std::make_shared<base::Record>(base::Record{{"id", id}, {"locale", locale}, {"label", name}});
        items->add(item);
        if (locale == spoken) selected = item;
    }
    mList->setItems(items);
    mList->setSelectedItem(selected);
}

void LanguageController::updateLanguage() {
    const auto language = mList->selectedItem();
    if (!language) return;
    const auto locale = language->get("locale").toText();
    Analytics::instance().logEvent(TrackedEvent::ChangeLanguage, {{TrackedParameter::Locale, locale}});
    base::CrashReport::log("Change locale to " + locale);
    resourceManager().setLocaleChain({locale, std::string(base::ResourceManager::fallbackLocale)});
    application().view().setStyle("locale", locale);
    Options::setValue(OptionId::DefaultLanguage, language->get("id"));
    options().save();
    application().reloadLocale();
}

}  // namespace mobile
