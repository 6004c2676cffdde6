// The date of one bar as a read-only item of a combo box. A list has thousands of them, so the "label" is
// formatted only when it is first read.
#pragma once

#include <memory>
#include <optional>
#include <string>

#include "base/Item.h"
#include "chart/labels/IHorzRuleLabelFormatter.h"

namespace mobile {

class ChartPeriodComboItem final : public base::Item {
public:
    using Formatter = std::shared_ptr<const chart::IHorzRuleLabelFormatter>;

    ChartPeriodComboItem(base::CivilTime date, Formatter formatter)
        : mDate(date), mFormatter(std::move(formatter)) {}

    base::CivilTime data() const { return mDate; }  // on the server's clock
    const std::string& label() const {
        if (!mLabel) mLabel = mFormatter->formatDate(mDate, mDate, true).fullString;
        return *mLabel;
    }

    bool has(std::string_view name) const override { return name == "label" || name == "data"; }
    base::Value get(std::string_view name) const override {
        if (name == "label") return label();
        return name == "data" ? base::Value(mDate) : base::Value();
    }
    void set(std::string_view, base::Value) override {}

private:
    const base::CivilTime mDate;
    const Formatter mFormatter;
    mutable std::optional<std::string> mLabel;
};

}  // namespace mobile
