/*
 * Holds the text, the selection and the rules for typing, and leaves the drawing to its text part.
 * Keys lead to `type` or `erase`, and both end in `replaceText`, the one place where typing
 * changes the text and reports it. Setters only mark the properties as changed; `commitProperties`
 * then puts together what is displayed and passes it on. Positions count characters, not bytes,
 * from 0 to the length of the text.
 */
#include "stage/text/TextInput.h"

#include <algorithm>

#include "base/Utf8.h"
#include "stage/FocusManager.h"
#include "stage/Stage.h"

namespace stage {

namespace {

std::string_view head(std::string_view text, std::size_t count) { return base::characters(text, 0, count); }
std::string_view tail(std::string_view text, std::size_t from) { return base::characters(text, from); }

// One character of a rule, without its backslash.
std::string_view nextOfRule(std::string_view& rule) {
    // A backslash with nothing behind it stands for itself.
    if (rule.size() > 1 && rule.front() == '\\') rule.remove_prefix(1);
    const auto character = head(rule, 1);
    rule.remove_prefix(character.size());
    return character;
}

}  // namespace

TextInput::TextInput() {
    addStyleType("TextInput");
    setPointerChildren(false);
    mKey = subscribe(keyDown, this, &TextInput::keyPressed);
    mPress = subscribe(mouseDown, [this](PointerEvent& event) { placeCursor(event, false); });
    mFocusIn = subscribe(focusIn, [this](FocusEvent&) { focusChanged(true); });
    mFocusOut = subscribe(focusOut, [this](FocusEvent&) { focusChanged(false); });
}

// ---- what it holds

void TextInput::setText(std::string text) {
    if (mText == text) return;
    mText = std::move(text);
    // The old selection may lie beyond the new text, so the cursor goes to its end.
    mAnchor = mActive = base::characterCount(mText);
    invalidateProperties();
    // Unlike typing, this sends no `change`, so a listener to that event can set the text without
    // calling itself.
    dispatch(base::Event(valueCommit));
}

// Positions beyond the end are moved to it. The anchor may come after the active end, as when
// marking to the left, so users of the range have to sort the two.
void TextInput::selectRange(std::size_t anchor, std::size_t active) {
    const std::size_t length = base::characterCount(mText);
    anchor = std::min(anchor, length);
    active = std::min(active, length);
    if (mAnchor == anchor && mActive == active) return;
    mAnchor = anchor;
    mActive = active;
    invalidateProperties();
}

void TextInput::selectAll() { selectRange(0, base::characterCount(mText)); }

void TextInput::setEditable(bool editable) {
    mEditable = editable;
    invalidateProperties();
}

void TextInput::setDisplayAsPassword(bool password) {
    mPassword = password;
    invalidateProperties();
}

void TextInput::setPrompt(std::string prompt) {
    mPrompt = std::move(prompt);
    invalidateProperties();
}

void TextInput::setEnabled(bool enabled) {
    SkinnableComponent::setEnabled(enabled);
    invalidateProperties();
}

// ---- typing

bool TextInput::isAllowed(std::string_view character) const {
    // Control characters are refused whatever the rule says, line breaks in typed text included.
    if (static_cast<unsigned char>(character.front()) < ' ') return false;
    std::string_view rule = mRestrict;
    // Without a rule everything is allowed, and a rule that starts with "^" allows everything but
    // what it lists. Otherwise a character has to be listed.
    bool listed = true, allowed = rule.empty() || rule.front() == '^';
    while (!rule.empty()) {
        if (rule.front() == '^') {
            // Each "^" switches between allowing and forbidding for what follows, and the last
            // range that contains the character decides. With "a-z^x", "x" is first allowed and
            // then forbidden, while "y" stays allowed.
            listed = !listed;
            rule.remove_prefix(1);
            continue;
        }
        const auto first = nextOfRule(rule);
        auto last = first;
        // A "-" at the end of the rule has no second character, so it is read as a character
        // itself.
        if (rule.size() > 1 && rule.front() == '-') {
            rule.remove_prefix(1);
            last = nextOfRule(rule);
        }
        // UTF-8 sorts as its characters do.
        if (character >= first && character <= last) allowed = listed;
    }
    return allowed;
}

bool TextInput::replaceText(std::size_t from, std::size_t to, std::string_view typed) {
    const std::size_t length = base::characterCount(mText);
    // The end is limited before the start, so the range is never reversed. Erasing forward at the
    // end of the text becomes an empty range there.
    to = std::min(to, length);
    from = std::min(from, to);
    // With a limit of 10, a length of 8 and 3 characters to replace, there is room for 5. The
    // inner minimum keeps the unsigned result from wrapping when the text is already longer than
    // the limit. A limit of 0 means none.
    std::size_t room = mMaxChars ? mMaxChars - std::min(mMaxChars, length - (to - from)) : std::string::npos;
    std::string taken;
    std::size_t count = 0;
    for (std::size_t i = 0; i < base::characterCount(typed) && count < room; ++i) {
        const auto character = base::characters(typed, i, 1);
        // Characters that are not allowed are left out and use up no room, so the rest of a longer
        // text still gets in.
        if (!isAllowed(character)) continue;
        taken += character;
        ++count;
    }
    auto text = std::string(head(mText, from)) + taken + std::string(tail(mText, to));
    if (taken.empty() && !typed.empty()) return false;  // nothing of it was allowed: the selection stays, too
    // The cursor moves behind the new characters even if the text turns out to be the same, as
    // when a marked "a" is replaced by "a".
    mAnchor = mActive = from + count;
    invalidateProperties();
    if (text == mText) return false;
    mText = std::move(text);
    // A listener may let go of the last reference to this input while the events are sent. This
    // requires that a shared pointer owns the input.
    const auto keepAlive = shared_from_this();
    dispatch(base::Event(change));
    dispatch(base::Event(valueCommit));
    return true;
}

void TextInput::type(std::string_view text) {
    replaceText(std::min(mAnchor, mActive), std::max(mAnchor, mActive), text);
}

void TextInput::erase(bool forward) {
    // A marked range is erased in either direction by typing nothing over it. `replaceText` takes
    // an empty text as a wish to erase, not as a refused one.
    if (mAnchor != mActive)
        type("");
    else if (forward)
        replaceText(mActive, mActive + 1, "");
    else if (mActive > 0)
        replaceText(mActive - 1, mActive, "");
}

void TextInput::setComposition(std::string text) {
    if (mComposition == text) return;
    // Text still being composed is only displayed. It does not enter the text held here and sends
    // no event.
    mComposition = std::move(text);
    invalidateProperties();
}

void TextInput::keyPressed(KeyEvent& event) {
    // A listener that has prevented the default has dealt with the key.
    if (event.defaultPrevented()) return;
    const bool extend = event.shift;
    switch (event.key) {
        case Key::left:
            // Takes off 1 only where there is something to take it from, because the position is
            // unsigned.
            return moveCursor(mActive - (mActive > 0), extend);
        case Key::right:
            return moveCursor(mActive + 1, extend);
        case Key::home:
            return moveCursor(0, extend);
        case Key::end:
            return moveCursor(std::string::npos, extend);
        case Key::backspace:
            return mEditable ? erase(false) : void();
        case Key::remove:
            return mEditable ? erase(true) : void();
        case Key::space:
            return mEditable ? type(" ") : void();
        case Key::character:
            // Combinations with control or alt are not typed.
            return mEditable && !event.control && !event.alt ? type(event.text) : void();
        default:
            return;
    }
}

void TextInput::placeCursor(PointerEvent& event, bool extend) {
    if (!mTextDisplay || !mEditable) return;  // what a pad will replace stays marked
    // The position is worked out from what the text part displays, so that has to be up to date
    // first.
    validateProperties();                     // the text may have changed since the last frame
    moveCursor(mTextDisplay->positionAt(mTextDisplay->globalToLocal(event.point).x), extend);
    // Only the press itself starts following the pointer. The moves come back here with `extend`
    // set and stop at this line, having moved the active end.
    if (extend || !stage()) return;
    mFinger.follow(*stage(), [this](PointerEvent& move) { placeCursor(move, true); }, [](PointerEvent*) {});
}

// ---- showing it

void TextInput::focusChanged(bool focused) {
    mComposition.clear();
    mFocused = focused;
    invalidateSkinState();
}

// Disabled counts before focused, so an input that is disabled while it has the focus looks
// disabled.
std::string TextInput::skinState() const { return !enabled() ? "disabled" : mFocused ? "focused" : "normal"; }

void TextInput::partAdded(const SkinPartBase& part) {
    SkinnableComponent::partAdded(part);
    // The part may arrive after the text was set, so it has to be given the current content.
    if (part == mTextDisplay) invalidateProperties();
}

void TextInput::commitProperties() {
    SkinnableComponent::commitProperties();
    if (!mTextDisplay) return;
    EditedText::Content content{mText, mAnchor, mActive, mFocused, mFocused && mEditable, false};
    if (mPassword) {
        content.text.clear();
        // One dot for each character, so the positions of the selection fit the dots as well.
        for (std::size_t i = base::characterCount(mText); i > 0; --i) content.text += "\u2022";
    }
    if (!mComposition.empty()) {
        content.text =
            std::string(head(content.text, mActive)) + mComposition + std::string(tail(content.text, mActive));
        // The composed text is displayed as the selection. With "abc", the cursor at 1 and "xy"
        // composed, the display is "axybc" with 1 to 3 marked.
        content.anchor = mActive;
        content.active = mActive + base::characterCount(mComposition);
    } else if (mText.empty() && !mPrompt.empty()) {
        content.text = mPrompt;
        content.prompt = true;
    }
    // Dots in a row would run together.
    const bool spread = mPassword && !content.prompt;
    // A quarter of the type size, so 4 for size 16. The prompt of a password input is readable
    // text and gets no such spacing.
    mTextDisplay->setStyle("letterSpacing", spread ? StyleValue(textFormat().size / 4) : StyleValue());
    mTextDisplay->show(std::move(content));
}

}  // namespace stage
