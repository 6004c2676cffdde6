/*
 * Writes the market data request for a history from the public fields, which must be set before
 * toMessage() runs. The period id decides the interval code and text that are sent, and whether
 * ticks or bars are asked for. Each call draws a new request id, which requestId() returns from
 * then on.
 */
#include "net/quil/charts/ChartHistoryRequest.h"

#include <initializer_list>
#include <span>

#include "base/Convertor.h"
#include "base/NumberText.h"
#include "net/quil/message/FieldGroupList.h"
#include "net/quil/message/FixDefs.h"
#include "net/quil/transport/IMessageTransport.h"

namespace net::quil {

namespace {

struct PeriodCode {
    std::int32_t code;
    std::string text;  // of periods that the server announced itself, such as "H4"
};

// An id without an underscore is a number and serves as the code itself: "1" gives 1 and no text.
// Behind an underscore the first letter picks the code, in either case, and the whole rest is the
// text: "_H4" gives 5 and "H4". Another letter, or nothing behind the underscore, gives -1.
PeriodCode periodCodeOf(std::string_view id) {
    if (!id.starts_with('_')) return {base::toInt32(base::toNumber(id)), ""};
    const auto text = id.substr(1);
    // front() must not be called on an empty text, so '\0' takes its place and matches no case.
    switch (text.empty() ? '\0' : text.front()) {
        case 'h':
        case 'H':
            return {5, std::string(text)};
        case 'd':
        case 'D':
            return {6, std::string(text)};
        case 'm':
        case 'M':
            return {7, std::string(text)};
    }
    return {-1, std::string(text)};
}

// Appends one group to the list, with the pairs as its fields; a list of several entries takes one
// call for each.
void addGroup(FieldGroupList& list, std::initializer_list<std::pair<std::string_view, std::string_view>> fields) {
    auto group = std::make_shared<FieldGroup>();
    for (const auto& [name, value] : fields) group->setStringValue(name, std::string(value));
    list.put(std::move(group));
}

constexpr std::string_view tickEntries[] = {FixDefs::MDENTRYTYPE_BID, FixDefs::MDENTRYTYPE_ASK,
                                            FixDefs::MDENTRYTYPE_VOLUME};
// The order is that of barValues in ChartHistoryProcessor.cpp, which assigns the fields of a line
// by their place.
constexpr std::string_view barEntries[] = {
    FixDefs::MDENTRYTYPE_BIDOPEN, FixDefs::MDENTRYTYPE_BIDCLOSE, FixDefs::MDENTRYTYPE_BIDHIGH,
    FixDefs::MDENTRYTYPE_BIDLOW,  FixDefs::MDENTRYTYPE_ASKOPEN,  FixDefs::MDENTRYTYPE_ASKCLOSE,
    FixDefs::MDENTRYTYPE_ASKHIGH, FixDefs::MDENTRYTYPE_ASKLOW,   FixDefs::MDENTRYTYPE_VOLUME};

std::shared_ptr<FieldGroupList> entryTypes(std::span<const std::string_view> types) {
    auto list = std::make_shared<FieldGroupList>();
    for (const auto type : types) addGroup(*list, {{FixDefs::FLDTAG_MDENTRYTYPE, type}});
    return list;
}

// Splits a moment into a date field such as "20260105" and a time field to the second. Without a
// moment neither field is written.
void setMoment(Message& message, std::string_view dateTag, std::string_view timeTag,
               std::optional<base::CivilTime> moment) {
    if (!moment) return;
    message.setStringValue(dateTag, base::Convertor::toDateTimeString(moment, "YYYYMMDD"));
    message.setStringValue(timeTag, base::Convertor::toDateTimeString(moment, "JJ:NN:SS"));
}

}  // namespace

MessageRef ChartHistoryRequest::toMessage(IMessageTransport& transport) {
    // Drawn first, because the same id goes into two fields below and is kept for requestId().
    mRequestId = transport.createNextRequestId();
    const auto period = periodCodeOf(periodId);
    auto message = std::make_shared<Message>(FixDefs::MSGTYPE_MARKETDATAREQUEST);
    message->setSessionId(transport.sessionId());
    message->setStringValue(FixDefs::FLDTAG_MDREQID, mRequestId);
    message->setStringValue(FixDefs::FLDTAG_TESTREQID, mRequestId);
    message->setStringValue(FixDefs::FLDTAG_SUBSCRIPTIONREQUESTTYPE,
                            std::string(FixDefs::SUBSCRIPTIONREQUESTTYPE_SNAPSHOT));

    auto sessions = std::make_shared<FieldGroupList>();
    addGroup(*sessions,
             {{FixDefs::FLDTAG_TRADINGSESSIONID, "BRIXA"}, {FixDefs::FLDTAG_TRADINGSESSIONSUBID, "PriceServer"}});
    message->setListValue(FixDefs::FLDTAG_NOTRADINGSESSIONS, std::move(sessions));
    // Code 0 stands for ticks, which have a bid, an ask and a volume instead of the nine values of
    // a bar.
    message->setListValue(FixDefs::FLDTAG_NOMDENTRYTYPES,
                          period.code == 0 ? entryTypes(tickEntries) : entryTypes(barEntries));
    auto symbols = std::make_shared<FieldGroupList>();
    addGroup(*symbols, {{FixDefs::FLDTAG_SYMBOL, instrument}});
    message->setListValue(FixDefs::FLDTAG_NORELATEDSYM, std::move(symbols));

    message->setIntValue(FixDefs::FLDTAG_BRIXATIMINGINTERVAL, period.code);
    message->setStringValue(FixDefs::FLDTAG_SETTLTYPE, period.text);
    setMoment(*message, FixDefs::FLDTAG_BRIXASTARTDATE, FixDefs::FLDTAG_BRIXASTARTTIME, fromDate);
    setMoment(*message, FixDefs::FLDTAG_BRIXAENDDATE, FixDefs::FLDTAG_BRIXAENDTIME, toDate);
    message->setStringValue(FixDefs::FLDTAG_RESPONSE_FORMAT, std::string(FixDefs::MSGTYPE_BRIXARESPONSE));
    // No limit is expressed by leaving the field out, not by sending a 0.
    if (depth != 0) message->setIntValue(FixDefs::FLDTAG_BRIXANOSNAPSHOT, depth);
    return message;
}

}  // namespace net::quil
