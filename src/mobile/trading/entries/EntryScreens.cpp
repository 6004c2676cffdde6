// What this folder brings into the application.
#include "mobile/Folders.h"
#include "mobile/screens/ScreenRegistry.h"
#include "mobile/trading/entries/ChangeEntryOrderDialogController.h"
#include "mobile/trading/entries/ChangeEntryOrderView.h"

namespace mobile {

void enterEntries(ScreenRegistry& screens) {
    screens.enter<ChangeEntryOrderDialogController, phone::ChangeEntryOrderView>(Screen::changeEntryOrder);
}

}  // namespace mobile
