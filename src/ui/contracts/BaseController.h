// The base of all field and list controllers: it is always valid and dispatches an event when its value changes.
#pragma once

#include <string>
#include <string_view>

#include "ui/contracts/IFXController.h"

namespace base {
class ResourceManager;
}

namespace ui {

class BaseController : public virtual IFXController {
public:
    void initialize() override { mInitialized = true; }  // an override calls it first
    void finalize() override { mInitialized = false; }
    FXValidationResult validate() override { return {}; }
    void enableAccess(bool) override {}

protected:
    bool isInitialized() const { return mInitialized; }
    void dispatchChange(bool resetDefault);
    static std::string getLocalizedString(std::string_view id);  // of the texts of dialogs
    static base::ResourceManager& resourceManager();

private:
    bool mInitialized = false;
};

}  // namespace ui
