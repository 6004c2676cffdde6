// What this folder brings into the application.
#include "mobile/Folders.h"
#include "mobile/screens/ScreenRegistry.h"
#include "mobile/trading/orders/OrderConfirmationDialogController.h"
#include "mobile/trading/orders/OrderConfirmationView.h"
#include "stage/StageStyles.h"

namespace mobile {

using stage::anyDensity;
using stage::anyLayout;

namespace {

constexpr stage::StyleRow tradingRows[] = {
    {".orderCaption", anyDensity, anyLayout, "color", stage::look::text2},
    {".orderCaption", 320, anyLayout, "fontSize", 22},
    {".orderCaption", 240, anyLayout, "fontSize", 16},
    {".orderCaption", 160, anyLayout, "fontSize", 11},
    {".orderHint", anyDensity, anyLayout, "color", stage::look::text3},
    {".orderHint", anyDensity, anyLayout, "textAlign", "right"},
    {".orderHint", 320, anyLayout, "fontSize", 22},
    {".orderHint", 240, anyLayout, "fontSize", 16},
    {".orderHint", 160, anyLayout, "fontSize", 11},
};

}  // namespace

void enterTrading(ScreenRegistry& screens, stage::StyleSheet& styles) {
    styles.add(tradingRows);
    screens.enter<OrderConfirmationDialogController, OrderConfirmationView>(Screen::orderConfirmation);
}

}  // namespace mobile
