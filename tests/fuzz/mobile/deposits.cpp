// Whatever a back office sends, the readers refuse it or give valid texts, and a description that they accept leads
// to a well-formed call that carries its arguments unchanged.
#include <cmath>
#include <cstdint>
#include <cstdlib>

#include "base/Context.h"
#include "base/Utf8.h"
#include "mobile/deposits/ws/KWDAnswer.h"
#include "mobile/deposits/ws/SoapOperation.h"

namespace {

// Tries the input in two roles, as the description of an operation and as an answer. An accepted
// description has to produce a call that parses and returns its arguments, and an accepted answer
// has to hold valid UTF-8 and finite amounts.
void checkCall(const mobile::SoapOperation& operation) {
    // The value is made of markup characters on purpose. Written without escaping, it would become
    // a child element and the argument's text would no longer equal these eight characters.
    const std::vector<std::string> values(operation.arguments.size(), "<a>&</a>");
    const auto call = base::XmlNode::parse(operation.writeCall(values));
    if (!call) std::abort();
    const auto arguments = (*call)->child("Body")->elements().at(0)->elements();
    if (arguments.size() != values.size()) std::abort();
    for (const auto& argument : arguments)
        if (argument->text() != values.front()) std::abort();
}

void checkAnswer(std::string_view text) {
    const auto answer = mobile::KWDAnswer::parse(text);
    if (!answer) return;
    if (!base::isUtf8(answer->billingAddress().lastName)) std::abort();
    // The country keys come from the same text as the answer, so both readers face the same
    // malformed input. The check rejects NaN as well as the infinities.
    for (const auto& currency : answer->config(mobile::readCountryKeys(text)).enabledCurrencies)
        if (!std::isfinite(currency.minAmount) || !std::isfinite(currency.maxAmount)) std::abort();
    for (const auto& [name, value] : answer->returned())
        if (!base::isUtf8(value)) std::abort();
}

}  // namespace

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    const base::Context context;
    const std::string_view bytes(reinterpret_cast<const char*>(data), size);
    if (const auto operation = mobile::SoapOperation::read(bytes, "getObject")) checkCall(*operation);
    if (const auto result = mobile::SoapOperation::readAnswer(bytes)) checkAnswer(*result);
    // The raw bytes are tried too, so the answer parser is reached even when readAnswer finds
    // nothing in them.
    checkAnswer(bytes);
    return 0;
}
