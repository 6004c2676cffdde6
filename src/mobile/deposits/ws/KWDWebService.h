// The client of the broker's back office, which creates and settles deposits. Each wizard has its own.
//
// It makes one call at a time and never repeats one. A call ends with one KWDWebServiceEvent; a command that is
// given meanwhile is dropped. This class alone changes the state of a transaction from "may have been paid" to a
// known outcome.
#pragma once

#include <functional>
#include <memory>
#include <string>

#include "base/EventDispatcher.h"
#include "mobile/deposits/records/ACHDepositTransaction.h"
#include "mobile/deposits/records/DepositTransaction.h"
#include "mobile/deposits/ws/DSCommand.h"
#include "mobile/deposits/ws/DepositConnectionConfig.h"
#include "mobile/deposits/ws/KWDAnswer.h"
#include "mobile/deposits/ws/KWDWebServiceEvent.h"
#include "mobile/deposits/ws/PaymentHttp.h"
#include "mobile/deposits/ws/SoapClient.h"

namespace mobile {

class KWDWebService final : public base::EventDispatcher {
public:
    static constexpr int ERROR_UKNOWN = -1;
    static constexpr int ERROR_ENTITY = 1;   // the back office does not serve this broker; nothing was done
    static constexpr int ERROR_REFUSED = 2;  // it has refused to create a card deposit

    struct Settings {
        DepositConnectionConfig service;
        std::string entity;  // the introducing broker
        std::string sessionId, connection, locale;
        std::string dataNamespace;  // of the commands
        std::string redirectUrl;    // to which the gateway appends its token; it is never opened
        CountryKeys countries;
    };

    KWDWebService(PaymentHttp http, Settings settings);

    void initialize();  // loads the service description and the trader's details; only the first call counts
    bool isInitialized() const { return mInitialized; }

    void createDeposit(std::shared_ptr<DepositTransaction> transaction, const DepositConfig& config);
    void processDeposit(std::shared_ptr<DepositTransaction> transaction, std::string_view tokenId);
    void createACHDeposit(std::shared_ptr<ACHDepositTransaction> transaction);

    // Stops waiting for the answer, without an event. The outcome of a payment that was sent stays unknown.
    void cancelCall() { mSoap.cancel(); }

    PaymentHttp& http() { return mHttp; }

private:
    using Reader = std::function<void(const KWDAnswer&)>;
    using Cleanup = std::function<void(int errorCode)>;  // runs before FAILED is dispatched

    DSCommand makeCommand(std::string_view name, std::string_view type) const;
    bool refusesCommand() const;
    void send(const DSCommand& command, Reader read, Cleanup failed = {});
    void fail(std::string message, int errorCode);

    void readTrader(const KWDAnswer& answer);
    void readCreated(KWDAnswer::Values values, DepositTransaction& transaction);
    void readProcessed(const KWDAnswer::Values& values, DepositTransaction& transaction);
    void readTransfer(KWDAnswer::Values values, ACHDepositTransaction& transaction);

    PaymentHttp mHttp;
    const Settings mSettings;
    SoapClient mSoap;
    bool mStarted = false, mInitialized = false;
};

}  // namespace mobile
