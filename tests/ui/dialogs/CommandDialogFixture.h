// A dialog that sends commands, without a window or a server: what it would send can be read.
#pragma once

#include "model/commands/TradingCommandBunch.h"
#include "net/quil/FakeMessageTransport.h"
#include "net/quil/trading/TradingRequest.h"
#include "ui/contracts/ControlId.h"
#include "ui/fields/OrderFixture.h"
#include "ui/fields/QuilCommands.h"
#include "ui/trading/DialogEnvironment.h"
#include "ui/trading/TradingConfig.h"

namespace ui {

struct ListeningSession final : ModelSession {
    using ModelSession::ModelSession;
    // Keeps the last bunch and answers nothing, so its commands stay unfinished.
    void sendBunch(std::shared_ptr<model::TradingCommandBunch> bunch) override { sent = std::move(bunch); }

    // Gives one command as "20 OrderID=1 Rate=1.04000" and joins several with "; ". The parameters
    // come in the order of the list below, whatever order they were set in, and those without a
    // value are left out. The requests have to be TradingRequests, as the cast is not checked.
    std::string takeSent() {
        if (!sent) return "nothing";
        std::string text;
        for (std::size_t i = 0; i < sent->commandCount(); ++i) {
            const auto request =
                std::dynamic_pointer_cast<net::quil::TradingRequest>(sent->getCommand(i)->request());
            text += text.empty() ? "" : "; ";
            text += std::to_string(request->commandId());
            for (const char* name : {"OrderID", "TradeID", "BuySell", "Quantity", "Rate", "PEG_TYPE",
                                     "PRICE_OFFSET_PIPS", "TrailUpdatePips", "CONTINGENCY_ID"}) {
                const auto value = request->getParameter(name);
                if (value) text += std::string(" ") + name + "=" + *value;
            }
        }
        // What was read is forgotten, so a second call says "nothing" until something new is sent.
        sent.reset();
        return text;
    }

    std::shared_ptr<model::TradingCommandBunch> sent;
};

class CommandDialogFixture : public OrderFixture {
protected:
    CommandDialogFixture() {
        // An aliasing pointer with an empty owner: it points to the loop without owning it and
        // will not delete it.
        base::Context::current().put<base::Loop>(std::shared_ptr<base::Loop>(std::shared_ptr<void>(), &loop));
        platform->factory.init(*session);
    }
    ~CommandDialogFixture() override { platform->factory.release(*session); }

    std::shared_ptr<QuilPlatform> platform = std::make_shared<QuilPlatform>(loop);
    // Members are built in the order they stand in: the session needs the platform, and the
    // environment needs both.
    std::shared_ptr<ListeningSession> session = std::make_shared<ListeningSession>(loop, *platform, model);
    std::shared_ptr<FakeAlerts> alerts = std::make_shared<FakeAlerts>();
    std::shared_ptr<DialogEnvironment> environment =
        std::make_shared<DialogEnvironment>(std::make_shared<TradingConfig>(), session, platform, alerts);
    std::shared_ptr<FakeDialog> dialog = std::make_shared<FakeDialog>();
    std::shared_ptr<FakeButton> ok = dialog->add<FakeButton>(std::string(ControlId::OKButton));
};

}  // namespace ui
