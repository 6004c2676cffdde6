// Follows one command that a dialog sends, for code that needs more of its outcome than the dialog does.
#pragma once

namespace ui {

class ICommandExecutionController {
public:
    virtual ~ICommandExecutionController() = default;

    virtual void onStarted() = 0;
    virtual void onFailed() = 0;
    virtual void onCompleted() = 0;
    virtual void cancel() = 0;  // the trader wants to leave while it runs
};

}  // namespace ui
