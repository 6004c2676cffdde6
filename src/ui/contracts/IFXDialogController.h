// The controller of a whole dialog. The caller waits for `complete` and then reads the result.
#pragma once

#include <memory>
#include <optional>

#include "base/EventDispatcher.h"
#include "ui/contracts/FXDialogResult.h"

namespace ui {

class IFXDialog;

// Dispatched on a dialog's controller, and on other things that open and close, when it has closed.
inline constexpr base::EventType<base::Event> complete{"complete"};

class IFXDialogController : public base::EventDispatcher {
public:
    virtual void cancel() = 0;
    virtual std::optional<FXDialogResult> result() const = 0;  // none until it has closed
    virtual std::shared_ptr<IFXDialog> dialog() const = 0;
};

}  // namespace ui
