/*
 * Turns commands into remote calls that carry the session id as their argument. A start while a
 * stream runs sends Stop first, so the server gets Stop and then the start method of the new mode.
 */
#include "net/session/price/DefaultPriceConnection.h"

#include "base/Log.h"
#include "base/NumberText.h"
#include "net/session/price/ByteArrayPriceDecoder.h"

namespace net {

namespace {

// An empty name means that there is nothing to start: without a mode, or with TieredVWAP, start
// returns without a call and its handler is never run.
std::string_view startMethod(std::optional<PriceStreamMode> mode) {
    if (!mode) return {};
    switch (*mode) {
        case PriceStreamMode::Standard:
            return "StartStandard";
        case PriceStreamMode::VWAP:
            return "StartVwap";
        case PriceStreamMode::Consolidated:
            return "StartConsolidated";
        case PriceStreamMode::Retail:
            return "StartRetail";
        case PriceStreamMode::TieredVWAP:
            break;
    }
    return {};
}

}  // namespace

std::unique_ptr<IPriceDecoder> DefaultPriceConnection::createPriceDecoder() {
    return std::make_unique<ByteArrayPriceDecoder>(target().symbols);
}

void DefaultPriceConnection::start(std::optional<PriceStreamMode> mode, ResultHandler handler) {
    const auto method = startMethod(mode);
    if (method.empty()) return;
    // This clears mStarted, so the flag is set again only after the new start has been sent.
    if (mStarted) stop({});
    send(method, std::move(handler));
    mStarted = true;
}

void DefaultPriceConnection::stop(ResultHandler handler) {
    mStarted = false;
    send("Stop", std::move(handler));
}

void DefaultPriceConnection::send(std::string_view method, ResultHandler handler) {
    base::Log::debug("Send " + std::string(method) + " at " + base::toText(network().loop.now().count()));
    callServer(method, sessionId(), std::move(handler));
}

}  // namespace net
