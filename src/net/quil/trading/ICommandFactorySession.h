// What the command factory needs of the session that its commands are for.
#pragma once

#include <cstdint>
#include <optional>

#include "model/enums/UserKind.h"

namespace model {
class FXDataModel;
}

namespace net::quil {

class IMessageTransport;

class ICommandFactorySession {
public:
    virtual ~ICommandFactorySession() = default;

    virtual model::FXDataModel& dataModel() = 0;
    virtual std::optional<model::UserKind> userKind() const = 0;
    virtual std::int32_t userId() const = 0;            // from the login's answer
    virtual IMessageTransport* messageTransport() = 0;  // null while there is none
};

}  // namespace net::quil
