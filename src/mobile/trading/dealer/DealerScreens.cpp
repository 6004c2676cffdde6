// What this folder brings into the application.
#include "mobile/Folders.h"
#include "mobile/screens/ScreenRegistry.h"
#include "mobile/shell/ApplicationMoments.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/trading/dealer/AcceptOrderDialog.h"
#include "mobile/trading/dealer/AcceptOrderDialogController.h"
#include "mobile/trading/dealer/DealerInterventionProcessor.h"
#include "mobile/trading/dealer/WaitDealerAnswerDialog.h"
#include "stage/StageStyles.h"
#include "ui/dialogs/WaitDealerAnswerDialogController.h"

namespace mobile {

using stage::anyDensity;
using stage::anyLayout;
namespace look = stage::look;

namespace {

constexpr stage::StyleRow dealerRows[] = {
    {".offeredRate", anyDensity, anyLayout, "color", look::text1},
    {".offeredRate", anyDensity, anyLayout, "fontWeight", "medium"},
    {".offeredRate", anyDensity, anyLayout, "textAlign", "left"},
    {".offeredRate", anyDensity, anyLayout, "lineWidth", 0},
    {".offeredRate", anyDensity, anyLayout, "padding", 0},
    {".offeredRate", 320, anyLayout, "fontSize", 64},
    {".offeredRate", 240, anyLayout, "fontSize", 48},
    {".offeredRate", 160, anyLayout, "fontSize", 32},
    {".offerTimeLeft", anyDensity, anyLayout, "color", look::warning},
    {".offerTimeLeft", anyDensity, anyLayout, "fontWeight", "medium"},
    {".offerTimeLeft", 320, anyLayout, "fontSize", 24},
    {".offerTimeLeft", 240, anyLayout, "fontSize", 18},
    {".offerTimeLeft", 160, anyLayout, "fontSize", 12},
};

}  // namespace

void enterDealer(ScreenRegistry& screens, ApplicationMoments& moments, stage::StyleSheet& styles) {
    styles.add(dealerRows);
    screens.enter<ui::WaitDealerAnswerDialogController, phone::WaitDealerAnswerDialog>(Screen::waitDealerAnswer);
    screens.enter<AcceptOrderDialogController, AcceptOrderDialog>(Screen::acceptOrder);
    moments.at(Moment::sessionBound,
               [](TradingApplication& application) { DealerInterventionProcessor::begin(application.session()); });
    moments.at(Moment::leavingSession, [](TradingApplication&) { DealerInterventionProcessor::end(); });
}

}  // namespace mobile
