// A combo box whose entries are the values of an enumeration.
#pragma once

#include <cstdint>
#include <optional>
#include <string_view>
#include <vector>

namespace ui {

class IFXComboBox;

struct Choice {
    template <class Enum>
    Choice(Enum value, std::string_view textId) : value(static_cast<std::int32_t>(value)), textId(textId) {}

    std::int32_t value;
    std::string_view textId;  // of the texts of dialogs
};

void offerChoices(IFXComboBox& combo, const std::vector<Choice>& choices);  // nothing is chosen afterwards
bool chooseValue(IFXComboBox& combo, std::int32_t value);
std::optional<std::int32_t> chosenValue(const IFXComboBox& combo);

template <class Enum>
bool choose(IFXComboBox& combo, Enum value) {  // false if the value is not among the choices
    return chooseValue(combo, static_cast<std::int32_t>(value));
}
template <class Enum>
Enum chosen(const IFXComboBox& combo, Enum otherwise) {
    return static_cast<Enum>(chosenValue(combo).value_or(static_cast<std::int32_t>(otherwise)));
}

}  // namespace ui
