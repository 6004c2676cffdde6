// The text on the number pad's line, and what typing does to it.
//
// The field already holds a number when the pad comes to it. The first key starts a new number; only digits that
// are typed over marked ones replace just those. After a key that edits the old number (backspace, a move of the
// cursor), typing continues at the cursor.
//
// A number may be typed with the separators of any language. The text always shows how the client will read it:
// "." before the decimals and "," between thousands. Money is shown with the separators of the trader's language.
#pragma once

#include <string>
#include <string_view>

namespace ui {

class TypedNumber {
public:
    struct Rules {
        bool isNumber = true;           // false for card and account numbers: typing continues at the cursor
        std::string thousand, million;  // the suffixes of an amount; empty for other numbers
        bool countsThousands = false;   // an amount without a suffix gets that of thousands at once
        bool isMoney = false;
    };

    // What the field holds. Its digits from this character on are marked.
    void start(std::string_view text, Rules rules, std::size_t markedFrom = std::string::npos);

    std::string text() const;
    std::size_t anchor() const { return mAnchor; }  // of the selection, in characters
    std::size_t active() const { return mActive; }  // the position of the cursor, never behind a suffix

    void type(std::string_view character);
    void erase(bool forward = false);  // the selection, else one character
    void select(std::size_t anchor, std::size_t active);

private:
    std::size_t length() const;
    std::string impliedSuffix() const { return mRules.countsThousands ? mRules.thousand : std::string(); }
    void edit();
    std::string shownDigits() const;
    std::string withoutGroups(std::string_view shown) const;
    void insert(std::string_view character);
    void replace(std::size_t from, std::size_t to, std::string_view text);

    Rules mRules;
    std::string mDigits, mSuffix;  // the digits with the separators that were typed
    std::size_t mAnchor = 0, mActive = 0;
    bool mIsOld = false;        // the digits are as the client wrote them
    bool mStartsAnew = false;   // typing replaces them
    std::string mKept, mTyped;  // what precedes the marked digits; what was typed since the start
    std::size_t mMarked = 0;    // the number of marked digits
};

}  // namespace ui
