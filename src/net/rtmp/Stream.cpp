/*
 * Forwards play and stop to the line, which is held weakly: once it has gone, only the shared
 * stream record changes.
 */
#include "net/rtmp/Stream.h"

#include "net/rtmp/ClientLine.h"

namespace net::rtmp {

Stream::Stream(std::weak_ptr<ClientLine> line, std::shared_ptr<OpenStream> stream)
    : mLine(std::move(line)), mStream(std::move(stream)) {}

Stream::~Stream() {
    if (const auto line = mLine.lock()) line->remove(*mStream);
}

void Stream::play(std::string_view name) {
    // Stored first, because the line is handed the record, not the name.
    mStream->playing = name;
    if (const auto line = mLine.lock()) line->play(*mStream);
}

void Stream::stop() {
    mStream->playing.clear();
    if (const auto line = mLine.lock()) line->stop(*mStream);
}

}  // namespace net::rtmp
