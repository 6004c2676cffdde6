/*
 * Reads and writes the option behind the idle logout warning; the dialog stores the trader's
 * choice as it ends.
 */
#include "mobile/shell/IdleLogoutWarningController.h"

#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "ui/contracts/IFXCheckBox.h"

namespace mobile {

bool IdleLogoutWarningController::isRequired() {
    return config::Options::getInt(config::OptionId::ShowIdleLogoutWarning) != 0;
}

void IdleLogoutWarningController::finalize() {
    if (const auto check = getCheck("checkDontShow")) {
        // Inverted: a ticked box stores 0, and isRequired then returns false.
        config::Options::setValue(config::OptionId::ShowIdleLogoutWarning, check->checked() ? 0 : 1);
    }
    DialogControllerBase::finalize();
}

}  // namespace mobile
