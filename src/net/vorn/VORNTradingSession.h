// A session with a vorn server: requests are XML documents, and the server calls `onTrade` with answers and table
// messages. Every reconnect is a full login.
//
// After the login the server sends its properties and the accounts. Then the price channel is opened, and the
// instruments are requested once it is connected.
#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "net/session/ConnectionType.h"
#include "net/session/remote/RemoteTradingSession.h"
#include "net/vorn/TableMessages.h"
#include "net/vorn/VORNChartRequestFactory.h"

namespace net::vorn {

class CommandFactory;

class VORNTradingSession final : public RemoteTradingSession {
public:
    VORNTradingSession(const Network& network, ITradingPlatform& platform, CommandFactory& factory);
    ~VORNTradingSession() override;

    void connect(const ConnectionParams& trading, const std::optional<ConnectionParams>& chartTerminal,
                 const std::optional<ConnectionParams>& priceTerminal, bool relogin) override;
    void login(std::shared_ptr<AuthenticationParams> credentials) override;
    IChartRequestFactory* chartRequestFactory() override { return &mChartRequestFactory; }

    void onTrade(const base::Value& answer);  // an XML text, or a raw object
    static std::string_view domain();

private:
    void receive(const base::Value& data) override { onTrade(data); }
    void sendLogin() override;
    CommandRef makePing() override;
    CommandRef makeLogout() override;
    void stamp(model::ITradingRequest& request, const std::string& requestId) override;
    bool transmit(const model::MethodCall& call, rtmp::Connection::ResultHandler handler) override;
    void connectPrices() override;
    void onPriceChannelReady() override;
    bool keepsPricesAfterError() const override { return false; }

    void processRaw(const base::Value& answer);
    void processXml(const base::XmlNode& root);
    void updateModel(const base::XmlNode& root);
    void updateSession(const base::XmlNode& root, const std::optional<model::TradingError>& error);
    void readProperties(const base::XmlNode& root, bool isUpdate);
    void markRequestedOffers(const base::XmlNode& root, std::int32_t subscriptionType);
    void setSubscription(std::string_view symbol, std::int32_t subscriptionType);

    void onSessionGranted(const base::XmlNode& root, const base::XmlNode& session);
    void onTradingSystemsListed(const base::XmlNode& root, const std::optional<model::TradingError>& error);
    void onTablesReceived();
    void followRows(const base::XmlNode& root);
    void awaitRows(Milliseconds patience);
    void onInstrumentsReceived();

    CommandFactory& mCommandFactory;
    VORNChartRequestFactory mChartRequestFactory;
    TableMessages mTables;

    std::string mPriceURL;
    ConnectionType mPriceConnectionType = ConnectionType::DEFAULT;
    bool mSystemChosenAutomatically = false;

    // Since the last login
    bool mAccountsReceived = false;
    bool mSysConfigReceived = false;
    bool mAreRowsAwaited = false;  // those of the orders and positions
    base::Subscription mWaitForRows;
};

}  // namespace net::vorn
