// A logged-in transport that keeps what it is given, and the text of a message for comparisons.
#pragma once

#include <functional>
#include <set>
#include <string>
#include <vector>

#include "net/quil/message/FieldGroupList.h"
#include "net/quil/transport/IMessageTransport.h"

namespace net::quil {

// "35=U54 112=S-1 9016=[9017=a 9018=1|9017=b 9018=2]"
inline std::string textOf(const FieldGroup& group) {
    // Fields keep their order in the text, so a comparison also checks the order in which a
    // message was filled. Groups within a list are written by calling this function again.
    std::string text;
    for (const auto& field : group.fields()) {
        text += (text.empty() ? "" : " ") + field.name() + "=";
        // The list is asked for first, since a list field also has a string value, the word
        // "list".
        if (const auto list = field.listValue()) {
            std::string groups;
            for (const auto& each : list->groups()) groups += (groups.empty() ? "" : "|") + textOf(*each);
            text += "[" + groups + "]";
        } else {
            text += field.stringValue().value_or("none");
        }
    }
    return text;
}

// Stands in for the transport at the point where messages are handed over. Tests set `loggedIn`
// and fill `waiting` themselves; posting never adds to `waiting`, so a request counts as having
// left unless a test says otherwise.
struct FakeMessageTransport : IMessageTransport {
    std::vector<MessageRef> posted;
    std::set<std::string, std::less<>> waiting;  // what has not left
    std::function<void(const MessageRef&)> onPost;
    // Only collected: a test has to call these itself to play the next poll.
    std::vector<std::function<void()>> afterPoll;
    bool loggedIn = true;
    int lastId = 0;

    std::optional<std::string> sessionId() const override { return "S"; }
    std::string tradingSessionId() const override { return "T"; }
    std::string tradingSessionSubId() const override { return "U"; }
    std::string createNextRequestId() override { return "S-" + std::to_string(++lastId); }
    bool postMessages(const MessageList& messages, RequestKind) override {
        if (!loggedIn) return false;
        // The whole batch is stored before the first callback, so `onPost` sees it complete. The
        // loop runs over `messages`, as a callback that posts again makes `posted` grow.
        posted.insert(posted.end(), messages.begin(), messages.end());
        for (const auto& message : messages)
            if (onPost) onPost(message);
        return true;
    }
    void afterNextPoll(std::function<void()> polled) override { afterPoll.push_back(std::move(polled)); }
    bool hasLeft(std::string_view requestId) const override { return !waiting.contains(requestId); }
    bool withdraw(std::string_view requestId) override {
        const auto found = waiting.find(requestId);
        if (found == waiting.end()) return false;
        waiting.erase(found);
        return true;
    }
};

}  // namespace net::quil
