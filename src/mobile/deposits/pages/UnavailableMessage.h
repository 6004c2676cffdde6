// What the trader is told when the back office fails at a step that moves no money.
#pragma once

#include <string_view>

#include "config/texts/MessagesResourceId.h"
#include "mobile/deposits/ws/KWDWebService.h"

namespace mobile {

constexpr std::string_view unavailableMessageId(int errorCode) {
    if (errorCode == KWDWebService::ERROR_REFUSED) return "MsgDepositRefused";
    return errorCode == KWDWebService::ERROR_ENTITY ? config::MessagesResourceId::MsgDepositInvalidEntity
                                                    : config::MessagesResourceId::MsgDepositFailedInitializeWS;
}

}  // namespace mobile
