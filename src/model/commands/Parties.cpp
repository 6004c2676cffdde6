#include "model/commands/Parties.h"

#include "base/Context.h"

namespace model {

Parties& Parties::instance() { return base::Context::current().get<Parties>(); }

std::string Parties::build() const {
    auto text = "[" + makerDomain + ",C,13," + applicationName + ",4,d,4001";
    if (!originatorWindow.empty()) text += "," + originatorWindow + ",4004";
    return text + "]";
}

}  // namespace model
