#include "net/quil/transport/JobDasPinger.h"

#include "base/NumberText.h"
#include "net/quil/message/FieldGroupList.h"
#include "net/quil/message/FixDefs.h"
#include "net/quil/message/MessageUtils.h"

namespace net::quil {

MessageRef JobDasPinger::createRequest() {
    mRequestId = mSession.createNextRequestId();
    auto message = std::make_shared<Message>(FixDefs::MSGTYPE_BRIXAREQUEST);
    MessageUtils::setMessageHeader(*message, mSession, mRequestId);
    message->setStringValue(FixDefs::FLDTAG_BRIXACOMMANDID, "37");

    auto params = std::make_shared<FieldGroupList>();
    const auto& cursor = mSession.cursor();
    MessageUtils::putStringParam(*params, "BrcastID", cursor.broadcastId);
    MessageUtils::putStringParam(*params, "MsgID", cursor.messageId);
    MessageUtils::putStringParam(*params, "MailID", cursor.mailId);
    MessageUtils::putStringParam(*params, "LATENCY", base::toText(mAverage));
    MessageUtils::putStringParam(*params, "STATISTIC",
                                 "ALL=" + base::toText(mSent) + ";ERR=" + base::toText(mUnanswered) +
                                     ";LAST=" + base::toText(mLatency) + ";ARML=" + base::toText(mAverage));
    message->setListValue(FixDefs::FLDTAG_BRIXANOPARAM, std::move(params));

    mRequestTime = mSession.now();
    ++mSent;
    ++mUnanswered;
    return message;
}

bool JobDasPinger::acceptResponse(const MessageRef&, std::string_view requestId) {
    if (mRequestId.empty() || requestId != mRequestId) return false;
    mLatency = (mSession.now() - mRequestTime).count();
    mAverage = mAverage == 0 ? mLatency : (mAverage * (mSent - 1) + mLatency) / mSent;
    --mUnanswered;
    return true;
}

}  // namespace net::quil
