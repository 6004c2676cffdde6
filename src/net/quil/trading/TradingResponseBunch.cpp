#include "net/quil/trading/TradingResponseBunch.h"

#include "net/quil/message/FieldGroupList.h"
#include "net/quil/message/FixDefs.h"
#include "net/quil/message/Message.h"

namespace net::quil {

TradingResponseBunch::TradingResponseBunch(const FieldGroup& message)
    : InputObject(InputObjectType::ResponseBunch) {
    const auto embedded = message.getListValue(FixDefs::FLDTAG_EMBMSG);
    if (!embedded) return;
    for (const auto& group : embedded->groups()) {
        // Batches don't nest: hostile ones would go deeper than the stack.
        if (group->text(Message::TAG_MSGTYPE) == FixDefs::MSGTYPE_BRIXARESPONSEBATCH) continue;
        // An unknown message must not hide the answers after it.
        if (auto response = InputObjectFactory::create(*group)) mResponses.push_back(std::move(response));
    }
}

}  // namespace net::quil
