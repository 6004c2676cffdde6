// A status report about a connection or a stream, from the server or from the connection itself.
#pragma once

#include <string>
#include <string_view>

#include "base/Value.h"

namespace net::rtmp {

struct Status {
    std::string code;              // "NetStream.Play.Start"
    std::string level = "status";  // or "warning", "error"
    std::string description;       // in the server's words; the connection itself gives none

    bool isError() const { return level == "error"; }

    // Its wire form is a record with these members.
    static Status of(const base::Value& record);
    base::Value toValue() const;

    friend bool operator==(const Status&, const Status&) = default;
};

// The codes that the connection itself gives; servers know many more.
namespace statusCode {
inline constexpr std::string_view connected = "NetConnection.Connect.Success";
inline constexpr std::string_view rejected = "NetConnection.Connect.Rejected";
inline constexpr std::string_view connectFailed = "NetConnection.Connect.Failed";
inline constexpr std::string_view closed = "NetConnection.Connect.Closed";
inline constexpr std::string_view callFailed = "NetConnection.Call.Failed";
}  // namespace statusCode

}  // namespace net::rtmp
