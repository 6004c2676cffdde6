// What articles and videos have in common. Lists bind to "title"; everything else is read from the members.
#pragma once

#include <optional>
#include <string>

#include "base/Instant.h"
#include "base/Item.h"

namespace mobile {

struct FeedItem : base::Item {
    std::string title;  // plain text
    std::optional<base::Instant> date;
    bool isRead = false;

    bool has(std::string_view name) const override { return name == "title"; }
    base::Value get(std::string_view name) const override { return has(name) ? base::Value(title) : base::Value(); }
    void set(std::string_view name, base::Value value) override {
        if (has(name)) title = value.toText();
    }

    // The order of lists of feed items: newest first, those without a date last.
    static bool isNewer(const base::ItemRef& a, const base::ItemRef& b) {
        return static_cast<const FeedItem&>(*a).date > static_cast<const FeedItem&>(*b).date;
    }
};

}  // namespace mobile
