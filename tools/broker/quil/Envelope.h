// How batches travel over HTTP: requests in a header, packed; answers in the body, where clients that ask for
// frames may get quotes as bytes instead.
#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "broker/Service.h"
#include "net/quil/message/Message.h"

namespace broker::quil {

std::optional<net::quil::MessageList> readBatch(const base::HttpRequest& request);
bool wantsFrames(const base::HttpRequest& request);

base::HttpResponse batchResponse(const net::quil::MessageList& answers, bool framed);
base::HttpResponse marketDataResponse(std::string_view quotes);

}  // namespace broker::quil
