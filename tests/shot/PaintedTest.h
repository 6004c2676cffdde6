// The base of tests with parameters that paint with Qt, without a display.
#pragma once

#include <gtest/gtest.h>

#include <QApplication>
#include <memory>

template <class Parameter>
class PaintedTest : public testing::TestWithParam<Parameter> {
protected:
    static void SetUpTestSuite() {
        static int count = 1;
        static char name[] = "shot_tests", *arguments[] = {name, nullptr};
        application = std::make_unique<QApplication>(count, arguments);
    }
    static void TearDownTestSuite() { application.reset(); }

private:
    inline static std::unique_ptr<QApplication> application;
};
