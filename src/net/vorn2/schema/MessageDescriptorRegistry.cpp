/*
 * Builds a registry from schema text in steps: `fromText` removes namespace prefixes and parses,
 * `fromXML` goes through the types, and `loadType` fills and registers each one. If the text
 * cannot be prepared or parsed, the result is null. Callers get a pointer to const, so a finished
 * registry is not changed through a `Ref`.
 */
#include "net/vorn2/schema/MessageDescriptorRegistry.h"

#include "net/vorn2/schema/ConfigUtils.h"
#include "net/vorn2/schema/EmbeddedSchema.h"
#include "net/vorn2/schema/LogFailure.h"
#include "net/vorn2/schema/MessageTypeIds.h"

namespace net::vorn2 {

MessageDescriptorRegistry::Ref MessageDescriptorRegistry::fromXML(const base::XmlNode& schema) {
    const auto types = ConfigUtils::validateXMLExactChildren(ConfigUtils::CONFIG, ConfigUtils::MESSAGE, schema);
    if (types.empty()) return nullptr;

    auto registry = std::make_shared<MessageDescriptorRegistry>();
    for (const auto& type : types) {
        const auto& name = type->attribute("name");
        const auto id = MessageTypeIds::nameToId(name);
        // An unknown name ends the whole load, but an empty one passes on to `loadType`, which
        // logs and refuses it. So NO_ID never reaches a type that is registered here.
        if (!id && !name.empty()) {
            logFailure(id.error().text);
            return nullptr;
        }
        if (!registry->loadType(*type, id.valueOr(MessageDescriptor::NO_ID)))
            logFailure("Failed to process xml = ", type->toText());
    }
    if (registry->mMessages.entryCount() > 0) return registry;
    logFailure("Failed to create messages configuration registry from xml. Reason: no messages are registered.");
    return nullptr;
}

MessageDescriptorRegistry::Ref MessageDescriptorRegistry::fromText(std::string_view document) {
    const auto prepared = ConfigUtils::removeNamespacePrefixes(document);
    if (!prepared) return nullptr;
    const auto schema = base::XmlNode::parse(*prepared);
    if (schema) return fromXML(**schema);
    logFailure("Failed to parse the message schema. Reason: ", schema.error().text);
    return nullptr;
}

MessageDescriptorRegistry::Ref MessageDescriptorRegistry::embedded() {
    // Set on the first call and then kept, even when it is null after a failed load; later calls
    // do not try again.
    static const Ref registry = fromText(embeddedSchema());
    return registry;
}

bool MessageDescriptorRegistry::loadType(const base::XmlNode& element, std::uint32_t id) {
    const auto& name = element.attribute("name");
    if (name.empty())
        return logFailure("Failed to process complex type configuration. Reason: no name is specified.");
    const auto fail = [&name](std::string_view reason) {
        return logFailure("Failed to process \"", name, "\" complex type configuration. Reason: ", reason);
    };
    // The first type of a name wins; a later one is dropped before its fields are read.
    if (getMessageByName(name)) return fail("duplicate name.");
    // Filled as a local, so a type that fails halfway leaves nothing in `mMessages`.
    MessageDescriptor descriptor(name, id);
    if (!descriptor.fillFromComplexTypeXML(element)) return fail("configuration is invalid.");
    return registerMessage(std::move(descriptor));
}

}  // namespace net::vorn2
