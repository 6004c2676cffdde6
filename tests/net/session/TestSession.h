// A session without a protocol: the test plays the server.
#pragma once

#include <gtest/gtest.h>

#include "base/Context.h"
#include "base/fakes/SimulatedLoop.h"
#include "net/session/ITradingPlatform.h"
#include "net/session/common/TradingSessionBase.h"

namespace net {

class TestSession : public TradingSessionBase {
public:
    using TradingSessionBase::dispatchServerFault;
    using TradingSessionBase::increaseLoginProgress;
    using TradingSessionBase::initLoginProgress;
    using TradingSessionBase::onChannelDisconnected;
    using TradingSessionBase::rollbackLoginProgress;
    using TradingSessionBase::TradingSessionBase;
    using TradingSessionBase::updatePriceStatus;
    using TradingSessionBase::updateTradingStatus;

    void connect(const ConnectionParams& trading, const std::optional<ConnectionParams>& chart,
                 const std::optional<ConnectionParams>& price, bool relogin) override {
        TradingSessionBase::connect(trading, chart, price, relogin);
        log += relogin ? "connect to relogin," : "connect,";
        updateTradingStatus(reachable ? TransportStatus::Connected : TransportStatus::Disconnected);
        if (!reachable) dispatchServerFault("No answer");
    }
    void login(std::shared_ptr<AuthenticationParams> credentials) override {
        TradingSessionBase::login(std::move(credentials));
        log += "login,";
        updateTradingStatus(TransportStatus::Authenticating);
    }
    void logout() override {
        TradingSessionBase::logout();
        updateTradingStatus(TransportStatus::Disconnected);
    }
    void selectSession(const TradingSessionDesc& desc, std::string pin) override {
        log += "select " + desc.name + " " + pin + ",";
    }
    bool isReconnectSupported() const override { return reconnects; }
    void connectPrices() override {}
    void onPriceChannelReady() override {}

    void initialize() {
        updateTradingStatus(TransportStatus::Initialized);
        updatePriceStatus(TransportStatus::Initialized);
    }
    std::string takeLog() { return std::exchange(log, {}); }

    std::string log;
    bool reachable = true;
    bool reconnects = true;
};

struct TestPlatform : ITradingPlatform {
    explicit TestPlatform(base::Loop& loop) : loop(loop) {}

    std::shared_ptr<ITradingSession> createSession(std::shared_ptr<HostLoader>) override {
        return session = std::make_shared<TestSession>(loop, *this);
    }
    ICommandFactory& commandFactory() override { throw std::logic_error("nobody needs it"); }
    std::string_view id() const override { return "test"; }

    base::Loop& loop;
    std::shared_ptr<TestSession> session;
};

}  // namespace net
