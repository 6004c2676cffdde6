// What this folder brings into the application.
#include "mobile/trading/dealer/DealerScreens.h"

#include "mobile/shell/Registries.h"
#include "mobile/shell/SessionScope.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/trading/dealer/AcceptOrderDialog.h"
#include "mobile/trading/dealer/AcceptOrderDialogController.h"
#include "mobile/trading/dealer/DealerInterventionProcessor.h"
#include "mobile/trading/dealer/WaitDealerAnswerDialog.h"
#include "stage/styles/Look.h"
#include "stage/styles/StyleSheet.h"
#include "ui/dialogs/WaitDealerAnswerDialogController.h"

namespace mobile {

namespace look = stage::look;

namespace {

// The three font sizes of a row keep the ratio 1 : 1.5 : 2, as in 32, 48, 64. Change them together
// to keep the proportions.
constexpr stage::StyleRow dealerRows[] = {
    {".offeredRate", "color", look::text1},
    {".offeredRate", "fontWeight", "medium"},
    {".offeredRate", "textAlign", "left"},
    {".offeredRate", "lineWidth", 0},
    {".offeredRate", "padding", 0},
    {".offeredRate", "fontSize", 32, 48, 64},
    {".offeredOrder", "color", look::text1},
    {".offeredOrder", "fontWeight", "medium"},
    {".offeredOrder", "fontSize", 14, 21, 28},
    {".offerTimeLeft", "color", look::warning},
    {".offerTimeLeft", "fontWeight", "medium"},
    {".offerTimeLeft", "fontSize", 12, 18, 24},
};

}  // namespace

// Besides the styles and screens, this ties the processor to the session: one hook creates it when
// a session is bound, the other lets it save its held orders when the session is left.
void registerDealer(const Registries& registries) {
    registries.styles.add(dealerRows);
    // Phone and tablet share the controller and the view. They are registered separately because
    // their names differ in one capital letter, "for" and "For", which a single call could not
    // express.
    registries.screens.addForPhone<ui::WaitDealerAnswerDialogController, WaitDealerAnswerDialog>(
        Screen::waitDealerAnswer, "Wait for Dealer Answer", {.opensByItself = true});
    registries.screens.addForTablet<ui::WaitDealerAnswerDialogController, WaitDealerAnswerDialog>(
        Screen::waitDealerAnswer, "Wait For Dealer Answer", {.opensByItself = true});
    registries.screens.add<AcceptOrderDialogController, AcceptOrderDialog>(Screen::acceptOrder, "Accept Order",
                                                                           {.opensByItself = true});
    // The processor's constructor needs the session, so it is created at this moment and not at
    // registration. The session scope owns it from then on.
    registries.moments.at(Moment::sessionBound, [](TradingApplication& application) {
        SessionScope::current().put(std::make_shared<DealerInterventionProcessor>(application.session()));
    });
    // current() is null if no processor was put into the scope, and then nothing is handed over.
    // The hook has to run while the scope still holds the processor.
    registries.moments.at(Moment::leavingSession, [](auto&) {
        if (auto* dealer = DealerInterventionProcessor::current()) dealer->onLeavingSession();
    });
}

}  // namespace mobile
