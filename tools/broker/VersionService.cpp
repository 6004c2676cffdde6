/*
 * Answers with an XML document that names one application, with its version left out while none is
 * set, and forbids caching the answer.
 */
#include "broker/VersionService.h"

#include "base/XmlNode.h"

namespace broker {

void VersionService::answer(const base::HttpRequest&, Reply reply) {
    const auto document = base::XmlNode::element("versions");
    const auto application = document->add("app");
    application->setAttribute("id", "Ambrel.BRIXA");
    if (!mNewest.empty()) application->setAttribute("version", mNewest);
    reply({200, {{"Content-Type", "text/xml; charset=utf-8"}, {"Cache-Control", "no-store"}}, document->toText()});
}

}  // namespace broker
