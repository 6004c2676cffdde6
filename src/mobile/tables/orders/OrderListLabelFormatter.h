// The texts of an order's row, and the text styles that they are written in.
#pragma once

#include <map>

#include "mobile/tables/DefaultListRateLabelFormatter.h"

namespace mobile {

class OrderListLabelFormatter : public DefaultListRateLabelFormatter {
public:
    explicit OrderListLabelFormatter(ListFormats chosen = ListFormats::chosen());

    void cacheValues(const base::ItemRef& row) override;
    std::string format(const base::ItemRef& row, const ui::ListItemDetail& detail) override;

    static std::string_view getItemStyle(const base::ItemRef& order, int fieldId);

private:
    std::string formatSide(const model::Row& order) const;
    std::string formatStatus(const model::Row& order) const;
    std::string formatGroup(std::int32_t contingencyType) const;

    const std::string mOrderId, mELS, mOCO, mOTO;
    const std::string mShortSell, mShortBuy;  // none on the tablet
    std::map<std::string_view, std::string> mStatusNames;
    std::int64_t mRate = 0;
};

}  // namespace mobile
