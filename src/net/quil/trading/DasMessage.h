// Changes of the server's tables, as a poll brings them.
#pragma once

#include "net/quil/message/FieldGroup.h"
#include "net/quil/message/FixDefs.h"
#include "net/quil/trading/InputObject.h"

namespace net::quil {

class DasMessage final : public InputObject {
public:
    explicit DasMessage(const FieldGroup& message)
        : InputObject(InputObjectType::DasMessage), text(message.text(FixDefs::FLDTAG_TEXT)) {}

    const std::string text;
};

}  // namespace net::quil
