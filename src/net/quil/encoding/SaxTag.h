// A view of one tag in a text. The text must outlive it.
#pragma once

#include <optional>
#include <string_view>
#include <vector>

namespace net::quil {

struct SaxAttribute {
    std::string_view name;
    std::string_view value;  // as written between its quotes
};

class SaxTag {
public:
    enum Type { TYPE_DECLARATION = 0, TYPE_COMMENT = 1, TYPE_NODE = 2 };  // "<?", "<!", all others

    SaxTag(Type type, std::string_view name, bool opening, bool closing)
        : mName(name), mType(type), mOpening(opening), mClosing(closing) {}

    std::string_view name() const { return mName; }  // empty for declarations and comments
    Type type() const { return mType; }
    bool isOpening() const { return mOpening; }
    bool isClosing() const { return mClosing; }  // "<a/>" is both

    // Of two attributes with the same name the later one is used.
    std::optional<std::string_view> findAttribute(std::string_view name) const;
    void putAttribute(SaxAttribute attribute) { mAttributes.push_back(attribute); }

private:
    std::string_view mName;
    Type mType;
    bool mOpening, mClosing;
    std::vector<SaxAttribute> mAttributes;
};

}  // namespace net::quil
