/*
 * Subscribes with one text of key=value fields taken from the subscriber, and has the answering
 * price data read by the extended binary decoder.
 */
#include "net/session/price/ByteArrayPriceConnection.h"

#include "net/session/price/ByteArrayPriceDecoderEx.h"

namespace net {

std::unique_ptr<IPriceDecoder> ByteArrayPriceConnection::createPriceDecoder() {
    return std::make_unique<ByteArrayPriceDecoderEx>(target().symbols);
}

// The stream is the one named in the subscriber, so the mode passed in has no effect here.
void ByteArrayPriceConnection::start(std::optional<PriceStreamMode>, ResultHandler handler) {
    callServer(METHOD_PRICE,
               "Subscribe;system_id=BRIXA;sub_system_id=" + mSubscriber.subId +
                   ";session_id=" + mSubscriber.sessionId + ";user_id=" + mSubscriber.userId +
                   ";price_stream=" + mSubscriber.priceStream,
               std::move(handler));
}

}  // namespace net
