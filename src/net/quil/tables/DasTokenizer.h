// Splits a server's table text: lines end at a line feed, fields at ";". Nothing is quoted, escaped or trimmed.
//
//     DasTokenizer text(answer);
//     while (text.nextLine())
//         while (text.nextField()) use(text.line(), text.field(), text.value());
//
// A ";" that ends the whole text opens no further field, and a line feed that ends it opens a line without fields.
#pragma once

#include <string_view>

namespace net::quil {

class DasTokenizer {
public:
    static constexpr char TOKEN_SEPARATOR = ';';
    static constexpr char TOKEN_LINE_END = '\n';

    explicit DasTokenizer(std::string_view text) : mRest(text) {}

    bool nextLine();   // there is always a first one
    bool nextField();  // of this line

    // Both count from 0.
    int line() const { return mLine; }
    int field() const { return mField; }
    std::string_view value() const { return mValue; }  // a part of the text

private:
    std::string_view mRest;
    std::string_view mLineRest;
    std::string_view mValue;
    int mLine = -1;
    int mField = -1;
    bool mIsLastLine = false;
    bool mHasField = false;
};

}  // namespace net::quil
