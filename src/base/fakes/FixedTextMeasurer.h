// A text measurer for tests: a character is half the font size wide, and a line 1.25 times the font size high.
// Images have the sizes that a test sets, or else those of the resource files.
#pragma once

#include <cstdlib>
#include <map>
#include <string>

#include "base/Resources.h"
#include "base/ports/TextMeasurer.h"

namespace base {

class FixedTextMeasurer final : public TextMeasurer {
public:
    explicit FixedTextMeasurer(const Resources* resources = nullptr) : mResources(resources) {}

    LineMetrics line(const TextFormat& format, std::string_view text) override {
        double characters = 0;
        for (const char c : text) characters += (c & 0xC0) != 0x80;  // continuation bytes of UTF-8 don't count
        return {characters * format.size / 2, format.size * 5 / 4, format.size};
    }
    std::optional<Size> image(std::string_view name) override {
        auto found = images.find(name);
        if (found == images.end() && mResources) found = images.emplace(name, sizeOfFile(name)).first;
        return found == images.end() || found->second.empty() ? std::nullopt : std::optional(found->second);
    }

    std::map<std::string, Size, std::less<>> images;

private:
    // "icons/back@40#B3BECC" is that file, 40 high.
    Size sizeOfFile(std::string_view name) const {
        const auto file = name.substr(0, name.find_first_of("@#"));
        const auto svg = mResources->read("images/" + std::string(file) + ".svg");
        if (!svg) return {};
        const auto attribute = [&](const std::string& text) {
            const auto at = svg->find(" " + text + "=\"");
            return at == svg->npos ? 0 : std::strtod(svg->c_str() + at + text.size() + 3, nullptr);
        };
        const Size size{attribute("width"), attribute("height")};
        const auto wanted = name.find('@');
        if (wanted == name.npos || size.empty()) return size;
        const double height = std::strtod(std::string(name.substr(wanted + 1)).c_str(), nullptr);
        return {size.width * height / size.height, height};
    }

    const Resources* mResources;
};

}  // namespace base
