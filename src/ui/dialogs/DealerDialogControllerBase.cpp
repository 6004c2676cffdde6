#include "ui/dialogs/DealerDialogControllerBase.h"

#include "base/Loop.h"
#include "model/FXDataModel.h"
#include "model/commands/TradingCommandBunch.h"
#include "ui/dialogs/ExecutionCheck.h"

namespace ui {

void DealerDialogControllerBase::finalize() {
    mLater.end();
    CommandDialogControllerBase::finalize();
}

void DealerDialogControllerBase::later(std::function<void()> report) {
    mLater = dataModel().loop().after(ExecutionCheck::patience * 2, [this, report = std::move(report)] {
        const auto keepAlive = weak_from_this().lock();
        const auto running = std::move(mLater);
        onAnswerFailed();
        if (!result()) report();
    });
}

void DealerDialogControllerBase::onCommandFailed(model::CommandStatusEvent& event) {
    later([this, command = event.command] {
        model::CommandStatusEvent failure(model::commandFailed, command);
        CommandDialogControllerBase::onCommandFailed(failure);
    });
}

void DealerDialogControllerBase::onBunchFailed(model::BunchStatusEvent&) {
    later([this] {
        const auto bunch = currentBunch();
        model::BunchStatusEvent failure(model::bunchFailed, *bunch);
        CommandDialogControllerBase::onBunchFailed(failure);
    });
}

}  // namespace ui
