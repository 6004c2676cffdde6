#include "model/commands/ResponseProperties.h"

#include "base/Item.h"
#include "model/commands/ITradingResponse.h"

namespace model {

std::string ResponseProperties::getString(const ITradingResponse* response, std::string_view name,
                                          std::string_view defaultValue) {
    auto data = response ? response->data().object<base::Item>() : nullptr;
    auto value = data ? data->get(name) : base::Value();
    return value.hasValue() ? value.toText() : std::string(defaultValue);
}

}  // namespace model
