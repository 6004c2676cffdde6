/*
 * Builds the command document as a tree and then writes it out: a root in the caller's namespace,
 * one ESQ_COMMAND record and one PARAMS record for each parameter, in their given order. Both
 * kinds of record are made by `commandRecord`, which keeps the order of its fields.
 */
#include "mobile/deposits/ws/WSXMLSerializer.h"

#include <initializer_list>
#include <utility>

namespace mobile {
namespace {

base::XmlNodeRef commandRecord(std::string_view name,
                               std::initializer_list<std::pair<std::string_view, std::string_view>> values) {
    auto record = base::XmlNode::element(name);
    for (const auto& [field, text] : values) {
        const auto element = record->add(field);
        // A field without a value is still written, as an element without text.
        if (!text.empty()) element->addText(text);
    }
    return record;
}

}  // namespace

std::string WSXMLSerializer::serializeCommand(const DSCommand& command, std::string_view dataNamespace) {
    const auto root = base::XmlNode::element("DsCommand");
    root->setAttribute("xmlns", dataNamespace);
    root->add(commandRecord("ESQ_COMMAND", {{"COMMAND", "SYNC"},
                                            {"DSTYPE", command.type},
                                            {"NAME", command.name},
                                            {"ID", "0"},
                                            {"ROW_NAME", ""},
                                            {"RESULTSET_NAME", ""}}));
    for (const auto& param : command.params) root->add(serializeParam(param));
    return root->toText();
}

base::XmlNodeRef WSXMLSerializer::serializeParam(const DSCommandParam& param) {
    auto record = commandRecord(
        "PARAMS", {{"CMD_ID", "0"}, {"NAME", param.name}, {"VALUE", param.value}, {"TYPE", ""}, {"DECIMAL", ""}});
    // The empty `xmlns` takes the record and its fields out of the root's default namespace, which
    // ESQ_COMMAND, having no such attribute, inherits.
    record->setAttribute("xmlns", "");
    return record;
}

}  // namespace mobile
