// A client that logs in to the practice broker through one protocol family, under a simulated clock.
#pragma once

#include <gtest/gtest.h>

#include <string_view>

#include "net/quil/BrokerFixture.h"

namespace net {

struct FamilyCase {
    const char* connection;
    const char* session;
    unsigned seed = 7;

    bool isQuil() const { return connection == std::string_view("Practice"); }
    bool resumesSessions() const { return connection == std::string_view("Practice vorn2"); }
    friend void PrintTo(const FamilyCase& each, std::ostream* out) {
        *out << each.connection << ", " << each.session;
    }
};

class FamilyFixture : public quil::QuilSessionTest, public testing::WithParamInterface<FamilyCase> {
protected:
    ITradingSession& logIn() {
        return QuilSessionTest::logIn(GetParam().session, "several", GetParam().connection);
    }
};

}  // namespace net
