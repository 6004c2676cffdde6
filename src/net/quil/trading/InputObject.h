// What the server sent, read from its message: an answer, a refusal, several of them, or changes of the tables.
#pragma once

#include <memory>
#include <string>

#include "base/Object.h"

namespace net::quil {

class FieldGroup;

enum class InputObjectType { DasMessage, Response, ErrorResponse, ResponseBunch, InitChartsResponse };

class InputObject : public base::Object {
public:
    InputObjectType type() const { return mType; }
    // Of the request that it answers; empty where it answers none.
    const std::string& requestId() const { return mRequestId; }

protected:
    explicit InputObject(InputObjectType type, std::string requestId = {})
        : mType(type), mRequestId(std::move(requestId)) {}

private:
    const InputObjectType mType;
    const std::string mRequestId;
};

using InputObjectRef = std::shared_ptr<InputObject>;

class InputObjectFactory {
public:
    // Null for a type of message that is none of these.
    static InputObjectRef create(const FieldGroup& message);
};

}  // namespace net::quil
