// The commands of a real server over a test's data model, for whoever looks at what a dialog would send.
#pragma once

#include "net/quil/trading/CommandFactory.h"
#include "net/quil/trading/ICommandFactorySession.h"
#include "net/session/TestSession.h"

namespace ui {

struct ModelSession : net::TestSession, net::quil::ICommandFactorySession {
    ModelSession(base::Loop& loop, net::ITradingPlatform& platform, model::FXDataModel& model)
        : TestSession(loop, platform), model(model) {}
    model::FXDataModel& dataModel() override { return model; }
    std::optional<model::UserKind> userKind() const override { return model::UserKind::Trader; }
    std::int32_t userId() const override { return 1; }
    net::quil::IMessageTransport* messageTransport() override { return nullptr; }

    model::FXDataModel& model;
};

struct QuilPlatform final : net::TestPlatform {
    using TestPlatform::TestPlatform;
    net::ICommandFactory& commandFactory() override { return factory; }
    net::quil::CommandFactory factory;
};

}  // namespace ui
