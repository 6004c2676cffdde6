/*
 * Fills a combo box with localized labels and keeps each choice's number in "data", through which
 * values are later selected and read back.
 */
#include "ui/fields/ChoiceList.h"

#include "base/LocalizedText.h"
#include "base/ObservableList.h"
#include "base/Record.h"
#include "ui/contracts/IFXComboBox.h"

namespace ui {

void offerChoices(IFXComboBox& combo, const std::vector<Choice>& choices) {
    auto entries = std::make_shared<base::ObservableList>();
    for (const auto& choice : choices) {
        const auto text = base::localizedText(choice.textId);
        entries->add(std::make_shared<base::Record>(
            std::vector<base::Record::Field>{{"label", text}, {"data", choice.value}}));
    }
    combo.setItems(std::move(entries));
}

bool chooseValue(IFXComboBox& combo, std::int32_t value) {
    const auto entries = combo.items();
    if (!entries) return false;
    // The copy keeps the entry alive while it is being selected, even if that changes the list. Of
    // entries with equal values the first wins.
    for (const auto& entry : std::vector(entries->items())) {
        if (entry->get("data").toInt() != value) continue;
        combo.setSelectedItem(entry);
        return true;
    }
    return false;
}

std::optional<std::int32_t> chosenValue(const IFXComboBox& combo) {
    const auto entry = combo.selectedItem();
    // Nothing is selected, which differs from a chosen 0.
    if (!entry) return std::nullopt;
    return entry->get("data").toInt();
}

}  // namespace ui
