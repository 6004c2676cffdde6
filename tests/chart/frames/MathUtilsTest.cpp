/*
 * Pins down the edge cases of number and geometry helpers: exact multiples and negatives,
 * non-finite doubles, and segments without length. The tests share no state and can run in any
 * order.
 */
#include <gtest/gtest.h>

#include <limits>

#include "chart/frames/MathUtils.h"

namespace chart {
namespace {

using base::Point;

TEST(MathUtils, RoundsToStepsAndHalvesUpward) {
    // An exact multiple still moves a whole step up, 10 to 15, while stepping down leaves it at
    // 10.
    EXPECT_EQ(MathUtils::roundUp(10, 5), 15);
    EXPECT_EQ(MathUtils::roundDown(10, 5), 10);
    EXPECT_EQ(MathUtils::roundUp(-4, 2), -2);
    EXPECT_EQ(MathUtils::roundDown(-3, 2), -4);
    EXPECT_EQ(MathUtils::round(2.5, 0), 3);
    EXPECT_EQ(MathUtils::round(-2.5, 0), -2);
    EXPECT_DOUBLE_EQ(MathUtils::round(1234.5, -2), 1200);
}

TEST(MathUtils, AWholePartIsDefinedForEveryNumber) {
    EXPECT_EQ(wholePart(-2.9), -2);
    EXPECT_EQ(wholePart(std::numeric_limits<double>::quiet_NaN()), 0);
    EXPECT_EQ(wholePart(std::numeric_limits<double>::infinity()), 0);
    // Finite values that are too large keep their sign and a large size instead of turning into 0
    // as infinity does.
    EXPECT_GT(wholePart(1e300), 100'000'000);
    EXPECT_LT(wholePart(-1e300), -100'000'000);
}

TEST(MathUtils, FindsTheNearestPointOfASegment) {
    const struct {
        Point a, b, p, nearest;
    } cases[] = {
        {{0, 0}, {10, 0}, {5, 7}, {5, 0}}, {{0, 0}, {10, 0}, {15, 3}, {10, 0}}, {{0, 0}, {10, 0}, {-2, 3}, {0, 0}},
        {{4, 0}, {4, 10}, {9, 6}, {4, 6}}, {{0, 0}, {10, 10}, {0, 10}, {5, 5}}, {{3, 3}, {3, 3}, {9, 9}, {3, 3}},
    };
    for (const auto& each : cases) EXPECT_EQ(MathUtils::getJointPoint(each.a, each.b, each.p), each.nearest);
}

TEST(MathUtils, TellsSidesApart) {
    EXPECT_TRUE(MathUtils::isPointBeyondBegin({5, 5}, {10, 10}, {20, 20}));
    EXPECT_FALSE(MathUtils::isPointBeyondBegin({5, 15}, {10, 10}, {20, 20}));
    // Being level with the begin on one axis is not enough: (10, 5) fails although its y is
    // smaller.
    EXPECT_FALSE(MathUtils::isPointBeyondBegin({10, 5}, {10, 10}, {20, 20}));
    EXPECT_EQ(MathUtils::getDistanceToLine({0, 0}, {1, 0}, {0, 1}), 1);
    EXPECT_EQ(MathUtils::getDistanceToLine({0, 0}, {1, 0}, {0, -1}), -1);
    // Equal line points give no direction, so the plain distance remains: sqrt(3² + 4²) = 5.
    EXPECT_EQ(MathUtils::getDistanceToLine({1, 1}, {1, 1}, {-2, -3}), 5);
}

}  // namespace
}  // namespace chart
