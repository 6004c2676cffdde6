// What this folder brings into the application.
#include "mobile/trading/entries/EntryScreens.h"

#include "mobile/shell/Registries.h"
#include "mobile/trading/entries/ChangeEntryOrderDialogController.h"
#include "mobile/trading/entries/ChangeEntryOrderForm.h"

namespace mobile {

// One controller serves both layouts and only the view differs: the phone page has the order's row
// at the top, the tablet dialog shows the form without it.
void registerEntries(const Registries& registries) {
    registries.screens
        .addPerLayout<ChangeEntryOrderDialogController, phone::ChangeEntryOrderView, tablet::ChangeEntryOrderView>(
            Screen::changeEntryOrder, "Change Entry");
}

}  // namespace mobile
