#include "base/XmlNode.h"

#include <algorithm>
#include <cstdint>
#include <iterator>

#include "base/NumberText.h"
#include "base/Utf8.h"
#include "base/XmlParser.h"

namespace base {
namespace {

constexpr std::string_view xmlBlanks = " \t\r\n";

bool isBlankXml(std::string_view text) { return text.find_first_not_of(xmlBlanks) == std::string_view::npos; }

// The escape of a special character in a text or an attribute value: empty for a character that XML cannot
// represent, null for an ordinary one.
const char* escapeOf(char character, bool quoted) {
    switch (character) {
        case '&':
            return "&amp;";
        case '<':
            return "&lt;";
        case '>':
            return "&gt;";
        case '\r':
            return "&#13;";
        case '"':
            return quoted ? "&quot;" : nullptr;
        case '\n':
            return quoted ? "&#10;" : nullptr;
        case '\t':
            return quoted ? "&#9;" : nullptr;
        default:
            return static_cast<std::uint8_t>(character) < 0x20 ? "" : nullptr;
    }
}

void writeEscaped(std::string& out, std::string_view text, bool quoted) {
    for (const char character : text) {
        if (const char* escape = escapeOf(character, quoted))
            out += escape;
        else
            out += character;
    }
}

void writeTextNode(std::string& out, std::string_view text) {
    std::string written;
    writeEscaped(written, text, false);
    // A reader drops a text of blanks only, unless one of them is spelt out.
    if (!written.empty() && isBlankXml(written))
        written.replace(0, 1, "&#" + base::toText(static_cast<int>(written.front())) + ";");
    out += written;
}

void writeNode(std::string& out, const XmlNode& node, std::size_t indent, bool onOwnLines) {
    if (node.isText()) {
        writeTextNode(out, node.text());
        return;
    }
    out += '<' + node.qualifiedName();
    for (const auto& attribute : node.attributes()) {
        out += ' ' + attribute.name + "=\"";
        writeEscaped(out, attribute.value, true);
        out += '"';
    }
    const auto& children = node.children();
    if (children.empty()) {
        out += "/>";
        return;
    }
    out += '>';
    onOwnLines = onOwnLines && std::ranges::none_of(children, [](auto& child) { return child->isText(); });
    for (const auto& child : children) {
        if (onOwnLines) out += '\n' + std::string(indent + 2, ' ');
        writeNode(out, *child, indent + 2, onOwnLines);
    }
    if (onOwnLines) out += '\n' + std::string(indent, ' ');
    out += "</" + node.qualifiedName() + '>';
}

void collectText(std::string& out, const XmlNode& node) {
    for (const auto& child : node.children()) {
        if (child->isText())
            out += child->text();
        else
            collectText(out, *child);
    }
}

bool isDeclaration(const XmlNode::Attribute& attribute) {
    return attribute.name == "xmlns" || attribute.name.starts_with("xmlns:");
}

}  // namespace

XmlNodeRef XmlNode::element(std::string_view name) {
    auto node = std::make_shared<XmlNode>();
    node->mName = name;
    return node;
}

XmlNodeRef XmlNode::textNode(std::string_view text) {
    auto node = std::make_shared<XmlNode>();
    node->mIsText = true;
    node->mText = text;
    return node;
}

Result<XmlNodeRef> XmlNode::parse(std::string_view document, const XmlLimits& limits) {
    return XmlParser(document, limits).parse();
}

Result<XmlNodeRef> XmlNode::parseLeniently(std::string_view document) {
    return XmlParser(toUtf8(document), {}, true).parse();
}

std::string_view XmlNode::name() const {
    const std::string_view name = mName;
    return name.substr(name.find(':') + 1);  // all of it without a colon
}

const XmlNode::Attribute* XmlNode::find(std::string_view name) const {
    const auto found = std::ranges::find(mAttributes, name, &Attribute::name);
    return found == mAttributes.end() ? nullptr : &*found;
}

const std::string& XmlNode::attribute(std::string_view name) const {
    static const std::string none;
    const auto found = find(name);
    return found ? found->value : none;
}

void XmlNode::setAttribute(std::string_view name, std::string_view value) {
    const auto found = std::ranges::find(mAttributes, name, &Attribute::name);
    if (found == mAttributes.end())
        mAttributes.push_back({std::string(name), std::string(value)});
    else
        found->value = value;
}

bool XmlNode::removeAttribute(std::string_view name) {
    return std::erase_if(mAttributes, [name](auto& attribute) { return attribute.name == name; }) > 0;
}

std::vector<XmlNodeRef> XmlNode::elements() const {
    std::vector<XmlNodeRef> found;
    std::ranges::copy_if(mChildren, std::back_inserter(found), [](auto& child) { return !child->isText(); });
    return found;
}

std::vector<XmlNodeRef> XmlNode::elements(std::string_view name) const {
    std::vector<XmlNodeRef> found;
    std::ranges::copy_if(mChildren, std::back_inserter(found), [&](auto& child) { return child->matches(name); });
    return found;
}

std::vector<XmlNodeRef> XmlNode::elements(std::string_view namespaceUri, std::string_view name) const {
    auto found = elements(name);
    std::erase_if(found, [&](auto& child) { return child->namespaceUri() != namespaceUri; });
    return found;
}

XmlNodeRef XmlNode::child(std::string_view name) const {
    const auto found = std::ranges::find_if(mChildren, [&](auto& child) { return child->matches(name); });
    return found == mChildren.end() ? nullptr : *found;
}

XmlNodeRef XmlNode::child(std::string_view namespaceUri, std::string_view name) const {
    const auto found = std::ranges::find_if(
        mChildren, [&](auto& child) { return child->matches(name) && child->namespaceUri() == namespaceUri; });
    return found == mChildren.end() ? nullptr : *found;
}

std::string XmlNode::childText(std::string_view name) const {
    const auto found = child(name);
    return found ? found->text() : std::string();
}

std::string XmlNode::text() const {
    std::string text = mText;
    collectText(text, *this);
    return text;
}

const XmlNodeRef& XmlNode::add(XmlNodeRef child) { return mChildren.emplace_back(std::move(child)); }

void XmlNode::addText(std::string_view text) {
    if (text.empty()) return;
    if (!mChildren.empty() && mChildren.back()->isText())
        mChildren.back()->mText += text;
    else
        add(textNode(text));
}

bool XmlNode::remove(const XmlNode& child) {
    const auto found = std::ranges::find(mChildren, &child, &XmlNodeRef::get);
    if (found == mChildren.end()) return false;
    mChildren.erase(found);
    return true;
}

XmlNodeRef XmlNode::clone() const {
    auto copy = std::make_shared<XmlNode>(*this);
    for (auto& child : copy->mChildren) child = child->clone();
    return copy;
}

bool XmlNode::equals(const XmlNode& other) const {
    if (mIsText || other.mIsText) {
        const auto& element = mIsText ? other : *this;
        const auto isElement = [](auto& child) { return !child->isText(); };
        return std::ranges::none_of(element.mChildren, isElement) && text() == other.text();
    }
    if (name() != other.name() || namespaceUri() != other.namespaceUri() ||
        mChildren.size() != other.mChildren.size())
        return false;
    const auto countOf = [](const XmlNode& node) {
        return std::ranges::count_if(node.mAttributes, [](auto& attribute) { return !isDeclaration(attribute); });
    };
    const auto isInOther = [&](const Attribute& attribute) {
        const auto same = other.find(attribute.name);
        return isDeclaration(attribute) || (same && same->value == attribute.value);
    };
    return countOf(*this) == countOf(other) && std::ranges::all_of(mAttributes, isInOther) &&
           std::ranges::equal(mChildren, other.mChildren, [](auto& a, auto& b) { return a->equals(*b); });
}

std::string XmlNode::toText() const {
    std::string out;
    writeNode(out, *this, 0, true);
    return out;
}

}  // namespace base
