#include "ui/controls/numbers/NumpadControl.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "base/Utf8.h"
#include "stage/Events.h"
#include "stage/text/TextInput.h"
#include "ui/controls/numbers/NumpadButton.h"
#include "ui/controls/numbers/NumpadTextInput.h"
#include "ui/controls/numbers/TypedNumber.h"

namespace ui {

namespace {
constexpr std::size_t keyColumns = 4;
constexpr std::array keyGrid{
    &NumpadKey::BACK,  &NumpadKey::NEXT,   &NumpadKey::DOWN,  &NumpadKey::UP,         //
    &NumpadKey::NUM_7, &NumpadKey::NUM_8,  &NumpadKey::NUM_9, &NumpadKey::BACKSPACE,  //
    &NumpadKey::NUM_4, &NumpadKey::NUM_5,  &NumpadKey::NUM_6, &NumpadKey::K,          //
    &NumpadKey::NUM_1, &NumpadKey::NUM_2,  &NumpadKey::NUM_3, &NumpadKey::M,          //
    &NumpadKey::NUM_0, &NumpadKey::PERIOD, &NumpadKey::MINUS, &NumpadKey::DONE,
};

constexpr std::pair<const NumpadKey*, const char*> keyIcons[] = {
    {&NumpadKey::BACKSPACE, "backspaceIcon"}, {&NumpadKey::UP, "upIcon"}, {&NumpadKey::DOWN, "downIcon"}};

constexpr std::pair<stage::Key, const NumpadKey*> keyboardKeys[] = {{stage::Key::backspace, &NumpadKey::BACKSPACE},
                                                                    {stage::Key::enter, &NumpadKey::DONE},
                                                                    {stage::Key::tab, &NumpadKey::NEXT},
                                                                    {stage::Key::up, &NumpadKey::UP},
                                                                    {stage::Key::down, &NumpadKey::DOWN}};

// Keys that type are not among them.
const NumpadKey* padKeyOf(const stage::KeyEvent& event) {
    if (event.key == stage::Key::tab && event.shift) return &NumpadKey::BACK;
    for (const auto& [keyboardKey, padKey] : keyboardKeys) {
        if (keyboardKey == event.key) return padKey;
    }
    return nullptr;
}

constexpr std::size_t defaultLength(NumberInputStyle style) {
    return style == NumberInputStyle::CC_NUMBER ? 19 : 30;
}
}  // namespace

NumpadControl::NumpadControl() : mLine(stage::make<NumpadTextInput>()) {
    addStyleType("NumpadControl");
    setInputStyle(NumberInputStyle::NUMBER);
}

std::string NumpadControl::getCreditCard(std::string_view text) {
    std::string digits(text);
    std::erase(digits, ' ');
    return digits;
}

std::string NumpadControl::formatCreditCard(std::string_view text) {
    constexpr std::size_t group = 4;
    auto result = getCreditCard(text);
    for (std::size_t at = group; at < result.size(); at += group + 1) result.insert(at, 1, ' ');
    return result;
}

// ---- what a field tells it

void NumpadControl::setTextInput(const std::shared_ptr<stage::TextInput>& input) {
    mTextInput = input;
    load();
}

void NumpadControl::setInputStyle(NumberInputStyle style) {
    mInputStyle = style;
    if (mMaxLength == 0) mMaxLength = defaultLength(style);
    mLine->setInputStyle(style);
}

void NumpadControl::load(Typing typing) {
    mTyping = typing;
    mEdited = false;
    const auto input = textInput();
    if (!input) return;
    TypedNumber::Rules rules{.isNumber = mInputStyle == NumberInputStyle::NUMBER,
                             .countsThousands = typing == Typing::THOUSANDS,
                             .isMoney = typing == Typing::MONEY};
    if (isEnabled(NumpadKey::K)) {
        rules.thousand = NumpadKey::K.text();
        rules.million = NumpadKey::M.text();
    }
    const auto text = mInputStyle == NumberInputStyle::CC_NUMBER ? getCreditCard(input->text()) : input->text();
    constexpr std::size_t decimalsBeforePips = 2;
    const auto point = typing == Typing::OVER_PIPS ? text.find('.') : std::string::npos;
    const auto marked = point == std::string::npos ? point : point + 1 + decimalsBeforePips;
    mLine->edit([&](TypedNumber& number) { number.start(text, rules, marked); });
    input->selectRange(mLine->number().anchor(), mLine->number().active());
}

void NumpadControl::enableKey(const NumpadKey& key, bool enabled) {
    std::erase(mDisabledKeys, key.keyCode);
    if (!enabled) mDisabledKeys.push_back(key.keyCode);
    for (auto& button : mButtons) {
        if (button->keyCode() == key.keyCode) button->setEnabled(enabled);
    }
}

// ---- keys

bool NumpadControl::isEnabled(const NumpadKey& key) const {
    return std::ranges::find(mDisabledKeys, key.keyCode) == mDisabledKeys.end();
}

bool NumpadControl::pressKeyboardKey(const stage::KeyEvent& event) {
    if (event.key == stage::Key::character && !event.text.empty() && !event.control && !event.alt) {
        type(event.text);
        return true;
    }
    const auto* key = padKeyOf(event);
    if (key && isEnabled(*key)) press(*key);
    return key || moveCursor(event);
}

bool NumpadControl::moveCursor(const stage::KeyEvent& event) {
    const auto at = mLine->number().active();
    std::size_t to = 0;
    switch (event.key) {
        case stage::Key::left:
            to = at - (at > 0);
            break;
        case stage::Key::right:
            to = at + 1;
            break;
        case stage::Key::home:
            break;
        case stage::Key::end:
            to = std::string::npos;
            break;
        case stage::Key::remove:
            edit([](TypedNumber& number) { number.erase(true); });
            return true;
        default:
            return false;
    }
    mLine->edit([&](TypedNumber& number) { number.select(event.shift ? number.anchor() : to, to); });
    return true;
}

// A sign that the field cannot take is typed all the same: without it the text would be another valid number.
void NumpadControl::type(std::string_view text) {
    const bool isNumber = mInputStyle == NumberInputStyle::NUMBER;
    if (!isNumber && base::characterCount(mLine->text()) >= mMaxLength) return;
    edit([&](TypedNumber& number) { number.type(text); }, true);
}

void NumpadControl::press(const NumpadKey& key) {
    if (!textInput()) return;
    const auto keepAlive = shared_from_this();
    if (&key == &NumpadKey::BACKSPACE)
        edit([](TypedNumber& number) { number.erase(); });
    else if (&key == &NumpadKey::UP)
        step(NumberEditEvent::UP);
    else if (&key == &NumpadKey::DOWN)
        step(NumberEditEvent::DOWN);
    else if (&key == &NumpadKey::BACK)
        dispatch(NumpadEvent(NumpadEvent::BACK));
    else if (&key == &NumpadKey::NEXT)
        dispatch(NumpadEvent(NumpadEvent::NEXT));
    else if (&key == &NumpadKey::DONE)
        dispatch(NumpadEvent(NumpadEvent::DONE));
    else
        type(key.text());
}

// Who types the number that is there already has chosen it.
void NumpadControl::edit(const std::function<void(TypedNumber&)>& change, bool isTyped) {
    const auto input = textInput();
    const auto before = mLine->text();
    mLine->edit(change);
    const auto text = mLine->text();
    if (!input || (text == before && !isTyped)) return;
    const auto keepAlive = shared_from_this();
    mEdited = true;
    input->setText(mInputStyle == NumberInputStyle::CC_NUMBER ? formatCreditCard(text) : text);
    input->dispatch(base::Event(stage::change));
}

// The stepped number is one that the field holds: typing replaces it.
void NumpadControl::step(base::EventType<NumberEditEvent> direction) {
    const auto stepper = mStepper.lock();
    const auto input = textInput();
    const auto before = input->text();
    NumberEditEvent event(direction);
    if (stepper)
        stepper->dispatch(event);
    else
        dispatch(event);
    if (input->text() != before) load(mTyping);  // otherwise what was typed must still be checked
}

// ---- the grid

void NumpadControl::createChildren() {
    SkinnableComponent::createChildren();
    const auto measure = [this](const char* name) { return getStyle(name).number(); };
    mMeasures = {measure("paddingLeft"),   measure("paddingTop"),    measure("paddingRight"),
                 measure("paddingBottom"), measure("horizontalGap"), measure("verticalGap"),
                 measure("textInputGap")};
    addChild(mLine);
    for (const auto* key : keyGrid) {
        mButtons.push_back(createButton(*key));
        addChild(mButtons.back());
    }
}

std::shared_ptr<NumpadButton> NumpadControl::createButton(const NumpadKey& key) {
    auto button = stage::make<NumpadButton>();
    auto style = key.buttonStyle.empty() ? std::string() : getStyle(key.buttonStyle).text();
    button->setStyleName(style.empty() ? getStyle("buttonStyleName").text() : std::move(style));
    button->setKeyCode(key.keyCode);
    button->setLabel(key.text());
    button->setEnabled(isEnabled(key));
    for (const auto& [owner, icon] : keyIcons) {
        if (owner == &key) button->setIcon(getStyle(icon));
    }
    button->keep(button->subscribe(stage::click, [this, &key](stage::PointerEvent&) { press(key); }));
    return button;
}

void NumpadControl::measure() {
    double cellWidth = 0, cellHeight = 0;
    for (const auto& button : mButtons) {
        cellWidth = std::max(cellWidth, button->preferredWidth());
        cellHeight = std::max(cellHeight, button->preferredHeight());
    }
    const auto rows = static_cast<double>((mButtons.size() + keyColumns - 1) / keyColumns);
    const double keys = cellWidth * keyColumns + mMeasures.horizontalGap * (keyColumns - 1);
    const double height = mMeasures.top + mLine->preferredHeight() + mMeasures.inputGap + cellHeight * rows +
                          mMeasures.verticalGap * (rows - 1) + mMeasures.bottom;
    setMeasuredSize(mMeasures.left + std::max(keys, mLine->preferredWidth()) + mMeasures.right,
                    std::floor(height + 0.5));
}

void NumpadControl::updateDisplayList(double width, double height) {
    SkinnableComponent::updateDisplayList(width, height);
    if (width == 0 || height == 0) return;
    const double room = width - mMeasures.left - mMeasures.right;
    mLine->setLayoutBounds({mMeasures.left, mMeasures.top, room, mLine->preferredHeight()});
    const double column = std::ceil((room - mMeasures.horizontalGap * (keyColumns - 1)) / keyColumns);
    double y = std::floor(mMeasures.top + mLine->preferredHeight() + mMeasures.inputGap + 0.5);
    for (std::size_t i = 0; i < mButtons.size(); ++i) {
        auto& button = *mButtons[i];
        const double x = mMeasures.left + static_cast<double>(i % keyColumns) * (column + mMeasures.horizontalGap);
        button.setLayoutBounds({x, y, column, button.preferredHeight()});
        if (i % keyColumns == keyColumns - 1) y += mMeasures.verticalGap + button.preferredHeight();
    }
}

}  // namespace ui
