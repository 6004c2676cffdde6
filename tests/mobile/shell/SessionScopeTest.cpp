#include "mobile/shell/SessionScope.h"

#include <gtest/gtest.h>

#include <string>

#include "base/Context.h"

namespace mobile {

namespace {

std::string scopeLog;

// Writes its name when it is destroyed, and whether the object made first can still be found then.
template <char name>
struct Scoped {
    ~Scoped() {
        scopeLog += name;
        if (SessionScope::current().find<Scoped<'a'>>()) scopeLog += '+';
    }
};

}  // namespace

TEST(SessionScope, EndsItsObjectsInReverseOrderAndThoseOfTheScreensFirst) {
    const base::Context context;
    scopeLog.clear();
    {
        SessionScope scope;
        scope.get<Scoped<'a'>>();
        scope.get<Scoped<'b'>>();
        scope.beginScreens();
        scope.get<Scoped<'c'>>();
        scope.put(std::make_shared<Scoped<'d'>>());
        scope.get<Scoped<'b'>>();  // is there already
        scope.endScreens();
        EXPECT_EQ(scopeLog, "d+c+");
        EXPECT_FALSE(scope.find<Scoped<'c'>>());
    }
    EXPECT_EQ(scopeLog, "d+c+b+a");
    EXPECT_THROW(SessionScope::current(), std::logic_error);
}

}  // namespace mobile
