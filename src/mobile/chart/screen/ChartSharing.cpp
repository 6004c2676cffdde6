#include "mobile/chart/screen/ChartSharing.h"

#include "base/CrashReport.h"
#include "base/LocalizedText.h"
#include "config/options/OptionChangeEvent.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "mobile/chart/screen/ChartContainer.h"
#include "mobile/shell/MobileAlertFactory.h"
#include "mobile/shell/MobileApplicationBase.h"
#include "mobile/shell/ToolsExtension.h"
#include "mobile/shell/TradingApplication.h"
#include "stage/Events.h"
#include "stage/Stage.h"
#include "stage/controls/Button.h"

namespace mobile {

using config::OptionId;
using config::Options;

ChartSharing::ChartSharing(ChartContainer& container) : mContainer(container) {
    offerButton();
    mSubscriptions += container.shareButton->subscribe(stage::click, [this](base::Event&) { share(); });
    mSubscriptions += Options::addOptionChangedListener([this](config::OptionChangeEvent& event) {
        if (event.optionId() == OptionId::ChartEnableSharing) offerButton();
    });
    mSubscriptions +=
        application().view().stage()->subscribe(stage::activate, [this](base::Event&) { mSheetOpen = false; });
}

void ChartSharing::offerButton() {
    mContainer.setHasShareButton(Options::getBoolean(OptionId::ChartEnableSharing) &&
                                 application().platformTools().canShareData());
}

void ChartSharing::share() {
    if (mSheetOpen) return;
    const auto picture = mContainer.saveAsImage();
    if (!picture) return;
    base::CrashReport::log("Prepare chart image to share");
    const auto png = ports().tools.encodePng(picture);

    base::CrashReport::log("Share chart image");
    const auto savedAs = png.empty() ? std::nullopt
                                     : application().platformTools().shareData(
                                           png, "image/png", "chart.png", base::localizedText("LbShareChart"), {});
    if (!savedAs)
        MobileAlertFactory().error(base::localizedText("MsgChartNotSaved"));
    else if (!savedAs->empty())
        MobileAlertFactory().information(base::localizedText("MsgChartSaved", {*savedAs}));
    else
        mSheetOpen = !application().isRunningIOS();  // there the sheet does not deactivate the application
}

}  // namespace mobile
