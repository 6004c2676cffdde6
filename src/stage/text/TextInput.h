// One line of editable text. All input (keys, the native line edit, a number pad) goes through `replaceText`; the
// component decides what is accepted and owns the text.
//
// "change" is dispatched for typing, "valueCommit" for every change. Positions count characters.
#pragma once

#include <string>
#include <string_view>

#include "stage/Events.h"
#include "stage/FingerWatch.h"
#include "stage/SkinnableComponent.h"
#include "stage/text/EditedText.h"

namespace stage {

class TextInput : public SkinnableComponent {
public:
    TextInput();

    const std::string& text() const { return mText; }
    void setText(std::string text);  // unfiltered: the restrictions below apply to typing only
    std::size_t selectionAnchorPosition() const { return mAnchor; }
    std::size_t selectionActivePosition() const { return mActive; }  // the position of the cursor
    void selectRange(std::size_t anchor, std::size_t active);
    void selectAll();

    bool editable() const { return mEditable; }  // by keys; else only code and pads write into it
    void setEditable(bool editable);
    // Characters that can be typed: "0-9,." or, after "^", those that cannot; "\" before "-", "^" and "\". Empty:
    // all.
    const std::string& restrict() const { return mRestrict; }
    void setRestrict(std::string characters) { mRestrict = std::move(characters); }
    std::size_t maxChars() const { return mMaxChars; }  // 0 for no limit
    void setMaxChars(std::size_t count) { mMaxChars = count; }
    bool displayAsPassword() const { return mPassword; }
    void setDisplayAsPassword(bool password);
    const std::string& prompt() const { return mPrompt; }  // shown while there is no text
    void setPrompt(std::string prompt);

    // Replaces these characters with the allowed part of the typed text and puts the cursor after it. False if
    // nothing changed.
    bool replaceText(std::size_t from, std::size_t to, std::string_view typed);
    void type(std::string_view text);  // in place of the selection
    void erase(bool forward);          // the selection, else one character

    // The text that an input method is still composing: shown at the cursor, but not yet part of the text.
    void setComposition(std::string text);

    void setEnabled(bool enabled) override;
    bool takesFocus() const override { return true; }

protected:
    std::string skinState() const override;  // "focused" beside "normal" and "disabled"
    void partAdded(const SkinPartBase& part) override;
    void commitProperties() override;

    SkinPart<EditedText> mTextDisplay{*this, "textDisplay", Optional};

private:
    bool isAllowed(std::string_view character) const;
    void keyPressed(KeyEvent& event);
    void placeCursor(PointerEvent& event, bool extend);
    void moveCursor(std::size_t to, bool extend) { selectRange(extend ? mAnchor : to, to); }
    void focusChanged(bool focused);

    std::string mText, mRestrict, mPrompt, mComposition;
    std::size_t mAnchor = 0, mActive = 0, mMaxChars = 0;
    bool mEditable = true, mPassword = false, mFocused = false;
    base::Subscription mKey, mPress, mFocusIn, mFocusOut;
    FingerWatch mFinger;
};

}  // namespace stage
