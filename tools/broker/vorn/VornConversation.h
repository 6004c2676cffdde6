// Speaks vorn: requests and answers are XML documents; only chart answers are raw objects.
#pragma once

#include "base/XmlNode.h"
#include "broker/vorn/Conversation.h"

namespace broker::vorn {

// Holds no state of its own: the constructors are inherited and what a conversation remembers
// stays in the base class. Calls come in through onCall, while changes, the end of a session and
// raw bytes leave through the overridden send methods. The private handlers take the request as an
// XML element.
class VornConversation final : public Conversation {
public:
    using Conversation::Conversation;

    void onCall(const base::Value& argument) override;
    // Bypasses send, which takes a document: the bytes are moved unchanged into a call of
    // "onTrade".
    void sendRaw(std::string bytes) override { call("onTrade", std::move(bytes)); }

private:
    void sendChange(const Change& change) override;
    void sendSessionEnd(bool mayLogInAgain) override;
    void send(const base::XmlNodeRef& document);

    void handle(const base::XmlNode& request);
    void handleOrders(const base::XmlNode& request, Orders orders);
    void logIn(const base::XmlNode& request);
    void listTradingSystems(const base::XmlNode& request, const Sessions::Login& login);
    void sendTables(const base::XmlNode& request, const User& user);
    void sendInstruments(const base::XmlNode& request, const User& user);
    void changePassword(const base::XmlNode& request, User& user);
    void answerChart(const base::XmlNode& request);
    void answerOrder(const base::XmlNode& request, const Orders::Outcome& outcome);
    void refuse(const base::XmlNode& request, const base::Error& error);
};

}  // namespace broker::vorn
