// The input line above the keys, with a cursor that a finger can place and a selection that it can drag.
#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "stage/Component.h"
#include "ui/controls/numbers/NumberInputStyle.h"

namespace stage {
class EditedText;
struct PointerEvent;
}  // namespace stage

namespace ui {

class NumpadTextInput final : public stage::Component {
public:
    NumpadTextInput();

    const std::string& text() const { return mText; }
    void setText(std::string text);  // a changed text puts the cursor at its end
    std::size_t length() const;      // in characters

    std::size_t selectionAnchorPosition() const { return mAnchor; }
    std::size_t selectionActivePosition() const { return mActive; }  // the position of the cursor
    void setSelection(int anchor, int active);  // a selection outside the text puts the cursor at its end

    void insertText(std::string_view text);  // in place of the selection
    void erase();                            // the selection, else the character before the cursor

    void setInputStyle(NumberInputStyle style);

protected:
    void createChildren() override;
    void commitProperties() override;
    void measure() override;
    void updateDisplayList(double width, double height) override;

private:
    void replace(std::size_t from, std::size_t to, std::string_view text);
    void placeCursor(const stage::PointerEvent& event, bool extend);
    void press(stage::PointerEvent& event);

    std::string mText;
    std::size_t mAnchor = 0, mActive = 0;
    std::shared_ptr<stage::EditedText> mLine;
    base::Subscription mPress, mMove, mRelease;
};

}  // namespace ui
