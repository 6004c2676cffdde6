// Carries out the numbered commands of quil clients: whole tables, orders of every kind, and what else a trader may
// ask.
#pragma once

#include <string>
#include <string_view>

#include "base/Result.h"
#include "broker/Desk.h"
#include "broker/quil/ChangeLog.h"
#include "net/session/ParamUtils.h"

namespace broker::quil {

class Tables;
struct Session;

class Commands {
public:
    using Params = net::Params;

    Commands(Desk desk, const Tables& tables, ChangeLog& changes, ChangeLog& mails)
        : mDesk(desk), mTables(tables), mChanges(changes), mMails(mails) {}

    // The text of the answer, or the number and text of the database's error.
    base::Result<std::string> run(int command, const Params& params, const Session& session);
    // Several orders of one kind that belong together.
    std::vector<base::Result<std::string>> runLinked(int command, const std::vector<Params>& requests,
                                                     int contingencyType, const Session& session);

private:
    base::Result<std::string> createOrder(const Params& params);
    base::Result<std::string> changeOrder(const Params& params);
    base::Result<std::string> deleteOrder(const Params& params);
    base::Result<std::string> acceptOrder(const Params& params);
    base::Result<std::string> manageGroup(const Params& params);
    base::Result<std::string> subscribe(const Params& params, const Session& session);
    base::Result<std::string> sendMessage(const Params& params, const Session& session);
    base::Result<std::string> placeAtMarket(const Params& params, Order order);
    base::Result<std::string> attach(const Params& params, const Order& order, std::string_view primaryId);

    Desk mDesk;
    const Tables& mTables;
    ChangeLog& mChanges;
    ChangeLog& mMails;
    std::map<std::string, std::string, std::less<>> mOrdersOfRequests;  // which order a request made, by its "QID"
    int mLastMail = 0;
};

}  // namespace broker::quil
