// The keys of the number pad: what each one writes or does.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace ui {

struct NumpadKey {
    std::string text() const;  // its label and, for most keys, the text that it types; localized

    std::uint32_t keyCode;  // that of a keyboard; no two keys share one
    std::string_view fixedText;
    std::string_view textId;       // takes precedence over the fixed text
    std::string_view buttonStyle;  // the style of the pad that names the style of this key's button

    static const NumpadKey NUM_0, NUM_1, NUM_2, NUM_3, NUM_4, NUM_5, NUM_6, NUM_7, NUM_8, NUM_9;
    static const NumpadKey K, M, PERIOD, COMMA, MINUS, BACKSPACE, BACK, NEXT, UP, DOWN, DONE;
};

}  // namespace ui
