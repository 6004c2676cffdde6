// Builds the messages of a batch from its XML. Every field becomes a text, whatever type the batch names.
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "net/quil/encoding/EncodingError.h"
#include "net/quil/encoding/ISaxContentHandler.h"
#include "net/quil/message/FieldGroupList.h"
#include "net/quil/message/Message.h"

namespace net::quil {

class XmlMessageParser final : public ISaxContentHandler {
public:
    static constexpr std::string_view TAG_ROOT = "fxmsg";
    static constexpr std::string_view TAG_MESSAGE = "m";
    static constexpr std::string_view TAG_FIELD = "f";
    static constexpr std::string_view TAG_GROUP = "g";
    static constexpr std::string_view TAG_LIST = "l";
    static constexpr std::string_view ATTR_VERSION = "v";
    static constexpr std::string_view ATTR_NAME = "n";
    static constexpr std::string_view ATTR_TYPE = "t";
    static constexpr std::string_view TYPE_LONG = "l";
    static constexpr std::string_view TYPE_INTEGER = "i";
    static constexpr std::string_view TYPE_DOUBLE = "d";
    static constexpr std::string_view TYPE_STRING = "s";

    // A batch of another format than the given one is refused, one without a format is taken. So is a text that is
    // cut off, and one that isn't the server's, such as the login page of a public network. An empty text has no
    // messages.
    base::Result<MessageList> parse(std::string_view text, std::string_view format);

    void startElement(const SaxTag& tag) override;
    void endElement(const SaxTag& tag) override;
    void processText(std::string_view text) override;

private:
    struct OpenList {
        std::string name;
        std::shared_ptr<FieldGroupList> groups;
    };

    void fail(std::string_view text);
    bool count();  // returns false once the batch is too large
    FieldGroup* owner();
    void endField();
    void endGroup();
    void endList();

    std::string_view mFormat;
    MessageList mMessages;
    std::optional<std::string> mFieldName;  // while a field is open
    std::optional<std::string> mFieldValue;
    std::vector<std::shared_ptr<FieldGroup>> mGroups;
    std::vector<OpenList> mLists;
    std::size_t mElements = 0;
    std::optional<EncodingError> mError;
};

}  // namespace net::quil
