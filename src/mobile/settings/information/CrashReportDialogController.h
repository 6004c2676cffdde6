// The popup after an uncaught error. Both of its buttons end the application; one writes a report first.
#pragma once

#include "base/Subscriptions.h"
#include "mobile/shell/ApplicationAccess.h"
#include "ui/dialogs/DialogControllerBase.h"

namespace mobile {

class CrashReportDialogController final : public ui::DialogControllerBase, private ApplicationAccess {
public:
    // Shows it for good: a logout or a reconnect does not close it. It waits while a web page covers the
    // application.
    static void open();

protected:
    void initialize() override;
    void finalize() override;

private:
    void closeApplication();

    base::Subscriptions mButtons;
};

}  // namespace mobile
