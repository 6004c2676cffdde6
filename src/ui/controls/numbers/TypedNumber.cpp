#include "ui/controls/numbers/TypedNumber.h"

#include <algorithm>
#include <utility>

#include "base/AsciiCase.h"
#include "base/Convertor.h"
#include "base/Utf8.h"
#include "ui/format/MoneyText.h"

namespace ui {

namespace {

constexpr std::string_view digitSigns = "0123456789";

bool isClientSign(char sign) { return std::string_view(",()[]").find(sign) != std::string_view::npos; }

std::string withoutClientSigns(std::string_view text) {
    std::string result(text);
    std::erase_if(result, isClientSign);
    return result;
}

// What separates thousands in some language or groups the digits of a card.
bool isIgnored(std::string_view character, bool isNumber) {
    constexpr std::string_view gaps[] = {" ", "\u00A0", "\u202F", "\u2009", "'", "\u2019"};
    return std::ranges::find(gaps, character) != std::end(gaps) || (!isNumber && character == "-");
}

// The sign that separates thousands also if it is the only one in the text. Prices always have a decimal point.
char groupSign(bool isMoney) {
    const auto sign = MoneyText::groupSeparator();
    return sign == "," || (isMoney && sign == ".") ? sign[0] : '\0';
}

// "1,234,567", but not "0,123" or "1,23".
bool isGrouped(std::string_view number, char separator) {
    if (number.starts_with('-')) number.remove_prefix(1);
    auto end = number.find(separator);
    if (end == std::string_view::npos) return true;
    if (end == 0 || end > 3 || number.starts_with('0')) return false;
    while (end != std::string_view::npos) {
        number.remove_prefix(end + 1);
        end = number.find(separator);
        if (std::min(end, number.size()) != 3) return false;
    }
    return true;
}

// What is no number in any language gives a text that the client cannot read, such as "1.2.3".
std::string inClientForm(std::string typed, bool isMoney) {
    const auto last = typed.find_last_of(",.");
    if (last == std::string::npos) return typed;
    const char separator = typed[last], other = separator == ',' ? '.' : ',';
    const bool isSingle = typed.find(separator) == last, isMixed = typed.find(other) != std::string::npos;
    const bool startsDecimals =
        isSingle && (isMixed || separator != groupSign(isMoney) || !isGrouped(typed, separator));
    const auto whole = std::string_view(typed).substr(0, startsDecimals ? last : std::string::npos);
    const bool isValid = isGrouped(whole, startsDecimals ? other : separator);
    for (std::size_t i = 0; i < typed.size(); ++i) {
        if (typed[i] == ',' || typed[i] == '.') typed[i] = isValid && !(startsDecimals && i == last) ? ',' : '.';
    }
    return typed;
}

}  // namespace

void TypedNumber::start(std::string_view text, Rules rules, std::size_t markedFrom) {
    mRules = std::move(rules);
    mIsOld = mStartsAnew = mRules.isNumber;
    mSuffix.clear();
    for (const auto* suffix : {&mRules.thousand, &mRules.million}) {
        if (suffix->empty() || !text.ends_with(*suffix)) continue;
        mSuffix = *suffix;
        text.remove_suffix(suffix->size());
    }
    mDigits = text;
    mTyped.clear();
    mKept = withoutClientSigns(text.substr(0, markedFrom));
    mMarked = withoutClientSigns(text).size() - mKept.size();
    mActive = length();
    mAnchor = std::min(markedFrom, mActive);
}

std::string TypedNumber::text() const {
    const auto number = shownDigits();
    return number.empty() && mSuffix == impliedSuffix() ? number : number + mSuffix;
}

std::string TypedNumber::shownDigits() const {
    if (mIsOld || !mRules.isNumber) return mDigits;
    const auto number = inClientForm(mDigits, mRules.isMoney);
    return mRules.isMoney ? MoneyText::withSeparatorsOfLanguage(number) : number;
}

std::string TypedNumber::withoutGroups(std::string_view shown) const {
    if (mRules.isMoney) return MoneyText::withoutGroups(shown);
    return mIsOld ? withoutClientSigns(shown) : base::Convertor::toThousandsUnseparatedNumberString(shown);
}

std::size_t TypedNumber::length() const { return base::characterCount(mDigits); }

// ---- keys

void TypedNumber::type(std::string_view character) {
    if (isIgnored(character, mRules.isNumber)) return;
    if (!mStartsAnew) return insert(character);
    mTyped += character;
    if (mTyped.size() <= mMarked && mTyped.find_first_not_of(digitSigns) == std::string::npos) {
        mIsOld = false;
        mDigits = mKept + mTyped;
        mAnchor = mActive = length();
        return;
    }
    mIsOld = mStartsAnew = false;
    mDigits.clear();
    mSuffix = impliedSuffix();
    mAnchor = mActive = 0;
    for (std::size_t i = 0; i < base::characterCount(mTyped); ++i) insert(base::characters(mTyped, i, 1));
}

void TypedNumber::insert(std::string_view character) {
    for (const auto* suffix : {&mRules.thousand, &mRules.million}) {
        if (!suffix->empty() && base::toLower(character) == base::toLower(*suffix)) {
            mSuffix = *suffix;
            return;
        }
    }
    replace(std::min(mAnchor, mActive), std::max(mAnchor, mActive), character);
}

void TypedNumber::erase(bool forward) {
    edit();
    if (mAnchor != mActive)
        replace(std::min(mAnchor, mActive), std::max(mAnchor, mActive), {});
    else if (forward)
        replace(mActive, mActive + 1, {});
    else if (mActive == length() && mSuffix != impliedSuffix())
        mSuffix = impliedSuffix();
    else if (mActive > 0)
        replace(mActive - 1, mActive, {});
}

void TypedNumber::select(std::size_t anchor, std::size_t active) {
    mAnchor = std::min(anchor, length());
    mActive = std::min(active, length());
    edit();
}

// Separators of thousands would be in the way: "1,500" without its last digit is "150".
void TypedNumber::edit() {
    mStartsAnew = false;
    if (!mRules.isNumber) return;
    const auto shown = shownDigits();
    for (auto* position : {&mAnchor, &mActive})
        *position = base::characterCount(withoutGroups(base::characters(shown, 0, *position)));
    mDigits = withoutGroups(shown);
    mIsOld = false;
}

void TypedNumber::replace(std::size_t from, std::size_t to, std::string_view text) {
    mDigits = std::string(base::characters(mDigits, 0, from)) + std::string(text) +
              std::string(base::characters(mDigits, std::min(to, length())));
    mAnchor = mActive = from + base::characterCount(text);
}

}  // namespace ui
