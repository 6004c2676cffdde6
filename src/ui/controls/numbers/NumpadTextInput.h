// The input line above the keys, with a cursor that a finger can place and a selection that it can drag.
#pragma once

#include <memory>
#include <string>

#include "stage/Component.h"
#include "ui/controls/numbers/NumberInputStyle.h"
#include "ui/controls/numbers/TypedNumber.h"

namespace stage {
class EditedText;
struct PointerEvent;
}  // namespace stage

namespace ui {

class NumpadTextInput final : public stage::Component {
public:
    NumpadTextInput();

    std::string text() const { return mNumber.text(); }
    const TypedNumber& number() const { return mNumber; }
    template <class Change>
    void edit(const Change& change) {  // calls it with the number
        change(mNumber);
        setRefused(false);
        invalidateProperties();
    }

    void setInputStyle(NumberInputStyle style);
    void setRefused(bool refused);  // shows that the field cannot take the text, until it is edited

protected:
    void createChildren() override;
    void commitProperties() override;
    void measure() override;
    void updateDisplayList(double width, double height) override;

private:
    void placeCursor(const stage::PointerEvent& event, bool extend);
    void press(stage::PointerEvent& event);

    TypedNumber mNumber;
    std::shared_ptr<stage::EditedText> mLine;
    base::Subscription mPress, mMove, mRelease;
};

}  // namespace ui
