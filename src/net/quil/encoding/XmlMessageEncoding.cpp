/*
 * Writes a list of messages as one XML text, and leaves the reading to XmlMessageParser.
 * BatchWriter walks down from the batch to its messages and their fields; a list field holds
 * groups, whose fields go through the same method again, so lists can nest. Each piece is appended
 * to the caller's buffer in document order, behind whatever the buffer already holds.
 */
#include "net/quil/encoding/XmlMessageEncoding.h"

#include "net/quil/encoding/XmlMessageParser.h"

namespace net::quil {
namespace {

class BatchWriter {
public:
    explicit BatchWriter(std::string& buffer) : mBuffer(buffer) {}

    void writeBatch(const MessageList& messages, std::string_view format) {
        append({R"(<?xml version="1.0" encoding="UTF-8"?><fxmsg v=")", format, R"(">)"});
        for (const auto& message : messages) {
            append({R"(<m t=")", message->msgType(), R"(" q="0">)"});
            writeFields(*message);
            append({"</m>"});
        }
        append({"</fxmsg>"});
    }

private:
    void append(std::initializer_list<std::string_view> pieces) {
        for (const auto piece : pieces) mBuffer += piece;
    }

    void writeFields(const FieldGroup& group) {
        for (const auto& field : group.fields()) {
            if (field.dataType() == FieldType::List)
                writeList(field);
            else
                writeField(field);
        }
    }

    void writeList(const Field& field) {
        append({R"(<l n=")", field.name(), R"(">)"});
        // A field set to a null list still gets its element, with no groups in it.
        if (const auto list = field.listValue()) {
            for (const auto& group : list->groups()) {
                append({"<g>"});
                writeFields(*group);
                append({"</g>"});
            }
        }
        append({"</l>"});
    }

    void writeField(const Field& field) {
        append({R"(<f n=")", field.name(), "\"", typeAttribute(field.dataType()), ">"});
        // Bytes and unset fields have no text, so their element stays empty, just as for an empty
        // text.
        if (const auto text = field.stringValue()) writeText(*text);
        append({"</f>"});
    }

    static std::string_view typeAttribute(FieldType type) {
        switch (type) {
            case FieldType::Integer:
                return R"( t="i")";
            case FieldType::Long:
                return R"( t="l")";
            case FieldType::Double:
                return R"( t="d")";
            default:
                return "";
        }
    }

    void writeText(std::string_view text) {
        // SaxParser knows no entities, so a text with either character goes into a section instead
        // of being escaped.
        if (text.find_first_of("<&") == text.npos) return append({text});
        append({"<![CDATA["});
        // A section can't hold its own end: there it ends, and the next one begins.
        for (auto end = text.find("]]>"); end != text.npos; end = text.find("]]>")) {
            // The two brackets stay and the ">" moves on: "&]]>b" becomes one section with "&]]"
            // and one with ">b".
            append({text.substr(0, end + 2), "]]><![CDATA["});
            text.remove_prefix(end + 2);
        }
        append({text, "]]>"});
    }

    std::string& mBuffer;
};

}  // namespace

void XmlMessageEncoding::encode(const MessageList& messages, std::string& buffer, std::string_view format) const {
    BatchWriter(buffer).writeBatch(messages, format);
}

base::Result<MessageList> XmlMessageEncoding::decode(std::string bytes, std::string_view format) const {
    return XmlMessageParser().parse(bytes, format);
}

}  // namespace net::quil
