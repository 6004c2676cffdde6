// The numbers by which sessions and channels tell what went wrong.
#pragma once

namespace net {

// Puts the client's own small numbers and the server's larger ones into one plain int, so a single
// variable can carry either. A number other than 0 is not in itself a failure: 25 says that the
// login was executed, 26 that it was not.
struct Code {
    static constexpr int UNDEFINED = -1;
    static constexpr int VALID = 0;
    static constexpr int WRONG_RESPONSE_FORMAT = 1;
    static constexpr int UNEXPECTED_RESPONSE = 2;
    static constexpr int HOSTS_XML_SECURITY_ERROR = 3;
    static constexpr int HOSTS_XML_IO_ERROR = 4;
    static constexpr int HOSTS_XML_LOAD_ERROR = 5;
    static constexpr int HOSTS_XML_WRONG_FORMAT = 6;
    // The trading, command and price connections have four numbers each in the same order:
    // security, IO, net status, connect. A price number is therefore the trading one plus 8, as 16
    // is to 8.
    static constexpr int TRADING_CONNECTION_SECURITY_ERROR = 7;
    static constexpr int TRADING_CONNECTION_IO_ERROR = 8;
    static constexpr int TRADING_CONNECTION_NET_STATUS_ERROR = 9;
    static constexpr int TRADING_CONNECT_ERROR = 10;
    // Outside the run of its group, as 11 already belongs to the next one; 51 does the same for
    // prices.
    static constexpr int TRADING_CONNECTION_ASYNC_ERROR = 50;
    static constexpr int COMMAND_CONNECTION_SECURITY_ERROR = 11;
    static constexpr int COMMAND_CONNECTION_IO_ERROR = 12;
    static constexpr int COMMAND_CONNECTION_NET_STATUS_ERROR = 13;
    static constexpr int COMMAND_CONNECT_ERROR = 14;
    static constexpr int PRICE_CONNECTION_SECURITY_ERROR = 15;
    static constexpr int PRICE_CONNECTION_IO_ERROR = 16;
    static constexpr int PRICE_CONNECTION_NET_STATUS_ERROR = 17;
    static constexpr int PRICE_CONNECT_ERROR = 18;
    static constexpr int PRICE_CONNECTION_ASYNC_ERROR = 51;

    // An executed operation has an odd number; the next number means that it was not executed.
    static constexpr int START = 19, START_NOT_EXECUTED = 20;
    static constexpr int STOP = 21, STOP_NOT_EXECUTED = 22;
    static constexpr int CLOSE = 23, CLOSE_NOT_EXECUTED = 24;
    static constexpr int LOGIN = 25, LOGIN_NOT_EXECUTED = 26;
    static constexpr int LOGOUT = 27, LOGOUT_NOT_EXECUTED = 28;
    static constexpr int ACCOUNT = 29, ACCOUNT_NOT_EXECUTED = 30;
    static constexpr int SUBSCR_LIST = 31, SUBSCR_LIST_NOT_EXECUTED = 32;
    static constexpr int SUBSCRIBE = 33, SUBSCRIBE_NOT_EXECUTED = 34;
    static constexpr int UNSUBSCRIBE = 35, UNSUBSCRIBE_NOT_EXECUTED = 36;
    static constexpr int EXECUTION = 37, EXECUTION_NOT_EXECUTED = 38;
    static constexpr int ORDER = 39, ORDER_NOT_EXECUTED = 40;
    static constexpr int POSITION = 41, POSITION_NOT_EXECUTED = 42;
    // The last pair. 45 and 47 can start further ones, but 49 cannot, since its partner 50 is
    // taken.
    static constexpr int PASSWORD_CHANGE = 43, PASSWORD_CHANGE_NOT_EXECUTED = 44;

    // The server's own: a wrong PIN for the first, the second and the last time.
    static constexpr int LOGIN_PIN_FAILED_FIRST = 20164;
    // The three are consecutive, so subtracting 20163 gives the attempt: 2 here.
    static constexpr int LOGIN_PIN_FAILED_SECOND = 20165;
    static constexpr int LOGIN_PIN_FAILED_THIRD = 20166;
};

}  // namespace net
