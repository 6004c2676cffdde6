// Speaks vorn2, in the encoding of the client's requests. After a relogin it sends all changes of the session
// again.
#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "broker/vorn/Conversation.h"
#include "net/vorn2/codec/IMessageDecoder.h"

namespace broker::vorn {

class Vorn2Conversation final : public Conversation {
public:
    using Conversation::Conversation;

    void onCall(const base::Value& argument) override;
    void sendRaw(std::string bytes) override;

private:
    using Message = net::vorn2::TransportMessage;
    using MessageRef = net::vorn2::MessageRef;

    void sendChange(const Change& change) override;
    void sendSessionEnd(bool mayLogInAgain) override;
    void send(const MessageRef& message);

    MessageRef create(std::string_view type, const Row& row = {}) const;
    MessageRef answerTo(const Message& request, std::string_view type, const Row& row = {}) const;
    void addGroup(Message& message, std::string_view name, std::string_view type,
                  const std::vector<Row>& rows) const;
    void sendUpdate(std::string_view type, std::string_view operation, const Row& row);

    void handle(const Message& request);
    void handleOrders(const Message& request, Orders orders);
    void logIn(const Message& request);
    void resume(const Message& request);
    void sendTable(const Message& request, std::string_view type, const std::vector<Row>& rows);
    void changeSubscription(const Message& request, User& user);
    void changePassword(const Message& request, User& user);
    void sendChartProperties(const Message& request);
    void sendChartHistory(const Message& request);
    void answerOrder(const Message& request, const Orders::Outcome& outcome);
    void refuse(const Message& request, const base::Error& error);

    std::unique_ptr<net::vorn2::IMessageDecoder> mCodec;  // from the first request on
    int mLastMessageId = 0;
};

}  // namespace broker::vorn
