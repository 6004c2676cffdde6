// The content of a template file: a 16-bit length, high byte first, and that many bytes of XML in UTF-8.
#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "mobile/chart/templates/ChartTemplate.h"

namespace mobile {

struct ChartTemplateXMLSerializer {
    static std::optional<std::string> writeTemplate(const ChartTemplate& chartTemplate);  // none if it is too long
    static std::optional<ChartTemplate> readTemplate(std::string_view bytes);
};

}  // namespace mobile
