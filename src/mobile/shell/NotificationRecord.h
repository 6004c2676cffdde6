// One entry of the trader's list of alerts. Lists read its fields "text" and "timeText".
#pragma once

#include <string>
#include <string_view>

#include "base/Instant.h"
#include "base/Item.h"

namespace mobile {

class ViewConfig;

class NotificationRecord final : public base::Item {
public:
    // The view configuration must outlive the record.
    NotificationRecord(std::string text, base::Instant time, const ViewConfig& viewConfig)
        : mText(std::move(text)), mTime(time), mViewConfig(viewConfig) {}

    const std::string& text() const { return mText; }
    base::Instant time() const { return mTime; }
    std::string timeText() const;  // on the clock that the trader has chosen

    bool has(std::string_view name) const override { return name == "text" || name == "timeText"; }
    base::Value get(std::string_view name) const override;
    void set(std::string_view, base::Value) override {}

private:
    const std::string mText;
    const base::Instant mTime;
    const ViewConfig& mViewConfig;
};

}  // namespace mobile
