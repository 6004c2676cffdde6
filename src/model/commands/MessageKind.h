// Whether a request waits for an answer, which is matched by its request id, or goes one way.
#pragma once

namespace model {

enum class MessageKind { Message, Request };

}  // namespace model
