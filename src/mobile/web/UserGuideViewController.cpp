#include "mobile/web/UserGuideViewController.h"

#include "base/LocalizedText.h"
#include "base/Record.h"
#include "config/ApplicationConfig.h"
#include "config/RuntimeConfig.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/shell/TradingApplication.h"
#include "model/FXDataModel.h"
#include "model/TradingProperties.h"
#include "model/access/IFeatureAccessController.h"

namespace mobile {

std::string UserGuideViewController::getUserGuideURL(model::FXDataModel& dataModel) {
    const bool closesByOpposite =
        dataModel.properties().featureAccess()->check(
            model::Feature::ClosePosition, model::FeatureContext::Global()) == model::FeatureStatus::Hidden;
    const auto guides = application().appRuntimeConfig().getUserGuideConfig();
    const auto guide =
        guides ? guides->get(config::ApplicationConfig::usePhoneLayout() ? "phone" : "tablet").object<base::Item>()
               : nullptr;
    return guide ? guide->get(closesByOpposite ? "urlLLC" : "urlLTD").toText() : "";
}

void UserGuideViewController::initialize() {
    title = base::localizedText(config::ViewResourceId::LbUserGuide);
    url = getUserGuideURL(dataModel());
    showsLogo = true;
    WebPageViewController::initialize();
}

}  // namespace mobile
