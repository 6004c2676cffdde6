// The result of validating a controller's controls.
#pragma once

#include <memory>
#include <string>

namespace ui {

class IFXControl;

struct FXValidationResult {
    bool isError = false;
    std::shared_ptr<IFXControl> control;  // holds the wrong value; gets the focus once the message is closed
    std::string subField;
    std::string errorCode;
    std::string errorMessage;  // for the trader
};

}  // namespace ui
