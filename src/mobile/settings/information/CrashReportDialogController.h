// The popup after an uncaught error. Both of its buttons end the application; one writes a report first.
#pragma once

#include "base/Subscriptions.h"
#include "ui/dialogs/DialogControllerBase.h"

namespace mobile {

class CrashReportDialogController final : public ui::DialogControllerBase {
protected:
    void initialize() override;
    void finalize() override;

private:
    void closeApplication();

    base::Subscriptions mButtons;
};

}  // namespace mobile
