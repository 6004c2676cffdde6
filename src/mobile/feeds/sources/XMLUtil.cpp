/*
 * Finds the neighbours of a node by searching the children of its parent, which takes time in
 * proportion to their number.
 */
#include "mobile/feeds/sources/XMLUtil.h"

#include <algorithm>

namespace mobile::XMLUtil {

namespace {

base::XmlNodeRef siblingAt(const base::XmlNode& parent, const base::XmlNode& node, std::ptrdiff_t offset) {
    const auto& children = parent.children();
    // Compares addresses, not contents, so an equal copy of a child is not found.
    const auto found = std::ranges::find_if(children, [&](const auto& child) { return child.get() == &node; });
    const auto index = found - children.begin() + offset;
    // With three children, the last has index 2, and an offset of 1 gives 3, hence null.
    return found == children.end() || index < 0 || index >= std::ssize(children) ? nullptr : found[offset];
}

}  // namespace

bool isValidXML(std::string_view text) { return static_cast<bool>(base::XmlNode::parse(text)); }

base::XmlNodeRef getNextSibling(const base::XmlNode& parent, const base::XmlNode& node) {
    return siblingAt(parent, node, 1);
}

base::XmlNodeRef getPreviousSibling(const base::XmlNode& parent, const base::XmlNode& node) {
    return siblingAt(parent, node, -1);
}

}  // namespace mobile::XMLUtil
