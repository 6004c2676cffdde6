// The version of the client: major and minor number, then the day of the build as month, day and year.
#pragma once

#include <string>

namespace base {
class Resources;
}

namespace config {

class Version {
public:
    static const std::string& text();  // "1.0.122626"; empty until it was read
    static void read(const base::Resources& resources);

private:
    std::string mText;
};

}  // namespace config
