/*
 * Checks four small value types through their public calls. Value converts between text, number,
 * integer and boolean, and can hold a shared object. CivilTime turns calendar fields into
 * milliseconds since 1970 and back. Context keeps one object per type, and Result holds either a
 * value or an error. The tests build their own objects; the Context test also depends on scope,
 * because a living Context changes what Context::current() returns.
 */
#include "base/Value.h"

#include <gtest/gtest.h>

#include <cmath>

#include "base/Context.h"
#include "base/Record.h"
#include "base/Result.h"

namespace {

using base::CivilTime;
using base::Value;

TEST(Value, ConvertsByTheRulesOfStoredFilesAndServers) {
    struct Case {
        Value value;
        const char* text;
        double number;
        std::int32_t integer;
        bool boolean;
    };
    const double nan = std::nan("");
    // Absent and null both read as empty text but differ as numbers, NaN against 0. The text
    // "false" counts as true because it is not empty. 4294967297 is 2^32 + 1, so toInt() wraps it
    // round to 1.
    for (auto& c :
         {Case{Value(), "", nan, 0, false}, Case{nullptr, "", 0, 0, false}, Case{true, "true", 1, 1, true},
          Case{"false", "false", nan, 0, true}, Case{" 12.5 ", " 12.5 ", 12.5, 12, true}, Case{"", "", 0, 0, false},
          Case{4294967297.0, "4294967297", 4294967297.0, 1, true}, Case{nan, "NaN", nan, 0, false}}) {
        SCOPED_TRACE(c.text);
        EXPECT_EQ(c.value.toText(), c.text);
        // NaN compares unequal even to itself, so EXPECT_EQ could not pass for these rows.
        if (std::isnan(c.number))
            EXPECT_TRUE(std::isnan(c.value.toNumber()));
        else
            EXPECT_EQ(c.value.toNumber(), c.number);
        EXPECT_EQ(c.value.toInt(), c.integer);
        EXPECT_EQ(c.value.toBoolean(), c.boolean);
    }
    EXPECT_TRUE(Value("1").looselyEquals(1));
    EXPECT_TRUE(Value().looselyEquals(nullptr));
    EXPECT_FALSE(Value().looselyEquals(0));
}

TEST(Value, SharesObjectsAndFindsTheirType) {
    auto record = std::make_shared<base::Record>(base::Record{{"amount", 1000}});
    Value value = record;
    // The change goes through the value and is read back through the record, which proves that
    // both point to one object.
    value.object<base::Item>()->set("amount", 2000);
    EXPECT_EQ(record->get("amount"), Value(2000));
    EXPECT_EQ(value.object<base::ValueList>(), nullptr);
    EXPECT_TRUE(record->get("unknown").isAbsent());
}

TEST(CivilTime, CarriesOverAndRefusesOnRequest) {
    // Month 13 of 2025 is January 2026, and its day 0 is the day before the first: 31 December
    // 2025.
    EXPECT_EQ(CivilTime::of(2025, 13, 0), CivilTime::of(2025, 12, 31));
    EXPECT_EQ(CivilTime::of(1969, 12, 31, 23, 59, 59, 999).milliseconds(), -1);
    EXPECT_EQ(CivilTime(-1).fields(), (CivilTime::Fields{1969, 12, 31, 23, 59, 59, 999}));
    EXPECT_EQ(CivilTime::of(2026, 12, 26).weekday(), 6);
    EXPECT_EQ(CivilTime(-1).weekday(), 3);
    EXPECT_FALSE(CivilTime::ofValid({.year = 2025, .month = 2, .day = 29}));
    EXPECT_TRUE(CivilTime::ofValid({.year = 2024, .month = 2, .day = 29}));
}

TEST(Context, HoldsOneObjectPerTypeAndGivesBackTheOneBefore) {
    struct Counter {
        int value = 0;
    };
    base::Context outer;
    base::Context::current().get<Counter>().value = 1;
    {
        base::Context inner;
        // find() only looks while get() creates what is missing, so find() has to be asked first.
        EXPECT_EQ(base::Context::current().find<Counter>(), nullptr);
        EXPECT_EQ(base::Context::current().get<Counter>().value, 0);
    }
    EXPECT_EQ(base::Context::current().get<Counter>().value, 1);
}

TEST(Result, HoldsAValueOrAnError) {
    base::Result<std::string> answer = base::Error{404, "not found"};
    ASSERT_FALSE(answer);
    EXPECT_EQ(answer.error().code, 404);
    EXPECT_EQ(answer.valueOr("none"), "none");
    EXPECT_THROW(answer.value(), std::bad_variant_access);
    // Assigning a value replaces the error held until then.
    answer = std::string("here");
    EXPECT_EQ(*answer, "here");
}

}  // namespace
