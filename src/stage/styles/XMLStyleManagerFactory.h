// Makes the XML styles of the client once, from all files in resources/styles/, and again after a change of
// language.
#pragma once

#include <memory>
#include <string_view>

namespace base {
class Resources;
}

namespace stage {

class XMLStyleManager;

class XMLStyleManagerFactory {
public:
    // Names the files at the start; without them the shared manager is empty.
    static void load(const base::Resources& resources);

    static std::shared_ptr<XMLStyleManager> instance();
    // The next `instance` is a new one, for the density, layout and language of then. Who keeps the old one, or
    // values of it, keeps them.
    static void reset();

    // A manager of its own. What is no XML gives an empty one, with a line in the log.
    static std::shared_ptr<XMLStyleManager> createFromXML(std::string_view xml);
};

}  // namespace stage
