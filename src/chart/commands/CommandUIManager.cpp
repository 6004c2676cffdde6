/*
 * Connects the providers that show commands with the handlers that carry them out. A choice made
 * in a provider comes in through its listener and is dispatched to the handlers by
 * `executeCommand`. States go the other way: they are recorded here where needed and passed to
 * every provider by `notifyProviders`.
 */
#include "chart/commands/CommandUIManager.h"

#include <algorithm>

#include "base/Context.h"

namespace chart {

namespace {

void setMembership(std::set<int>& commands, int command, bool isMember) {
    // Adding a member again or erasing an absent one changes nothing, so repeated calls are
    // harmless.
    if (isMember)
        commands.insert(command);
    else
        commands.erase(command);
}

}  // namespace

CommandUIManager& CommandUIManager::instance() { return base::Context::current().get<CommandUIManager>(); }

void CommandUIManager::addUIProvider(std::shared_ptr<ICommandUIProvider> provider) {
    // The listener is added before `provider` is moved from. Its subscription is stored beside the
    // provider, so that both are removed together.
    auto choices = provider->addCommandListener(
        [this](CommandEvent& event) { executeCommand(event.command, event.data, event.contextMenuOwner); });
    mProviders.push_back({std::move(provider), std::move(choices)});
}

void CommandUIManager::removeUIProvider(const ICommandUIProvider& provider) {
    std::erase_if(mProviders, [&](const Provider& each) { return each.ui.get() == &provider; });
}

void CommandUIManager::addPermissionProvider(std::shared_ptr<IPermissionProvider> provider) {
    mPermissionProviders.push_back(std::move(provider));
}

void CommandUIManager::removePermissionProvider(const IPermissionProvider& provider) {
    const auto found =
        std::ranges::find(mPermissionProviders, &provider, &std::shared_ptr<IPermissionProvider>::get);
    if (found != mPermissionProviders.end()) mPermissionProviders.erase(found);
}

base::Subscription CommandUIManager::addCommandHandler(CommandListener handler) {
    return mHandlers.subscribe(CommandEvent::COMMAND_EXECUTE, std::move(handler));
}

void CommandUIManager::enableCommand(int command, bool enabled) {
    // Records what was asked for, before permissions are applied; `mEnabled` below records the
    // outcome.
    setMembership(mRequested, command, enabled);
    // Works on a copy, so a check that adds or removes permission providers cannot upset the loop.
    for (const auto& provider : std::vector(mPermissionProviders)) {
        const auto answer = provider->checkPermission(command);
        // Permissions can only turn a command off. `Hidden` also just disables it here and does
        // not change its visibility.
        if (answer == PermissionCheckResult::Disabled || answer == PermissionCheckResult::Hidden) enabled = false;
    }
    setMembership(mEnabled, command, enabled);
    notifyProviders(&ICommandUIProvider::enableCommand, command, enabled);
}

void CommandUIManager::showCommand(int command, bool visible) {
    // The hidden commands are stored, so one that was never mentioned counts as visible.
    setMembership(mHidden, command, !visible);
    notifyProviders(&ICommandUIProvider::showCommand, command, visible);
}

void CommandUIManager::checkCommand(int command, bool checked) {
    // The check mark is only passed on, not recorded.
    notifyProviders(&ICommandUIProvider::checkCommand, command, checked);
}

void CommandUIManager::notifyProviders(void (ICommandUIProvider::*setter)(int, bool), int command, bool value) {
    // Goes by index and reads the size each time, because a setter that adds a provider would
    // invalidate iterators.
    for (std::size_t i = 0; i < mProviders.size(); ++i) (*mProviders[i].ui.*setter)(command, value);
}

void CommandUIManager::executeCommand(int command, base::Value data, base::EventDispatcher* contextMenuOwner) {
    mHandlers.dispatch(CommandEvent(command, std::move(data), contextMenuOwner));
}

}  // namespace chart
