// The client's own keys for numbers. They edit a copy of the field's text in the line above them. Every key that
// changes it writes it back, with a "change" of the field's text input.
//
// A field configures the pad in `setupNumpad`; settings that it leaves out keep their previous values.
#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "stage/SkinnableComponent.h"
#include "ui/contracts/NumberEditEvent.h"
#include "ui/controls/numbers/NumberInputStyle.h"
#include "ui/controls/numbers/NumpadKey.h"

namespace stage {
class TextInput;
struct KeyEvent;
}  // namespace stage

namespace ui {

class NumpadButton;
class NumpadTextInput;
class TypedNumber;

struct NumpadEvent : base::Event {
    static constexpr base::EventType<NumpadEvent> DONE{"numpadDone"};
    static constexpr base::EventType<NumpadEvent> BACK{"numpadBack"};
    static constexpr base::EventType<NumpadEvent> NEXT{"numpadNext"};

    explicit NumpadEvent(base::EventType<NumpadEvent> type) : Event(type) {}
};

class NumpadControl final : public stage::SkinnableComponent {
public:
    NumpadControl();

    static std::string formatCreditCard(std::string_view text);  // "1234 5678 9"
    static std::string getCreditCard(std::string_view text);     // the digits without spaces

    std::shared_ptr<stage::TextInput> textInput() const { return mTextInput.lock(); }  // of the field
    void setTextInput(const std::shared_ptr<stage::TextInput>& input);
    // The receiver of the step events; without one they are dispatched on the pad.
    void setStepper(const std::shared_ptr<base::EventDispatcher>& stepper) { mStepper = stepper; }
    std::size_t maxLength() const { return mMaxLength; }  // of card and account numbers
    void setMaxLength(std::size_t length) { mMaxLength = length; }
    void setInputStyle(NumberInputStyle style);  // with a `maxLength` of 0 also that of the style
    enum class Typing {
        ANEW,       // the first key starts a new number
        OVER_PIPS,  // the same, but a few digits replace only the last pips of a price
        THOUSANDS,  // an amount that counts thousands unless its suffix says otherwise
        MONEY       // with the separators of the trader's language
    };
    void load(Typing typing = Typing::ANEW);   // takes the field's text; after all other settings
    bool isEdited() const { return mEdited; }  // by typing, since then
    void enableKey(const NumpadKey& key, bool enabled);
    // Presses the key that a keyboard's key stands for, if it is enabled. False if the pad has no such key.
    bool pressKeyboardKey(const stage::KeyEvent& event);

    NumpadTextInput& line() const { return *mLine; }

protected:
    void createChildren() override;
    void measure() override;
    void updateDisplayList(double width, double height) override;

private:
    struct Measures {
        double left, top, right, bottom, horizontalGap, verticalGap, inputGap;
    };

    std::shared_ptr<NumpadButton> createButton(const NumpadKey& key);
    bool isEnabled(const NumpadKey& key) const;
    void press(const NumpadKey& key);
    void type(std::string_view text);
    bool moveCursor(const stage::KeyEvent& event);
    void step(base::EventType<NumberEditEvent> direction);
    void edit(const std::function<void(TypedNumber&)>& change, bool isTyped = false);

    Measures mMeasures{};
    std::shared_ptr<NumpadTextInput> mLine;
    std::vector<std::shared_ptr<NumpadButton>> mButtons;
    std::vector<std::uint32_t> mDisabledKeys;
    std::weak_ptr<stage::TextInput> mTextInput;
    std::weak_ptr<base::EventDispatcher> mStepper;
    std::size_t mMaxLength = 0;
    NumberInputStyle mInputStyle = NumberInputStyle::NUMBER;
    Typing mTyping = Typing::ANEW;
    bool mEdited = false;
};

}  // namespace ui
