// What this folder brings into the application.
#include "mobile/trading/entries/EntryScreens.h"

#include "mobile/shell/Registries.h"
#include "mobile/trading/entries/ChangeEntryOrderDialogController.h"
#include "mobile/trading/entries/ChangeEntryOrderView.h"

namespace mobile {

void registerEntries(const Registries& registries) {
    registries.screens.addForPhone<ChangeEntryOrderDialogController, phone::ChangeEntryOrderView>(
        Screen::changeEntryOrder);
}

}  // namespace mobile
