// A trader with a phone: what he does, by tapping and typing on what is visible, and what he reads.
#pragma once

#include <algorithm>

#include "mobile/ClientOnPhone.h"
#include "ui/controls/numbers/NumpadButton.h"
#include "ui/controls/numbers/NumpadKey.h"
#include "ui/lists/DetailedList.h"
#include "ui/lists/DetailedListItemRenderer.h"
#include "ui/lists/StyleableTextLabel.h"

namespace mobile {

class TraderOnPhone : public testing::Test {
protected:
    using Texts = std::vector<std::string>;
    using Row = ui::DetailedListItemRenderer;

    // ---- what the trader does

    void tapText(std::string_view text) {
        const auto* found = phone.findText(text);
        ASSERT_TRUE(found) << "There is no \"" << text << "\" among " << testing::PrintToString(everything());
        phone.tap(*found);
        phone.settle();
    }
    // Texts of lists let taps through to what they stand on.
    void tapAt(const stage::DisplayObject& text) {
        phone.tap(text.localToGlobal(text.paintedBounds().center()));
        phone.settle();
    }
    void check(std::string_view id) {
        const auto* box = phone.find<stage::Component>(id);
        phone.tap(box->localToGlobal({10, box->height() / 2}));
        phone.settle();
    }
    // On the client's own pad, in place of what stood there.
    void typeNumber(std::string_view fieldId, std::string_view text) {
        phone.tap(*phone.find<stage::Component>(fieldId));
        phone.settle();
        const auto tapKey = [this](const auto& isMeant) {
            std::vector<ui::NumpadButton*> keys;
            collect(*phone, keys);
            const auto key = std::ranges::find_if(keys, isMeant);
            ASSERT_NE(key, keys.end()) << "There is no such key";
            phone.tap(**key);
        };
        for (int i = 0; i < 10; ++i)
            tapKey([](auto* key) { return key->keyCode() == ui::NumpadKey::BACKSPACE.keyCode; });
        for (const char each : text) tapKey([&](auto* key) { return key->label() == std::string(1, each); });
        tapKey([](auto* key) { return key->keyCode() == ui::NumpadKey::DONE.keyCode; });
        phone.settle();
    }
    void logOut() {
        phone.tap(*phone.find<stage::Component>("logoutButton"));
        phone.settle();
        tapText("Yes");
        phone.advance(1000);
    }

    // ---- what he sees

    Texts everything() const { return phone.visibleTexts(*phone); }
    bool sees(std::string_view text) const { return phone.findText(text) != nullptr; }
    std::vector<Row*> rows() const {
        std::vector<ui::DetailedList*> lists;
        collect(*phone, lists);
        std::vector<Row*> found;
        for (auto* list : lists) collect(*list, found);
        std::ranges::sort(found, {}, [](const Row* row) { return row->localToGlobal({}).y; });
        return found;
    }
    static std::string textOf(const Row& row, int fieldId) {
        const auto* label = row.getLabel(fieldId);
        return label && label->visible() ? label->text() : "";
    }
    // What stands beneath that caption in the account's bar.
    std::string figure(std::string_view caption) const {
        const auto texts = everything();
        const auto bar = std::ranges::find(texts, "Account");
        const auto found = std::find(bar, texts.end(), caption);
        return found == texts.end() || found + 1 == texts.end() ? "" : *(found + 1);
    }
    // The visible parts of something that are such a thing.
    template <class T>
    static void collect(stage::DisplayObject& object, std::vector<T*>& found) {
        if (!object.visible()) return;
        if (auto* wanted = dynamic_cast<T*>(&object)) return found.push_back(wanted);
        for (const auto& child : object.children()) collect(*child, found);
    }

    ClientOnPhone phone;
};

}  // namespace mobile
