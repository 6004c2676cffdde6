/*
 * Checks how a row turns its fields into texts, numbers, flags and dates, and how rates are
 * formatted. Reads go by field name, and the text of a number also depends on the column in its
 * table. The row belongs to the offers table but is never added to it.
 */
#include "model/rows/Row.h"

#include <cmath>
#include <stdexcept>

#include "ModelFixture.h"
#include "PlainTable.h"
#include "model/FastRateFormatter.h"

namespace model {

namespace {

class RowTest : public ModelFixture {
protected:
    RowTest() : ModelFixture(PlainTable::create), row(std::make_shared<PlainRow>(*model.offers())) {}

    std::shared_ptr<PlainRow> row;
};

}  // namespace

TEST_F(RowTest, fieldsAreReadByNameAndByTheColumnsKind) {
    row->setObject("name", "EUR/USD");
    row->setObject("number", "42");  // servers send texts
    row->setRate(1.23456);
    row->setTime(base::CivilTime::of(2026, 3, 9, 7, 5));

    EXPECT_EQ(row->getString("name"), "EUR/USD");
    EXPECT_EQ(row->getString("number"), "42");
    EXPECT_EQ(row->getString("rate"), "1.23456");
    EXPECT_EQ(row->getString("time"), "3/09/2026 07:05");
    EXPECT_EQ(row->getString("undescribed"), "");  // a number that the table doesn't describe has no text
    EXPECT_EQ(row->getString("unknown"), "");
#ifdef NDEBUG
    // With NDEBUG an unknown name gives an absent value, without it the read throws; getString()
    // above gives an empty text in both builds.
    EXPECT_TRUE(row->getObject("unknown").isAbsent());
#else
    EXPECT_THROW(row->getNumber("unknown"), std::logic_error);
#endif
    row->setRatePrecision(3);
    EXPECT_EQ(row->getString("rate"), "1.235");

    // 1.23456 isn't cut to 1: a rate with a fraction reads as 0, while 3 reads as 3.
    EXPECT_EQ(row->getInt("rate"), 0);
    row->setRate(3);
    EXPECT_EQ(row->getInt("rate"), 3);
    EXPECT_EQ(row->getNumber("name"), 0);
    EXPECT_FALSE(row->getBoolean("name"));
    EXPECT_FALSE(row->getDate("name"));

    // A text that isn't a number replaces the 3 by 0 rather than leaving it.
    row->setObject("rate", "garbage");
    EXPECT_EQ(row->rate(), 0);
    row->setObject("undescribed", 7.0);  // derived: stays as it is
    EXPECT_EQ(row->rate(), 0);
}

TEST_F(RowTest, ratesAreWrittenExactly) {
    // 999.999 carries into a new group of digits, and 1.005 gives 1.00 because the nearest double
    // lies just below it. 21474.83647 times 100,000 is 2147483647, the largest signed 32-bit
    // integer; 64123.45 goes past it.
    struct {
        double value;
        int precision;
        const char* text;
    } cases[] = {{1.23456, 5, "1.23456"},
                 {0.00012, 5, "0.00012"},
                 {0, 3, "0.000"},
                 {1234567.891, 2, "1,234,567.89"},
                 {999.999, 2, "1,000.00"},
                 {12345, 0, "12,345"},
                 {2.5, 0, "3"},
                 {1.005, 2, "1.00"},
                 {std::nan(""), 5, "0.00000"},
                 {-1234.5, 1, "-1,234.5"},
                 {-0.00012, 5, "-0.00012"},
                 {21474.83647, 5, "21,474.83647"},
                 {64123.45, 5, "64,123.45000"}};
    for (auto& [value, precision, text] : cases) EXPECT_EQ(FastRateFormatter::format(value, precision), text);
}

}  // namespace model
