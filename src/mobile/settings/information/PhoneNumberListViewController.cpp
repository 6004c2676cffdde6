/*
 * Lists the support desks that have a number in this edition, with those for the trader's locales
 * on top, and dials the one that is tapped. The desks come from a fixed table, their numbers from
 * the edition's configuration. If the telephone link cannot be opened, a message shows the number
 * instead.
 */
#include "mobile/settings/information/PhoneNumberListViewController.h"

#include <algorithm>
#include <array>

#include "base/LocalizedText.h"
#include "base/Record.h"
#include "base/ResourceManager.h"
#include "base/ports/Links.h"
#include "config/AppStaticConfig.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/shell/MobileAlertFactory.h"
#include "mobile/shell/TradingApplication.h"
#include "stage/controls/List.h"

namespace mobile {
namespace {

struct SupportDesk {
    // numberKey is the key of the number in the edition's configuration, not the number itself.
    std::string_view nameId, numberKey;
    std::array<std::string_view, 2> locales = {};  // for which it comes first
};

// "en_US" is in every locale chain as the fallback, so it moves no desk.
constexpr SupportDesk supportDesks[] = {
    {config::ViewResourceId::LbCallUSA, "supportPhone.us"},
    {config::ViewResourceId::LbCallUK, "supportPhone.uk", {"en_GB"}},
    {config::ViewResourceId::LbCallHongKong, "supportPhone.hk", {"zh_CN", "zh_TW"}},
    {config::ViewResourceId::LbCallAustralia, "supportPhone.au"},
    {config::ViewResourceId::LbCallGermany, "supportPhone.de", {"de_DE"}},
    {config::ViewResourceId::LbCallFrance, "supportPhone.fr", {"fr_FR"}},
    {config::ViewResourceId::LbCallItaly, "supportPhone.it", {"it_IT"}},
    {config::ViewResourceId::LbCallGreece, "supportPhone.gr", {"el_GR"}},
    {config::ViewResourceId::LbCallOther, "supportPhone.other"},
};

// True if the locale chain contains one of the desk's locales: "zh_TW" in the chain picks Hong
// Kong.
bool speaksTradersLanguage(const SupportDesk& desk) {
    const auto& chain = base::ResourceManager::instance().localeChain();
    return std::ranges::find_first_of(chain, desk.locales) != chain.end();
}

std::shared_ptr<base::ObservableList> listSupportDesks(const config::AppStaticConfig& edition) {
    std::vector<SupportDesk> desks(std::begin(supportDesks), std::end(supportDesks));
    // Works on a copy, as the table is constant. The stable form keeps the table's order within
    // both groups: with "de_DE" in the chain, Germany comes first, then USA, UK, Hong Kong and so
    // on.
    std::ranges::stable_partition(desks, speaksTradersLanguage);
    auto items = std::make_shared<base::ObservableList>();
    for (const auto& desk : desks) {
        const auto number = edition.text(desk.numberKey);
        // An edition drops a desk by giving no number for it.
        if (number.empty()) continue;
        items->add(std::make_shared<base::Record>(
            base::Record{{"label", base::localizedText(desk.nameId)}, {"number", number}}));
    }
    return items;
}

}  // namespace

void PhoneNumberListViewController::initialize() {
    TitledChildViewController::initialize();
    auto& list = *get<stage::List>("listNumbers");
    list.setDataProvider(listSupportDesks(application().appStaticConfig()));
    mSelection = list.subscribe(stage::change, [&list](base::Event&) {
        const auto desk = list.selectedItem();
        const auto number = desk ? desk->get("number").toText() : "";
        // Clearing the selection may lead here without a desk, so that is tested before a link is
        // opened. A link that opens ends the matter; the lines below are for a device that cannot
        // call.
        if (!desk || ports().links.open("tel:" + number)) return;
        MobileAlertFactory::show(base::localizedText("MsgNoTelephone", {number}), {.titleId = "TitleMessage"});
        list.setSelectedItem(nullptr);  // so that the same number can be chosen again
    });
}

void PhoneNumberListViewController::finalize() {
    // The handler holds a reference to the list, so it is disconnected before the base class
    // finalizes the page.
    mSelection.end();
    TitledChildViewController::finalize();
}

}  // namespace mobile
