/*
 * Checks how an exception's code and message are derived from the server's text, and when a text
 * resource takes the place of that message. The table goes through fromText(), the last check
 * through the constructor.
 */
#include "net/session/DatabaseException.h"

#include <gtest/gtest.h>

#include "base/Context.h"
#include "base/ResourceManager.h"

namespace net {
namespace {

TEST(DatabaseExceptionTest, FindsNumberAndMessageInTheServersText) {
    const base::Context context;
    auto& texts = base::ResourceManager::instance();
    texts.setText("en_US", "fxrvTextResources", "IDERRORA_20101", "The login is wrong.");
    // This number has a text too, yet the server's own message is expected, unlike for 20101.
    texts.setText("en_US", "fxrvTextResources", "IDERRORA_20175", "never shown");
    texts.setText("en_US", "fxrvTextResources", "MsgDatabaseError", "Error {0}");

    // Lines with the GRUM exception are left out, in capitals or not. What precedes the first
    // colon goes even if it holds no number: "Fault: ORA-20101 happened" gives code 0. An empty
    // message becomes "Error 5" for code 5, but stays empty for code 0.
    const struct {
        const char* text;
        int code;
        const char* message;
    } cases[] = {
        {"ORA-20104: Timeout\r\nGRUM Exception at 5\r\nTry later", 20104, " Timeout\nTry later"},
        {"grum exception\n\nora-20101: whatever", 20101, "The login is wrong."},
        {"ORA-20175: Market closed", 20175, " Market closed"},
        {"Fault: ORA-20101 happened", 0, " ORA-20101 happened"},
        {"ORA-20104 without a colon", 0, "ORA-20104 without a colon"},
        {"ORA-:no number", 0, "no number"},
        {"Plain words\nmore", 0, "Plain words\nmore"},
        {"grum exception", 0, ""},
        {"", 0, ""},
        {"ORA-5:", 5, "Error 5"},
    };
    for (const auto& c : cases) {
        const auto error = DatabaseException::fromText(c.text);
        EXPECT_EQ(error.code(), c.code) << c.text;
        EXPECT_EQ(error.message(), c.message) << c.text;
    }
    EXPECT_EQ(DatabaseException("Wrong username or password", 20101).message(), "The login is wrong.");
}

}  // namespace
}  // namespace net
