// The kind of an order that closes a position or hangs on an entry order.
#pragma once

namespace model {

enum class CloseOrderType { Stop, Limit };

}  // namespace model
