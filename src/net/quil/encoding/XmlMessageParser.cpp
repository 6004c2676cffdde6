/*
 * Turns the calls of SaxParser into messages with nested fields, groups and lists. A start tag
 * opens an element: groups and lists wait on two stacks, the one open field in mFieldName and
 * mFieldValue. An end tag closes it and hands it to what surrounds it, which owner() finds for
 * fields and lists. The first error is kept, later elements are then ignored, and parse() returns
 * the error instead of the messages.
 */
#include "net/quil/encoding/XmlMessageParser.h"

#include "net/quil/encoding/SaxParser.h"
#include "net/quil/encoding/SaxTag.h"

namespace net::quil {
namespace {

// Far above what a server sends; below what could fill the memory or the stack.
constexpr std::size_t maximumElements = 250'000;
// Applies to the stacks of groups and lists separately.
constexpr std::size_t maximumDepth = 64;

// Whether the outer element begins and ends. The reader may stop before its end, so the text itself is searched.
bool isWholeBatch(std::string_view text) {
    const auto start = text.find("<fxmsg");
    // If the start was not found, this search from npos finds nothing either, so one check below
    // covers both.
    const auto startTagEnd = text.find('>', start);
    if (start == text.npos || startTagEnd == text.npos) return false;
    // A batch such as "<fxmsg/>" has no end tag: the "/" before its ">" is enough.
    return text[startTagEnd - 1] == '/' || text.find("</fxmsg>", startTagEnd) != text.npos;
}

}  // namespace

base::Result<MessageList> XmlMessageParser::parse(std::string_view text, std::string_view format) {
    if (text.find_first_not_of(" \t\r\n") == text.npos) return MessageList();
    if (!isWholeBatch(text)) return EncodingError{0, "The received text is cut off, or no batch at all"};
    *this = XmlMessageParser();
    // Must follow the reset, which clears it. It is a view of the caller's text, used while the
    // parser below runs.
    mFormat = format;
    SaxParser().parse(text, *this);
    if (mError) return *mError;
    return std::move(mMessages);
}

void XmlMessageParser::fail(std::string_view text) {
    if (!mError) mError = EncodingError{0, std::string(text)};
}

bool XmlMessageParser::count() {
    // Called before an element is stored, so the one that exceeds a limit is never built: element
    // 250,000 passes, the next one fails.
    if (++mElements > maximumElements || mGroups.size() > maximumDepth || mLists.size() > maximumDepth) {
        fail("The received message is too large");
    }
    return !mError;
}

void XmlMessageParser::startElement(const SaxTag& tag) {
    // Forgets text that stood before this tag, such as the white space between elements.
    mFieldValue.reset();
    if (mError || tag.type() != SaxTag::TYPE_NODE) return;

    const auto name = tag.findAttribute(ATTR_NAME);
    if (tag.name() == TAG_ROOT) {
        if (tag.findAttribute(ATTR_VERSION).value_or(mFormat) != mFormat) {
            fail("Format of the received message is not supported");
        }
    } else if (tag.name() == TAG_MESSAGE) {
        if (count()) mMessages.push_back(std::make_shared<Message>());
    } else if (tag.name() == TAG_FIELD) {
        // Without a name nothing is opened, and endField() then ignores the end tag.
        if (!mFieldName && name && count()) mFieldName = *name;
    } else if (tag.name() == TAG_GROUP) {
        if (count()) mGroups.push_back(std::make_shared<FieldGroup>());
    } else if (tag.name() == TAG_LIST) {
        if (name && count()) mLists.push_back({std::string(*name), std::make_shared<FieldGroupList>()});
    }
}

void XmlMessageParser::processText(std::string_view text) {
    if (mFieldName) mFieldValue = text;
}

void XmlMessageParser::endElement(const SaxTag& tag) {
    if (mError || tag.type() != SaxTag::TYPE_NODE) return;
    if (tag.name() == TAG_FIELD)
        endField();
    else if (tag.name() == TAG_GROUP)
        endGroup();
    else if (tag.name() == TAG_LIST)
        endList();
}

// Where a field or list that ends now belongs to.
FieldGroup* XmlMessageParser::owner() {
    // The innermost open group comes first. The end of a message is not tracked, so the latest
    // message stays the owner until another starts.
    if (!mGroups.empty()) return mGroups.back().get();
    if (!mMessages.empty()) return mMessages.back().get();
    fail("A field of the received message belongs to no message");
    return nullptr;
}

void XmlMessageParser::endField() {
    if (!mFieldName) return;
    // A field without text is still set, with an absent text.
    if (auto* group = owner()) group->setStringValue(*mFieldName, std::move(mFieldValue));
    // While a name is set, startElement() opens no other field.
    mFieldName.reset();
    mFieldValue.reset();
}

void XmlMessageParser::endGroup() {
    if (mGroups.empty()) return fail("Unsupported format in response");
    auto group = std::move(mGroups.back());
    mGroups.pop_back();
    // A group that ends outside any list is dropped with its fields.
    if (!mLists.empty()) mLists.back().groups->put(std::move(group));
}

void XmlMessageParser::endList() {
    if (mLists.empty()) return;
    auto list = std::move(mLists.back());
    mLists.pop_back();
    // The groups of this list have ended by now, so the owner is the group or message around it.
    if (auto* group = owner()) group->setListValue(list.name, std::move(list.groups));
}

}  // namespace net::quil
