// The message boxes of the chart's own dialogs. Each appears 100 ms after it was asked for.
#pragma once

#include <optional>
#include <string>

#include "ui/contracts/IAlertFactory.h"

namespace stage {
class Stage;
}

namespace mobile {

struct AlertFactory {
    struct Message {
        std::string text;
        std::optional<std::string> title = {};  // else the application's
        ui::IAlertFactory::CloseHandler closeHandler = {};
    };

    static void error(stage::Stage& stage, Message message);
    static void warning(stage::Stage& stage, Message message);
    static void information(stage::Stage& stage, Message message);
    static void confirmation(stage::Stage& stage, Message message);  // with Yes and No; the others have OK
};

}  // namespace mobile
