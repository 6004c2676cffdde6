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
    // The next `instance` creates a new manager for the density, layout and language at that time. Holders of the
    // old one or of its values are not updated.
    static void reset();

    // A separate manager. Invalid XML gives an empty one and a log line.
    static std::shared_ptr<XMLStyleManager> createFromXML(std::string_view xml);
};

}  // namespace stage
