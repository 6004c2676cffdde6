// An element of an XML document with its attributes and children, or a text between elements.
//
//   auto document = XmlNode::parse(answer);
//   if (!document) return document.error();
//   for (const auto& row : (*document)->elements("OrderMsg")) ids.push_back(row->attribute("OrderId"));
//
//   auto request = XmlNode::element("Login");
//   request->setAttribute("UserName", name);
//   request->add("Params")->addText(params);
//   connection.call("Login", request->toText());
#pragma once

#include <cstddef>
#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "base/Object.h"
#include "base/Result.h"

namespace base {

class XmlNode;
using XmlNodeRef = std::shared_ptr<XmlNode>;

// Limits on the size of a document from outside.
struct XmlLimits {
    std::size_t bytes = 32u << 20;
    std::size_t nodes = 1'000'000;  // elements, texts and attributes together
    std::size_t depth = 200;
};

class XmlNode final : public Object {
public:
    struct Attribute {
        std::string name;  // as written, with its prefix
        std::string value;

        friend bool operator==(const Attribute&, const Attribute&) = default;
    };

    static XmlNodeRef element(std::string_view name);
    static XmlNodeRef textNode(std::string_view text);

    // The document's root element, or an error that names the line if it is not well-formed UTF-8. Document types
    // are refused, and with them all entities except XML's own five. Comments, processing instructions and
    // whitespace between elements are dropped.
    static Result<XmlNodeRef> parse(std::string_view document, const XmlLimits& limits = {});
    // For a peer that forgets to encode its texts: a bare "&" is a character, and others that a document may not
    // hold are replaced. A well-formed document gives the same as with `parse`.
    static Result<XmlNodeRef> parseLeniently(std::string_view document);

    bool isText() const { return mIsText; }

    // The name without prefix, by which elements are found and compared; empty for a text.
    std::string_view name() const;
    const std::string& qualifiedName() const { return mName; }
    // Empty if none is declared. Only parsed elements have one; the declarations themselves remain as attributes.
    std::string_view namespaceUri() const {
        return mNamespace ? std::string_view(*mNamespace) : std::string_view();
    }

    // In the order of the document or of their first setting.
    const std::vector<Attribute>& attributes() const { return mAttributes; }
    bool hasAttribute(std::string_view name) const { return find(name) != nullptr; }
    const std::string& attribute(std::string_view name) const;  // empty where there is none
    void setAttribute(std::string_view name, std::string_view value);
    bool removeAttribute(std::string_view name);

    // Elements and texts, in document order.
    const std::vector<XmlNodeRef>& children() const { return mChildren; }
    std::vector<XmlNodeRef> elements() const;
    std::vector<XmlNodeRef> elements(std::string_view name) const;  // in whatever namespace
    std::vector<XmlNodeRef> elements(std::string_view namespaceUri, std::string_view name) const;
    XmlNodeRef child(std::string_view name) const;  // the first of that name, or null
    XmlNodeRef child(std::string_view namespaceUri, std::string_view name) const;
    std::string childText(std::string_view name) const;  // the text of that child; empty where there is none

    // All text inside, in document order and untrimmed.
    std::string text() const;

    const XmlNodeRef& add(XmlNodeRef child);  // returns the child
    const XmlNodeRef& add(std::string_view elementName) { return add(element(elementName)); }
    void addText(std::string_view text);  // appends to the last child if that is a text
    bool remove(const XmlNode& child);
    void removeChildren() { mChildren.clear(); }

    // A copy that shares nothing with this node.
    XmlNodeRef clone() const;
    // The same names, attributes in whatever order, and children. A text equals an element that holds just that
    // text.
    bool equals(const XmlNode& other) const;

    // Serializes the node without an XML declaration. Child elements get lines of their own, indented by two spaces
    // a level; elements that contain text are written unchanged, so that parsing gives an equal node. Characters
    // that XML cannot represent are left out.
    std::string toText() const override;

private:
    friend class XmlParser;

    const Attribute* find(std::string_view name) const;
    bool matches(std::string_view name) const { return !mIsText && this->name() == name; }

    bool mIsText = false;
    std::string mName;  // of an element, as written
    std::string mText;  // of a text
    std::shared_ptr<const std::string> mNamespace;
    std::vector<Attribute> mAttributes;
    std::vector<XmlNodeRef> mChildren;
};

}  // namespace base
