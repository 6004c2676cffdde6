// Measures of tests: each character is half its size wide, each line a quarter higher than its size.
#pragma once

#include <map>
#include <string>

#include "base/ports/TextMeasurer.h"

namespace base {

class FixedTextMeasurer final : public TextMeasurer {
public:
    LineMetrics line(const TextFormat& format, std::string_view text) override {
        double characters = 0;
        for (const char c : text) characters += (c & 0xC0) != 0x80;  // continuation bytes of UTF-8 don't count
        return {characters * format.size / 2, format.size * 5 / 4, format.size};
    }
    std::optional<Size> image(std::string_view name) override {
        auto found = images.find(name);
        return found == images.end() ? std::nullopt : std::optional(found->second);
    }

    std::map<std::string, Size, std::less<>> images;
};

}  // namespace base
