// What most requests have and most answers need: named parameters, the id that an answer repeats, errors of the
// database as clients know them.
#pragma once

#include <string>
#include <string_view>

#include "base/Result.h"
#include "net/quil/message/Message.h"
#include "net/session/ParamUtils.h"

namespace broker::quil {

net::Params paramsOf(const net::quil::FieldGroup& request);
// Empty where there is none.
std::string_view textOf(const net::Params& params, std::string_view name);
double numberOf(const net::Params& params, std::string_view name);
int intOf(const net::Params& params, std::string_view name);

net::quil::MessageRef answerTo(const net::quil::FieldGroup& request, std::string_view type);
net::quil::MessageRef userAnswer(const net::quil::FieldGroup& request, int status, std::string_view text);
// The text of tables, or a refusal.
net::quil::MessageRef commandAnswer(const net::quil::FieldGroup& request, const base::Result<std::string>& result);

}  // namespace broker::quil
