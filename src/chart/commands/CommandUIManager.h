// Keeps the enabled and visible state of each command, keeps all menus in step with it, and passes the trader's
// choices on to the command handlers.
#pragma once

#include <map>
#include <memory>
#include <set>
#include <vector>

#include "base/EventDispatcher.h"
#include "chart/commands/ICommandUIProvider.h"
#include "chart/commands/IPermissionProvider.h"

namespace chart {

class CommandUIManager {
public:
    static CommandUIManager& instance();

    void addUIProvider(std::shared_ptr<ICommandUIProvider> provider);
    void removeUIProvider(const ICommandUIProvider& provider);
    void addPermissionProvider(std::shared_ptr<IPermissionProvider> provider);
    void removePermissionProvider(const IPermissionProvider& provider);  // its first registration
    [[nodiscard]] base::Subscription addCommandHandler(CommandListener handler);

    // A command that was never mentioned is disabled and visible.
    void enableCommand(int command, bool enabled);
    bool isCommandEnabled(int command) const { return mEnabled.contains(command); }
    bool isCommandUIAvailable(int command) const { return mRequested.contains(command); }  // before the permissions
    void showCommand(int command, bool visible);
    bool isCommandVisible(int command) const { return !mHidden.contains(command); }
    void checkCommand(int command, bool checked);

    void executeCommand(int command, base::Value data = {}, base::EventDispatcher* contextMenuOwner = nullptr);

private:
    struct Provider {
        std::shared_ptr<ICommandUIProvider> ui;
        base::Subscription choices;
    };

    void notifyProviders(void (ICommandUIProvider::*setter)(int, bool), int command, bool value);

    std::vector<Provider> mProviders;
    std::vector<std::shared_ptr<IPermissionProvider>> mPermissionProviders;
    std::set<int> mEnabled, mRequested, mHidden;
    base::EventDispatcher mHandlers;
};

}  // namespace chart
