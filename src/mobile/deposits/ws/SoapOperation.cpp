/*
 * Turns a service description into the few facts needed to write a call, and turns an answer back
 * into text or an error. `read` tries the bindings in document order: `readBinding` follows the
 * names from binding to message, and `isWritable` decides whether the outcome can be used. Helpers
 * report something absent as null or as an operation without `element`, so that one test in `read`
 * rejects every incomplete result. `writeCall` then depends only on the stored fields, while
 * `readAnswer` needs no operation at all.
 */
#include "mobile/deposits/ws/SoapOperation.h"

#include <algorithm>

#include "base/XmlNode.h"

namespace mobile {
namespace {

using base::XmlNode;
using base::XmlNodeRef;

constexpr std::string_view soapEnvelopeNamespace = "http://schemas.xmlsoap.org/soap/envelope/",
                           soapBindingNamespace = "http://schemas.xmlsoap.org/wsdl/soap/";

// For "tns:getObject" the colon is at 3 and the text from 4 on remains. Without a colon `find`
// gives `npos`, which wraps to 0 when 1 is added, so the whole name is kept.
std::string_view withoutPrefix(std::string_view reference) { return reference.substr(reference.find(':') + 1); }

// The child of that kind that a reference such as "tns:getObject" names, or null. The parent may be null.
XmlNodeRef findNamed(const XmlNodeRef& parent, std::string_view kind, std::string_view reference) {
    // Accepting null lets callers chain lookups and test only the last result.
    if (!parent) return nullptr;
    for (const auto& child : parent->elements(kind)) {
        if (child->attribute("name") == withoutPrefix(reference)) return child;
    }
    return nullptr;
}

std::vector<std::string> namesOf(const std::vector<XmlNodeRef>& elements) {
    std::vector<std::string> names;
    for (const auto& element : elements) names.push_back(element->attribute("name"));
    return names;
}

// Such a name can be written as a tag without changing the structure of the call.
bool isPlainTagName(std::string_view name) {
    // Only ASCII counts, whatever the locale. A colon is refused too, since `writeCall` adds the
    // prefix itself: "get-1" passes, "1get" and "a:b" do not.
    const auto isLetter = [](char c) { return (c >= 'A' && c <= 'Z') || (c >= 'a' && c <= 'z') || c == '_'; };
    const auto isAllowed = [&](char c) { return isLetter(c) || (c >= '0' && c <= '9') || c == '-' || c == '.'; };
    return !name.empty() && isLetter(name.front()) && std::ranges::all_of(name, isAllowed);
}

// The binding's `type` names a port type, whose operation of the same name has an input that names
// the message. A break anywhere in this chain gives null.
XmlNodeRef findInputMessage(const XmlNodeRef& definitions, const XmlNode& binding, std::string_view name) {
    const auto port = findNamed(definitions, "portType", binding.attribute("type"));
    const auto declared = findNamed(port, "operation", name);
    const auto input = declared ? declared->child("input") : nullptr;
    return input ? findNamed(definitions, "message", input->attribute("message")) : nullptr;
}

// In the style "document" the message's only part is an element of a schema, and its children are the arguments.
void readWrapper(const XmlNode& definitions, const XmlNode& message, SoapOperation& operation) {
    const auto types = definitions.child("types"), part = message.child("part");
    if (!types || !part) return;
    for (const auto& schema : types->elements("schema")) {
        const auto wrapper = findNamed(schema, "element", part->attribute("element"));
        // The element may be declared in a later schema, so a miss only moves on to the next one.
        if (!wrapper) continue;
        // The type is either named by an attribute or written inside the element. A named one is
        // looked up in the same schema only.
        const auto type = wrapper->hasAttribute("type")
                              ? findNamed(schema, "complexType", wrapper->attribute("type"))
                              : wrapper->child("complexType");
        const auto sequence = type ? type->child("sequence") : nullptr;
        if (!sequence) continue;
        operation.element = wrapper->attribute("name");
        operation.elementNamespace = schema->attribute("targetNamespace");
        operation.arguments = namesOf(sequence->elements("element"));
        // Without this attribute the arguments belong to no namespace, which is the default of XML
        // Schema.
        operation.areArgumentsQualified = schema->attribute("elementFormDefault") == "qualified";
        return;
    }
}

// The result has no `element` unless this binding offers the operation over SOAP 1.1.
SoapOperation readBinding(const XmlNodeRef& definitions, const XmlNodeRef& binding, std::string_view name) {
    const auto bound = findNamed(binding, "operation", name);
    const auto input = bound ? bound->child("input") : nullptr;
    const auto body = input ? input->child(soapBindingNamespace, "body") : nullptr;
    const auto message = findInputMessage(definitions, *binding, name);
    const auto protocol = binding->child(soapBindingNamespace, "binding");
    // Checked before `bound` is used below: `body` can only be found through it, so it is not null
    // from here on.
    if (!body || !message || !protocol) return {};

    SoapOperation operation;
    auto style = protocol->attribute("style");
    if (const auto details = bound->child(soapBindingNamespace, "operation")) {
        operation.action = details->attribute("soapAction");
        // A style on the operation takes precedence over that of the whole binding.
        if (details->hasAttribute("style")) style = details->attribute("style");
    }
    // A missing style counts as "document", as WSDL 1.1 lays down. If `readWrapper` finds no
    // wrapper, `element` stays empty and `read` goes on to the next binding.
    if (style != "rpc") {
        readWrapper(*definitions, *message, operation);
        return operation;
    }
    // In the style "rpc" the message has no wrapper of its own: the operation's name becomes the
    // element and each part is one argument.
    operation.element = name;
    operation.elementNamespace =
        body->hasAttribute("namespace") ? body->attribute("namespace") : definitions->attribute("targetNamespace");
    operation.arguments = namesOf(message->elements("part"));
    operation.isEncoded = body->attribute("use") == "encoded";
    return operation;
}

// The action ends up between quotes in an HTTP header, so a quote or a control character would
// break the header. Taking the characters as unsigned keeps bytes above 127 from looking like
// control characters.
bool isWritable(const SoapOperation& operation) {
    return isPlainTagName(operation.element) && !operation.elementNamespace.empty() &&
           std::ranges::all_of(operation.arguments, isPlainTagName) &&
           std::ranges::none_of(operation.action, [](unsigned char c) { return c < ' ' || c == '"'; });
}

XmlNodeRef firstElementOf(const XmlNodeRef& parent) {
    const auto elements = parent ? parent->elements() : std::vector<XmlNodeRef>();
    return elements.empty() ? nullptr : elements.front();
}

}  // namespace

base::Result<SoapOperation> SoapOperation::read(std::string_view wsdl, std::string_view name) {
    const auto definitions = XmlNode::parse(wsdl);
    if (!definitions) return base::Error{0, "The service description is not XML"};
    for (const auto& binding : (*definitions)->elements("binding")) {
        // An empty operation fails `isWritable` through its empty `element`, so a binding for
        // another protocol is passed over here.
        if (auto operation = readBinding(*definitions, binding, name); isWritable(operation)) return operation;
    }
    return base::Error{0, "The service description has no usable operation " + std::string(name)};
}

// `values` must be at least as long as `arguments`: `at` throws if one is lacking, and surplus
// values are ignored.
std::string SoapOperation::writeCall(const std::vector<std::string>& values) const {
    const auto envelope = XmlNode::element("soap:Envelope");
    envelope->setAttribute("xmlns:soap", soapEnvelopeNamespace);
    const auto call = envelope->add("soap:Body")->add("tns:" + element);
    call->setAttribute("xmlns:tns", elementNamespace);
    if (isEncoded) {
        envelope->setAttribute("xmlns:xsd", "http://www.w3.org/2001/XMLSchema");
        envelope->setAttribute("xmlns:xsi", "http://www.w3.org/2001/XMLSchema-instance");
        call->setAttribute("soap:encodingStyle", "http://schemas.xmlsoap.org/soap/encoding/");
    }
    for (std::size_t i = 0; i < arguments.size(); ++i) {
        // The envelope declares no default namespace, so a name without prefix is in none, as
        // unqualified arguments require.
        const auto argument = call->add((areArgumentsQualified ? "tns:" : "") + arguments[i]);
        if (isEncoded) argument->setAttribute("xsi:type", "xsd:string");
        // An empty value still gets its element, so the number and order of the arguments stay the
        // same.
        if (!values.at(i).empty()) argument->addText(values[i]);
    }
    return envelope->toText();
}

base::Result<std::string> SoapOperation::readAnswer(std::string_view envelope) {
    const auto root = XmlNode::parse(envelope);
    const auto content = firstElementOf(root ? (*root)->child(soapEnvelopeNamespace, "Body") : nullptr);
    // Tested before the result is read, because the first child of a fault would otherwise pass
    // for the result.
    if (content && content->name() == "Fault") return base::Error{serverFault, content->childText("faultstring")};
    // The result is the first child of the body's first child, whatever their names: a response
    // element that holds one element with the text 42 gives "42".
    if (const auto result = firstElementOf(content)) return result->text();
    return base::Error{0, "The answer is not a SOAP result"};
}

}  // namespace mobile
