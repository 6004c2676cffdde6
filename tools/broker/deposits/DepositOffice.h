// The back office's deposit service. It creates and settles card deposits and makes bank transfers; a good one
// raises the account's balance in the book at once.
#pragma once

#include <map>
#include <string>

#include "broker/Book.h"
#include "broker/deposits/CardGateway.h"
#include "broker/deposits/Soap.h"

namespace broker {
struct User;
}

namespace broker::deposits {

class DepositOffice final : public Service {
public:
    static constexpr std::string_view path = "/deposits";
    static constexpr std::string_view entity = "BRIXA";  // clients offer bank transfers only for this one
    using UserOfSession = std::function<const User*(std::string_view sessionId)>;  // null for an unknown session

    DepositOffice(base::Loop& loop, Book& book, CardGateway& gateway, UserOfSession userOf)
        : mBook(book), mGateway(gateway), mUserOf(std::move(userOf)), mSilence(loop) {}

    bool serves(std::string_view asked) const override { return asked == path; }
    void answer(const base::HttpRequest& request, Reply reply) override;

private:
    struct Payment {
        std::string accountId;
        Cents amount;
    };

    // None unless the account is the user's, and amount and currency are acceptable.
    std::optional<Payment> paymentOf(const Command& command, const User& user) const;
    base::HttpResponse createCardDeposit(const Command& command, const User& user, const std::string& address);
    void processCardDeposit(const Command& command, Reply reply);
    void transfer(const Command& command, const User& user, Reply reply);

    Book& mBook;
    CardGateway& mGateway;
    const UserOfSession mUserOf;
    Silence mSilence;
    std::map<std::string, Payment, std::less<>> mCardOrders;  // created and not yet processed
};

}  // namespace broker::deposits
