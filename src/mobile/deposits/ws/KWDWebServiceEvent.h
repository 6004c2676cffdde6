// The end of a call to the back office. The answers about a deposit are in the transaction that the caller passed.
#pragma once

#include <memory>
#include <string>

#include "base/Event.h"

namespace mobile {

struct DepositConfig;
struct DepositTransaction;

struct KWDWebServiceEvent : base::Event {
    using Type = base::EventType<KWDWebServiceEvent>;
    static constexpr Type INITIALIZED{"kwdwsInitialized"};
    static constexpr Type DEPOSIT_CREATED{"kwdwsDepositCreated"};
    static constexpr Type DEPOSIT_PROCESSED{"kwdwsDepositProcessed"};
    static constexpr Type REJECTED{"fxwsRejected"};  // the card was not charged
    static constexpr Type ACH_DEPOSIT_CREATED{"kwdwsACHDepositCreated"};
    static constexpr Type FAILED{"fxwsFailure"};  // the transaction says whether money may have moved

    explicit KWDWebServiceEvent(Type type) : Event(type) {}

    // With INITIALIZED: a new transaction with the trader's address, and what the trader may do.
    std::shared_ptr<DepositTransaction> transaction;
    std::shared_ptr<const DepositConfig> config;
    // With FAILED.
    std::string message;  // safe to log: it never contains a text of the server
    int errorCode = 0;    // KWDWebService::ERROR_...
};

}  // namespace mobile
