/*
 * Fills the two labels that AboutView leaves blank, each time the page is initialized.
 */
#include "mobile/settings/information/AboutViewController.h"

#include "base/TimeZoneManager.h"
#include "config/Version.h"
#include "mobile/settings/information/AboutView.h"

namespace mobile {

void AboutViewController::initialize() {
    TitledChildViewController::initialize();
    // Cast to a reference: a view of another type would throw std::bad_cast here.
    const auto& page = dynamic_cast<AboutView&>(*view());
    const int year = base::TimeZoneManager::instance().deviceTime().fields().year;
    page.versionLabel->setText(base::localizedText(config::ViewResourceId::LbVersion, {config::Version::text()}));
    page.copyrightLabel->setText(
        base::localizedText(config::ViewResourceId::LbCopyrightShort, {std::to_string(year)}));
}

}  // namespace mobile
