// What a number field holds.
#pragma once

namespace ui {

enum class NumberInputStyle {
    NUMBER,         // a number with sign and decimals, which can be stepped
    CC_NUMBER,      // the digits of a card, shown in groups of four
    ACCOUNT_NUMBER  // digits only
};

}  // namespace ui
