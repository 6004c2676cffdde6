// A stream that the server plays to the client, for the data messages in it; sound and pictures are ignored.
#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>

#include "net/rtmp/Command.h"
#include "net/rtmp/Status.h"

namespace net::rtmp {

class ClientLine;
struct OpenStream;

// What the other end may call or send, by name.
using Methods = std::map<std::string, std::function<void(const Values& arguments)>, std::less<>>;

// Made by Connection::openStream. No event comes after its end, and it may be destroyed inside one.
class Stream final {
public:
    struct Events {
        std::function<void(const Status&)> status;
        Methods data;
    };

    Stream(std::weak_ptr<ClientLine> line, std::shared_ptr<OpenStream> stream);
    ~Stream();
    Stream(const Stream&) = delete;
    Stream& operator=(const Stream&) = delete;

    void play(std::string_view name);  // replaces what is being played
    void stop();

private:
    std::weak_ptr<ClientLine> mLine;
    std::shared_ptr<OpenStream> mStream;
};

}  // namespace net::rtmp
