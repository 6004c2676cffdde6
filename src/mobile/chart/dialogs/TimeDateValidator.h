// Checks the text of a date field against its pattern.
#pragma once

#include <optional>
#include <string_view>

#include "base/Result.h"
#include "chart/host/ChartsBundle.h"
#include "chart/host/ChartsDialogResourceId.h"
#include "mobile/chart/dialogs/ExtendedDateFormatter.h"

namespace mobile {

struct TimeDateValidator {
    enum Code { required = 1, invalid = 2 };

    // None for a valid text. An empty text is invalid, not missing.
    static std::optional<base::Error> validate(const ExtendedDateFormatter& format,
                                               std::optional<std::string_view> text) {
        using Text = chart::ChartsDialogResourceId;
        if (!text) return base::Error{required, chart::ChartsBundle::text(Text::MsgDateRequired)};
        if (!format.parseDateString(*text))
            return base::Error{invalid, chart::ChartsBundle::text(Text::MsgInvalidDate)};
        return {};
    }
};

}  // namespace mobile
