#include "mobile/shell/TableStatusMonitor.h"

#include <algorithm>

#include "base/LocalizedText.h"
#include "config/texts/MessagesResourceId.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/shell/InvokeAction.h"
#include "mobile/shell/MobileAlertFactory.h"
#include "mobile/shell/MobileApplicationBase.h"
#include "mobile/shell/TradingApplication.h"
#include "model/FXDataModel.h"
#include "model/tables/Table.h"
#include "model/tables/TableGroup.h"
#include "net/session/ICommandFactory.h"
#include "net/session/ITradingPlatform.h"
#include "net/session/ITradingSession.h"
#include "stage/CoverEvents.h"
#include "stage/Stage.h"

namespace mobile {

void TableStatusMonitor::initialize() {
    BaseController::initialize();
    for (const auto& table : mSession->dataModel().mainGroup().tables()) {
        mEvents += table->subscribe(model::tableStatusChange, [this](base::Event&) { check(); });
    }
    mEvents += mSession->subscribe(net::statusUpdate, [this](auto&) { check(); });
    mEvents += mApplication.view().stage()->subscribe(stage::uncovered, [this](auto&) { check(); });
    // A launch URL has closed the question.
    mEvents += mApplication.subscribe(InvokeActionEvent::INVOKE, [this](auto&) { check(); });
    check();
}

void TableStatusMonitor::finalize() {
    mEvents.clear();
    BaseController::finalize();
}

void TableStatusMonitor::check() {
    // A reconnect loads all tables again.
    if (mSession->tradingChannelStatus() != net::TransportStatus::Initialized) return;
    bool loading = false;
    for (const auto& table : mSession->dataModel().mainGroup().tables()) {
        const auto status = table->status();
        if (status == model::TableStatus::Loading) loading = true;
        if (status == model::TableStatus::Ready) std::erase(mFailed, table->type());
        if ((status == model::TableStatus::Error || status == model::TableStatus::Incomplete) &&
            std::find(mFailed.begin(), mFailed.end(), table->type()) == mFailed.end()) {
            mFailed.push_back(table->type());
        }
    }
    const bool isNews = std::ranges::any_of(mFailed, [this](auto type) { return !mAccepted.contains(type); });
    if (!loading && isNews && mQuestion.expired()) ask();
}

void TableStatusMonitor::ask() {
    const auto& commands = mApplication.lastLogin().platform->commandFactory();
    const bool canRetry = std::ranges::any_of(mFailed, [&](auto type) { return commands.canRefreshTable(type); });
    MobileAlertFactory::Options options;
    options.titleId = config::ViewResourceId::TitleError;
    if (canRetry) {
        options.buttons = ui::AlertResult::OK | ui::AlertResult::CANCEL;
        options.labelIds = {{ui::AlertResult::OK, std::string(config::ViewResourceId::BtnRetry)},
                            {ui::AlertResult::CANCEL, std::string(config::ViewResourceId::BtnLogout)}};
        options.refusal = ui::AlertResult::OK;
        options.opensByItself = true;
    }
    const auto question = std::make_shared<bool>();
    mQuestion = question;
    options.closed = mLifetime.guard([this, canRetry, question](ui::AlertResult::Flags pressed) {
        mQuestion.reset();
        if (!canRetry)
            mAccepted.insert(mFailed.begin(), mFailed.end());
        else if (pressed == ui::AlertResult::CANCEL)
            mApplication.logout();
        else
            retry();
    });
    MobileAlertFactory::show(base::localizedText(config::MessagesResourceId::MsgLoginIncomplete),
                             std::move(options));
}

void TableStatusMonitor::retry() {
    auto& commands = mApplication.lastLogin().platform->commandFactory();
    for (const auto type : std::vector(mFailed)) {
        if (!commands.canRefreshTable(type)) continue;
        const auto command = commands.refreshTable(type);
        if (const auto* single = std::get_if<net::ICommandFactory::Command>(&command))
            mSession->sendCommand(*single);
        if (const auto* bunch = std::get_if<net::ICommandFactory::Bunch>(&command)) mSession->sendBunch(*bunch);
    }
}

}  // namespace mobile
