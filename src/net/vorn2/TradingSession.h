// A session with a vorn2 server: requests are messages of the schema, binary or XML, and the server calls `receive`
// with answers and table updates.
//
// The login's answer carries rules, accounts and instruments. Orders and positions are requested next, and then the
// price channel is opened. After a lost connection the server session is resumed with the tables as they are.
#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "net/session/remote/RemoteTradingSession.h"
#include "net/vorn2/charts/ChartProcessor.h"
#include "net/vorn2/charts/ChartRequestFactory.h"
#include "net/vorn2/processors/TransportMessageProcessorRegistry.h"

namespace net::vorn2 {

class TradingSession : public RemoteTradingSession {
public:
    TradingSession(const Network& network, ITradingPlatform& platform, CommandFactory& factory);
    ~TradingSession() override;

    void connect(const ConnectionParams& trading, const std::optional<ConnectionParams>& chartTerminal,
                 const std::optional<ConnectionParams>& priceTerminal, bool relogin) override;
    bool relogin(const std::string& sessionId, std::int32_t lastMessageId) override;
    void logout() override;

    bool sendRequest(std::shared_ptr<model::ITradingRequest> request,
                     std::weak_ptr<IRequestSender> sender) override;
    IChartRequestFactory* chartRequestFactory() override {
        return mChartRequestFactory ? &*mChartRequestFactory : nullptr;
    }

protected:
    virtual void fillInitCommands(std::vector<CommandRef>& commands);
    CommandFactory& commandFactory() const { return mCommandFactory; }

private:
    void receive(const base::Value& data) override;
    void sendLogin() override;
    CommandRef makePing() override { return mCommandFactory.ping(); }
    CommandRef makeLogout() override { return mCommandFactory.logout(); }
    void stamp(model::ITradingRequest& request, const std::string& requestId) override;
    std::optional<model::MethodCall> createBunchCall(IServerMethodCaller& bunch,
                                                     const std::string& requestId) override;
    bool transmit(const model::MethodCall& call, rtmp::Connection::ResultHandler handler) override;
    void connectPrices() override;
    void onPriceChannelReady() override;

    void processMessage(const TransportMessage& message);
    std::shared_ptr<model::ITradingResponse> applyMessage(const TransportMessage& message,
                                                          const CommandRef& command);

    void initLogin(LoginAnswer answer);
    void onTableFailed(const CommandRef& command, const model::TradingError& error);
    void onLoginCompleted();
    void onReloginCompleted();
    void onReloginFailed(const std::string& text);
    void onStartUpCompleted();

    CommandFactory& mCommandFactory;
    std::shared_ptr<IMessageDecoder> mMessageDecoder;  // of the present connection
    std::optional<ChartRequestFactory> mChartRequestFactory;
    TransportMessageProcessorRegistry mMessageProcessorRegistry;
    ChartProcessor mChartProcessor;

    std::optional<LoginAnswer> mLogin;  // while there is a server session that may be resumed
    std::string mLoginUrl;              // where it was opened
    std::optional<std::vector<CommandRef>> mUnansweredInitCommands;  // none outside the start-up
};

}  // namespace net::vorn2
