#include "base/FormText.h"

#include "base/StringUtils.h"
#include "base/UrlText.h"
#include "base/Utf8.h"

namespace base {

std::string encodeForm(const FormFields& fields) {
    std::string text;
    for (const auto& [name, value] : fields) {
        if (!text.empty()) text += '&';
        text += percentEncode(name) + '=' + percentEncode(value);
    }
    return text;
}

std::optional<FormFields> decodeForm(std::string_view text) {
    const auto decode = [](std::string_view part) {
        return percentDecode(StringUtils::replaceAll(part, "+", " "));
    };
    FormFields fields;
    for (const auto field : StringUtils::split(text, '&')) {
        if (field.empty()) continue;
        const auto equals = field.find('=');
        if (equals == std::string_view::npos) return std::nullopt;
        const auto& [name, value] =
            fields.emplace_back(decode(field.substr(0, equals)), decode(field.substr(equals + 1)));
        if (!isUtf8(name) || !isUtf8(value)) return std::nullopt;
    }
    return fields;
}

}  // namespace base
