// The kind of an order that closes a position or is attached to an entry order.
#pragma once

namespace model {

enum class CloseOrderType { Stop, Limit };

}  // namespace model
