// Reads the dates of feeds. A text without a zone is taken as UTC; one that is no valid date gives none.
#pragma once

#include <optional>
#include <string_view>

#include "base/Instant.h"

namespace mobile {

// RFC 822 ("Wed, 04 Mar 2015 10:30:00 +0200"), RFC 3339 ("2015-03-04T10:30:00+02:00") and their usual variants,
// "2015/03/04 10:30" and "3/4/2015 10:30 PM". Publishers mix them up, so every field accepts all of them.
std::optional<base::Instant> readFeedDate(std::string_view text);

}  // namespace mobile
