// What articles and videos have in common. Lists bind to "title"; everything else is read from the members.
#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "base/Instant.h"
#include "base/Item.h"

namespace mobile {

class INewsListener;

struct FeedItem : base::Item {
    std::string title;  // plain text
    std::optional<base::Instant> date;

    bool isRead() const { return mIsRead; }
    void setRead(bool read);  // notifies the listeners in order, also if the state stays the same
    // Adds each listener once. It stays registered until it is destroyed.
    void addNewsListener(const std::shared_ptr<INewsListener>& listener);

    bool has(std::string_view name) const override { return name == "title"; }
    base::Value get(std::string_view name) const override { return has(name) ? base::Value(title) : base::Value(); }
    void set(std::string_view name, base::Value value) override {
        if (has(name)) title = value.toText();
    }

    // The order of lists of feed items: newest first, those without a date last.
    static bool isNewer(const base::ItemRef& a, const base::ItemRef& b) {
        return static_cast<const FeedItem&>(*a).date > static_cast<const FeedItem&>(*b).date;
    }

private:
    bool mIsRead = false;
    std::vector<std::weak_ptr<INewsListener>> mListeners;
};

}  // namespace mobile
