/*
 * Cuts lines off the front of the text and fields off the front of the line, as views into the
 * text, which must therefore outlive the tokenizer.
 */
#include "net/quil/tables/DasTokenizer.h"

#include <algorithm>

namespace net::quil {

bool DasTokenizer::nextLine() {
    if (mIsLastLine) return false;
    const auto end = mRest.find(TOKEN_LINE_END);
    mIsLastLine = end == std::string_view::npos;
    mLineRest = mRest.substr(0, end);
    mRest.remove_prefix(std::min(mLineRest.size() + 1, mRest.size()));
    ++mLine;
    mField = -1;
    mHasField = !mIsLastLine || !mLineRest.empty();
    return true;
}

bool DasTokenizer::nextField() {
    if (!mHasField) return false;
    const auto end = mLineRest.find(TOKEN_SEPARATOR);
    mValue = mLineRest.substr(0, end);
    mLineRest.remove_prefix(std::min(mValue.size() + 1, mLineRest.size()));
    // In "a;b;" the field b is the last one if this is the last line; before a line feed an empty
    // third one follows.
    mHasField = end != std::string_view::npos && (!mIsLastLine || !mLineRest.empty());
    ++mField;
    return true;
}

}  // namespace net::quil
