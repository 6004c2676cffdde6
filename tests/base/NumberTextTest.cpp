/*
 * Checks the conversions between numbers and text, and from doubles to 32-bit integers, mostly
 * with tables of input and exact result. Writing gives the shortest text that reads back as the
 * same double. Reading comes in a strict form that answers NaN for bad text and in lenient forms
 * that fall back to 0 or to the leading digits. The rows sit on the borders where rounding,
 * overflow or notation changes.
 */
#include "base/NumberText.h"

#include <gtest/gtest.h>

#include <bit>
#include <cmath>
#include <limits>
#include <random>

namespace {

constexpr double nan = std::numeric_limits<double>::quiet_NaN();
constexpr double infinity = std::numeric_limits<double>::infinity();

struct WrittenNumber {
    double number;
    std::string_view text;
};

TEST(NumberText, WritesTheShortestText) {
    // Notation changes at two borders: 0.000001 is written in full but 9.99e-7 with an exponent,
    // and 1e20 in full but 1e+21 with one. Negative zero loses its sign.
    constexpr WrittenNumber cases[] = {
        {0, "0"},
        {-0.0, "0"},
        {1, "1"},
        {-17, "-17"},
        {0.1, "0.1"},
        {0.1 + 0.2, "0.30000000000000004"},
        {1.23456, "1.23456"},
        {-108.245, "-108.245"},
        {100000.5, "100000.5"},
        {1e-6, "0.000001"},
        {0.0000123, "0.0000123"},
        {9.99e-7, "9.99e-7"},
        {-1e-7, "-1e-7"},
        {5e-324, "5e-324"},
        {9007199254740992.0, "9007199254740992"},
        {123456789012345680000.0, "123456789012345680000"},
        {1e20, "100000000000000000000"},
        {1e21, "1e+21"},
        {1.5e300, "1.5e+300"},
        {1.7976931348623157e308, "1.7976931348623157e+308"},
        {nan, "NaN"},
        {infinity, "Infinity"},
        {-infinity, "-Infinity"},
    };
    for (const auto& [number, text] : cases) EXPECT_EQ(base::toText(number), text);
    EXPECT_EQ(base::toText(std::int32_t{-2147483648}), "-2147483648");
    EXPECT_EQ(base::toText(std::uint64_t{18446744073709551615u}), "18446744073709551615");
}

TEST(NumberText, ReadsBackWhatItWrote) {
    // The fixed seed makes a failure repeatable. Random bits reach exponents of every size, which
    // random values from a range would hardly do; patterns for NaN and infinity are skipped.
    std::mt19937_64 random(7);
    for (int i = 0; i < 20'000; ++i) {
        const auto number = std::bit_cast<double>(random());
        if (!std::isfinite(number)) continue;
        const auto text = base::toText(number);
        ASSERT_EQ(base::toNumber(text), number) << text;
    }
}

TEST(NumberText, ReadsNumbersAsScriptsDo) {
    // The four readers part ways on doubtful text. toNumber wants the whole text to be a number;
    // lenientNumber turns its NaN and infinities into 0. lenientInt cuts off the fraction and
    // gives 0 outside 32 bits, while leadingInt stops at the first character that is no digit and
    // wraps. So "2147483648" gives 0 in one and -2147483648 in the other, and "1e3" gives 1000 and
    // 1.
    constexpr struct {
        std::string_view text;
        double number;         // of toNumber
        double lenient;        // of lenientNumber
        std::int32_t integer;  // of lenientInt
        std::int32_t leading;  // of leadingInt
    } cases[] = {
        {"", 0, 0, 0, 0},
        {" \t\r\n", 0, 0, 0, 0},
        {"42", 42, 42, 42, 42},
        {"  -4.9\n", -4.9, -4.9, -4, -4},
        {"+4.9", 4.9, 4.9, 4, 4},
        {"\u00A01.5", 1.5, 1.5, 1, 1},
        {".5", 0.5, 0.5, 0, 0},
        {"5.", 5, 5, 5, 5},
        {"1e3", 1000, 1000, 1000, 1},
        {"1E+3", 1000, 1000, 1000, 1},
        {"0x1F", 31, 31, 31, 0},
        {"0x", nan, 0, 0, 0},
        {"0x1.8p1", nan, 0, 0, 0},
        {"0xG", nan, 0, 0, 0},
        {"2147483648", 2147483648.0, 2147483648.0, 0, -2147483648},
        {"-2147483648.9", -2147483648.9, -2147483648.9, -2147483648, -2147483648},
        {"1e400", infinity, 0, 0, 1},
        {"-1e400", -infinity, 0, 0, -1},
        {"1e-400", 0, 0, 0, 1},
        {"Infinity", infinity, 0, 0, 0},
        {"inf", nan, 0, 0, 0},
        {"nan", nan, 0, 0, 0},
        {"-nan(1)", nan, 0, 0, 0},
        {".", nan, 0, 0, 0},
        {"-", nan, 0, 0, 0},
        {"--1", nan, 0, 0, 0},
        {"+-1", nan, 0, 0, 0},
        {"1,5", nan, 0, 0, 1},
        {"1 2", nan, 0, 0, 1},
        {"1e", nan, 0, 0, 1},
        {"1e+", nan, 0, 0, 1},
        {"12345-67", nan, 0, 0, 12345},
        {"20112-locked", nan, 0, 0, 20112},
        {"ora-20112", nan, 0, 0, 0},
        {"abc", nan, 0, 0, 0},
    };
    for (const auto& row : cases) {
        const double number = base::toNumber(row.text);
        // NaN is not equal to itself, so a row that expects it needs the second test.
        EXPECT_TRUE(number == row.number || (std::isnan(number) && std::isnan(row.number)))
            << '"' << row.text << "\" gives " << number;
        EXPECT_EQ(base::lenientNumber(row.text), row.lenient) << row.text;
        EXPECT_EQ(base::lenientInt(row.text), row.integer) << row.text;
        EXPECT_EQ(base::leadingInt(row.text), row.leading) << row.text;
    }
}

TEST(NumberText, LongDigitsOverflowToInfinityAndUnderflowToZero) {
    EXPECT_EQ(base::toNumber(std::string(400, '9')), infinity);
    EXPECT_EQ(base::toNumber("0." + std::string(400, '0') + "1"), 0);
    EXPECT_EQ(base::toNumber("000" + std::string(400, '9')), infinity);
    EXPECT_EQ(base::toNumber("1" + std::string(400, '0') + "e-400"), 1);
    EXPECT_EQ(base::toNumber("1" + std::string(900, '0') + "e-400"), infinity);
    // The exponent itself is too long for any built-in integer, so it has to be capped while it is
    // read, not wrapped.
    EXPECT_EQ(base::toNumber("-1e99999999999999999999999"), -infinity);
    EXPECT_EQ(base::toNumber("1e-99999999999999999999999"), 0);
}

TEST(NumberText, FixedDecimalsAreTheNearestAndHalvesGoAwayFromZero) {
    // Rounding goes by the exact binary value: 1.125 is a true half and gives 1.13, while 0.045 is
    // stored slightly below the half and gives 0.04. The large rows rule out shortcuts: adding 0.5
    // to 4503599627370497 rounds to the even neighbour ending in 8, and multiplying
    // 562949953421312.125 by 100 loses the half. Negative decimals count as 0, and a result of
    // zero has no minus sign.
    constexpr struct {
        double number;
        int decimals;
        std::string_view text;
    } cases[] = {
        {1.005, 2, "1.00"},  // the real itself lies below the half
        {1.125, 2, "1.13"},
        {-1.125, 2, "-1.13"},
        {0.5, 0, "1"},
        {1.5, 0, "2"},
        {2.5, 0, "3"},
        {-2.5, 0, "-3"},
        {2.4999999999999996, 0, "2"},
        {0.045, 2, "0.04"},
        {1.23456, 5, "1.23456"},
        {12, 3, "12.000"},
        {-0.001, 2, "0.00"},
        {-0.0, 1, "0.0"},
        {0, 0, "0"},
        {999.995, 2, "1000.00"},
        {9.5, 0, "10"},
        {123456789.125, 2, "123456789.13"},
        {1e21, 2, "1e+21"},
        {nan, 2, "NaN"},
        {1.5, -3, "2"},
        {4503599627370497.5, 0, "4503599627370498"},
        {9007199254740991, 0, "9007199254740991"},
        {9007199254740992.0, 1, "9007199254740992.0"},
        {4503599627370497, 0, "4503599627370497"},
        {562949953421312.125, 2, "562949953421312.13"},
        {562949953421312.375, 2, "562949953421312.38"},
    };
    for (const auto& [number, decimals, text] : cases) EXPECT_EQ(base::toFixed(number, decimals), text);
}

TEST(NumberText, ThirtyTwoBitsWrapAndNotANumberIsZero) {
    // The fraction is cut first, then the rest is taken modulo 2^32. So -4.9 becomes -4, or
    // 4294967292 unsigned, and -3 * 2^32 - 5 becomes -5. 1e300 gives 0 because a double of that
    // size is a multiple of 2^32.
    constexpr struct {
        double number;
        std::int32_t integer;
        std::uint32_t unsignedInteger;
    } cases[] = {
        {4.9, 4, 4},
        {-4.9, -4, 4294967292u},
        {-1, -1, 4294967295u},
        {2147483648.0, -2147483648, 2147483648u},
        {4294967296.0 + 5, 5, 5},
        {-4294967296.0 * 3 - 5, -5, 4294967291u},
        {1e300, 0, 0},
        {nan, 0, 0},
        {infinity, 0, 0},
        {-infinity, 0, 0},
    };
    for (const auto& [number, integer, unsignedInteger] : cases) {
        EXPECT_EQ(base::toInt32(number), integer) << number;
        EXPECT_EQ(base::toUint32(number), unsignedInteger) << number;
    }
}

}  // namespace
