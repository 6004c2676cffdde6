// The network between a quil client and the test: it decodes the client's batches, and the test answers them.
#pragma once

#include <functional>
#include <initializer_list>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include <gtest/gtest.h>

#include "base/Base64.h"
#include "base/Context.h"
#include "base/Zlib.h"
#include "base/fakes/FakeHttpClient.h"
#include "base/fakes/SimulatedLoop.h"
#include "net/quil/encoding/XmlMessageEncoding.h"
#include "net/quil/message/FieldGroupList.h"
#include "net/quil/message/IMessageListener.h"
#include "net/quil/transport/TransportSession.h"
#include "net/session/ConnectionParams.h"

namespace net::quil {

using Fields = std::initializer_list<std::pair<const char*, const char*>>;

// Fields is an initializer_list of plain pointers and owns nothing, so it is to be used up within
// the call, as here, and not kept.
inline MessageRef makeMessage(const std::string& type, Fields fields = {}) {
    auto message = std::make_shared<Message>(type);
    for (const auto& [name, value] : fields) message->setStringValue(name, value);
    return message;
}

struct WireFixture : testing::Test, IMessageListener {
    using Exchange = std::shared_ptr<base::FakeHttpClient::Exchange>;
    using Milliseconds = base::Loop::Milliseconds;

    // Plays the server's part: a batch becomes the text that a session gets as the body of an
    // answer.
    static std::string encoded(const MessageList& messages) {
        std::string bytes;
        XmlMessageEncoding().encode(messages, bytes, "quil");
        return bytes;
    }
    // The client's batch is in the first header of the request, not in its body. Under the name
    // QUIL_HEADER the value is Base64 of the plain text; under another name it is Base64 of
    // deflated text. A request without headers makes at(0) throw.
    static MessageList batchOf(const base::HttpRequest& request) {
        const auto& [name, value] = request.headers.at(0);
        const auto bytes = base::fromBase64(value).value();
        return *XmlMessageEncoding().decode(name == "QUIL_HEADER" ? bytes : base::inflate(bytes).value(), "quil");
    }
    // Of all that was ever sent, in order.
    MessageList sent() const {
        // Decodes all exchanges anew at each call, the answered ones too, so a test can ask at any
        // moment.
        MessageList all;
        for (const auto& exchange : http.exchanges) {
            const auto batch = batchOf(exchange->request);
            all.insert(all.end(), batch.begin(), batch.end());
        }
        return all;
    }
    int countSent(const std::string& type) const {
        int count = 0;
        for (const auto& message : sent()) count += message->msgType() == type;
        return count;
    }

    // The exchange that still waits for its answer; the only one, unless the test wants more.
    Exchange waiting(std::size_t index = 0) const {
        // The index counts open exchanges only, as && leaves it alone for closed ones. With a
        // closed one and two open ones, index 1 finds the third. An answered exchange drops out,
        // so those behind it move up by one.
        for (const auto& exchange : http.exchanges) {
            if (exchange->open() && index-- == 0) return exchange;
        }
        return nullptr;
    }
    void answer(const Exchange& exchange, const MessageList& messages) {
        // ASSERT_TRUE leaves only this helper, not the test that called it, but it keeps a null
        // exchange from being used below.
        ASSERT_TRUE(exchange);
        exchange->answer(200, encoded(messages));
    }
    // The answer to the first message of an exchange.
    void answerFirst(const Exchange& exchange, const std::string& type, Fields fields = {}) {
        ASSERT_TRUE(exchange);
        auto message = makeMessage(type, fields);
        // Field 112 ties an answer to its request, so it is copied from what the client really
        // sent. Only the first message of the batch gets an answer.
        message->setStringValue("112", batchOf(exchange->request).at(0)->getStringValue("112"));
        answer(exchange, {message});
    }

    std::shared_ptr<TransportSession> makeSession(const std::string& options = {}) {
        TransportParams params(ConnectionParams("https://host.example", options, "Demo", "quil", "", ""));
        auto session = std::make_shared<TransportSession>(loop, http, std::move(params));
        session->setMessageListener(this);
        return session;
    }
    // Plays a whole login: the session sends its request, and the BF message answers it with the
    // same field 112. The version goes into the group for QUIL, so a test can let the server offer
    // another one.
    std::shared_ptr<TransportSession> loggedIn(const std::string& options = {}, const char* version = "1.5") {
        auto session = makeSession(options);
        session->login({"db", "sub", "user", "secret"});
        auto group = std::make_shared<FieldGroup>();
        group->setStringValue("9017", "QUIL");
        group->setStringValue("9018", version);
        auto params = std::make_shared<FieldGroupList>();
        params->put(group);
        auto login = makeMessage("BF", {{"926", "1"}, {"927", "0\nSID7;22;77\n"}});
        login->setStringValue("112", batchOf(waiting()->request).at(0)->getStringValue("112"));
        login->setListValue("9016", params);
        // The loop isn't advanced afterwards: the session has to be logged in by the time the
        // answer is delivered.
        answer(waiting(), {login});
        EXPECT_TRUE(session->isLoggedIn());
        return session;
    }
    // A command with the given id, as the command queue posts it.
    static MessageRef command(const char* requestId) {
        return makeMessage("U54", {{"9028", "34"}, {"112", requestId}});
    }
    static bool post(TransportSession& session, MessageRef message, RequestKind kind = RequestKind::command) {
        return session.postMessages({std::move(message)}, kind);
    }

    void onMessage(const MessageRef& message) override {
        // Recorded before the callback runs, so that a callback finds its message already in
        // received. The callback may be unset, and calling an empty std::function would throw.
        received.push_back(message);
        if (onReceived) onReceived(message);
    }

    base::Context context;
    // Must stay above http, which is constructed with it.
    base::SimulatedLoop loop;
    base::FakeHttpClient http{loop};
    MessageList received;
    std::function<void(const MessageRef&)> onReceived;
};

}  // namespace net::quil
