/*
 * Turns the parameter list of a request into a map and builds the messages that go back.
 * paramsOf() makes the map, and textOf(), numberOf() and intOf() look names up in it. answerTo()
 * starts an answer with the id of its request, and userAnswer() and commandAnswer() put their own
 * fields on top of that.
 */
#include "broker/quil/Answers.h"

#include "base/NumberText.h"
#include "broker/ServerTerms.h"
#include "net/quil/message/FieldGroupList.h"
#include "net/quil/message/FixDefs.h"
#include "net/quil/message/MessageUtils.h"

namespace broker::quil {

using net::quil::FixDefs;

net::Params paramsOf(const net::quil::FieldGroup& request) {
    net::Params params;
    // A request without the list gives an empty map. When a name comes twice, the later value
    // wins, because insert_or_assign overwrites.
    if (const auto list = request.getListValue(FixDefs::FLDTAG_BRIXANOPARAM))
        for (auto& group : list->groups())
            params.insert_or_assign(std::string(group->text(FixDefs::FLDTAG_BRIXAPARAMNAME)),
                                    std::string(group->text(FixDefs::FLDTAG_BRIXAPARAMVALUE)));
    return params;
}

std::string_view textOf(const net::Params& params, std::string_view name) {
    // The view points into the map's own string, so it must not outlive `params`.
    const auto found = params.find(name);
    return found == params.end() ? std::string_view() : std::string_view(found->second);
}

double numberOf(const net::Params& params, std::string_view name) {
    // A missing name is parsed like an empty text, so callers can't tell the two apart.
    return base::lenientNumber(textOf(params, name));
}

int intOf(const net::Params& params, std::string_view name) { return base::lenientInt(textOf(params, name)); }

net::quil::MessageRef answerTo(const net::quil::FieldGroup& request, std::string_view type) {
    auto answer = std::make_shared<net::quil::Message>(type);
    answer->setStringValue(FixDefs::FLDTAG_TESTREQID, std::string(request.text(FixDefs::FLDTAG_TESTREQID)));
    return answer;
}

net::quil::MessageRef userAnswer(const net::quil::FieldGroup& request, int status, std::string_view text) {
    auto answer = answerTo(request, FixDefs::MSGTYPE_USERRESPONSE);
    answer->setStringValue(FixDefs::FLDTAG_USERREQUESTID, std::string(request.text(FixDefs::FLDTAG_USERREQUESTID)));
    answer->setIntValue(FixDefs::FLDTAG_USERSTATUS, status);
    answer->setStringValue(FixDefs::FLDTAG_USERSTATUSTEXT, std::string(text));
    return answer;
}

net::quil::MessageRef commandAnswer(const net::quil::FieldGroup& request, const base::Result<std::string>& result) {
    // Success and refusal differ in the message type, not just in the fields: the tables travel as
    // the parameter "DAS", an error as its code, its text and its details.
    auto answer = answerTo(request, result ? FixDefs::MSGTYPE_BRIXARESPONSE : FixDefs::MSGTYPE_BRIXAREQUESTREJECT);
    answer->setStringValue(FixDefs::FLDTAG_BRIXACOMMANDID,
                           std::string(request.text(FixDefs::FLDTAG_BRIXACOMMANDID)));
    if (result) {
        auto params = std::make_shared<net::quil::FieldGroupList>();
        net::quil::MessageUtils::putStringParam(*params, "DAS", *result);
        answer->setListValue(FixDefs::FLDTAG_BRIXANOPARAM, std::move(params));
    } else {
        answer->setIntValue(FixDefs::FLDTAG_BRIXAREQUESTREJECT, result.error().code);
        answer->setStringValue(FixDefs::FLDTAG_TEXT, result.error().text);
        answer->setStringValue(FixDefs::FLDTAG_BRIXAERRORDETAILS, databaseText(result.error()));
    }
    return answer;
}

}  // namespace broker::quil
