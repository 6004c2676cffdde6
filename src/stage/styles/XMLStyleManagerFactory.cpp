/*
 * Merges the style files into one document and builds a manager from it when one is first asked
 * for. The document and the manager are shared through the current context, and later calls get
 * the same manager until a reset or a new load. Building goes from variables to styles to the
 * changes that matching selectors make to these styles, and each step relies on the one before.
 */
#include "stage/styles/XMLStyleManagerFactory.h"

#include "base/Context.h"
#include "base/Log.h"
#include "base/Resources.h"
#include "base/XmlNode.h"
#include "stage/styles/Look.h"
#include "stage/styles/XMLStyleManager.h"

namespace stage {

namespace {

// The styles refer to the colours of the look by these names.
constexpr std::pair<std::string_view, base::Colour> lookVariables[] = {
    {"colorGround", look::ground},   {"colorRaised", look::raised},   {"colorText", look::text1},
    {"colorQuiet", look::text2},     {"colorHint", look::text3},      {"colorYou", look::you},
    {"colorUp", look::up},           {"colorDown", look::down},       {"colorLong", look::longSide},
    {"colorShort", look::shortSide}, {"colorWarning", look::warning},
};

// A reset drops only the manager. The document stays, so the next manager is built without reading
// the files again.
struct SharedStyles {
    base::XmlNodeRef document = base::XmlNode::element("style-registry");
    std::shared_ptr<XMLStyleManager> manager;
};

SharedStyles& sharedStyles() { return base::Context::current().get<SharedStyles>(); }

StyleSelector selectorOf(const base::XmlNode& node) {
    return {node.attribute("screenDPI"), node.attribute("layout"), node.attribute("locales")};
}

void addVariables(const base::XmlNode& from, StyleSelector& to) {
    for (const auto& variable : from.elements("style-variable"))
        to.addVariable({variable->attribute("name"), variable->attribute("value")});
}

void setProperties(const base::XmlNode& from, XMLStyleDeclaration& to) {
    for (const auto& property : from.elements("property"))
        to.setStyle(property->attribute("name"), property->attribute("value"));
}

std::shared_ptr<XMLStyleManager> build(const base::XmlNode& root) {
    auto manager = std::make_shared<XMLStyleManager>();
    // Default variables come from the first "style-definitions" alone; later ones contribute just
    // their selectors.
    if (const auto first = root.child("style-definitions")) addVariables(*first, manager->defaultSelector());
    for (const auto& definitions : root.elements("style-definitions")) {
        for (const auto& node : definitions->elements("style-selector")) {
            auto selector = selectorOf(*node);
            addVariables(*node, selector);
            // The selector is moved away here, so its variables have to be in it by now.
            manager->addSelector(std::move(selector));
        }
    }
    const auto lists = root.elements("style-list");
    for (const auto& list : lists) {
        for (const auto& style : list->elements("style")) {
            XMLStyleDeclaration declaration;
            setProperties(*style, declaration);
            manager->addStyleDeclaration(style->attribute("name"), std::move(declaration));
        }
    }
    // A second pass, so that a selector can change a style of any list, even a later one. Only the
    // properties it names are replaced: a style with height 14 and gap 2 and a matching height of
    // 20 ends with 20 and 2. The match is tested once, here, so XMLStyleManager::reset does not
    // undo or redo these changes; that takes a new manager.
    for (const auto& list : lists) {
        for (const auto& selector : list->elements("style-selector")) {
            if (!selectorOf(*selector).match()) continue;
            for (const auto& style : selector->elements("style")) {
                // A selector can't introduce a style: a name that no list defines directly is
                // passed over.
                if (auto* declaration = manager->getStyleDeclaration(style->attribute("name")))
                    setProperties(*style, *declaration);
            }
        }
    }
    return manager;
}

base::XmlNodeRef parse(std::string_view xml, std::string_view name) {
    auto root = base::XmlNode::parse(xml);
    if (root) return *root;
    base::Log::error("Styles not read from " + std::string(name) + ": " + root.error().text);
    return nullptr;
}

}  // namespace

void XMLStyleManagerFactory::load(const base::Resources& resources) {
    auto& shared = sharedStyles();
    // Drops the old document and manager, so that loading again does not add the same styles
    // twice.
    shared = {};
    // One document of all files, so that the default variables of each count.
    const auto definitions = shared.document->add("style-definitions"), list = shared.document->add("style-list");
    for (const auto& path : resources.list("styles")) {
        const auto file = parse(resources.read(path).value_or(""), path);
        // A file that can't be parsed is logged and left out, and the others still count.
        if (!file) continue;
        // A part is sorted by its name: whatever is not a "style-list" goes to the definitions.
        for (const auto& part : file->elements()) {
            for (const auto& child : part->elements())
                (part->name() == "style-list" ? list : definitions)->add(child);
        }
    }
}

std::shared_ptr<XMLStyleManager> XMLStyleManagerFactory::instance() {
    auto& styles = sharedStyles();
    // Matching depends on the device and language, so building waits until someone needs the
    // styles. The colours of the look are added here and not in `build`, so a manager from
    // `createFromXML` does not have them.
    if (!styles.manager) {
        styles.manager = build(*styles.document);
        for (const auto& [name, colour] : lookVariables)
            styles.manager->defaultSelector().addVariable({std::string(name), colour});
    }
    return styles.manager;
}

void XMLStyleManagerFactory::reset() { sharedStyles().manager.reset(); }

std::shared_ptr<XMLStyleManager> XMLStyleManagerFactory::createFromXML(std::string_view xml) {
    const auto root = parse(xml, "a text");
    return root ? build(*root) : std::make_shared<XMLStyleManager>();
}

}  // namespace stage
