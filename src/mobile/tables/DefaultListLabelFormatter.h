// Formats the fields of a table's rows by the data type of their columns. Lists with special texts derive from it.
//
// It keeps the formats that it was constructed with; each list creates a new one.
#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "mobile/tables/ListFormats.h"
#include "model/rows/Row.h"
#include "ui/lists/IListItemLabelFormatter.h"

namespace model {
enum class RowDataType;
}

namespace mobile {

class DefaultListLabelFormatter : public ui::IListItemLabelFormatter {
public:
    explicit DefaultListLabelFormatter(ListFormats formats = ListFormats::chosen());
    ~DefaultListLabelFormatter() override;

    void cacheValues(const base::ItemRef&) override {}
    std::string format(const base::ItemRef& row, const ui::ListItemDetail& detail) override;

protected:
    static const model::Row& rowOf(const base::ItemRef& item) { return static_cast<const model::Row&>(*item); }
    static std::string text(std::string_view id);  // of the application's texts

    virtual std::string formatField(const model::Row& row, std::string_view field) const;
    virtual std::string formatRate(const model::Row& row, std::string_view field) const;
    virtual std::string formatAmountK(const model::Row& row, double amountK) const;
    // On the clock that the trader has chosen.
    std::optional<base::CivilTime> shownDate(const model::Row& row, std::string_view field) const;
    virtual const std::string& getSellBuyText(bool buy) const { return buy ? mBuyText : mSellText; }

    const ListFormats& formats() const { return mFormats; }

private:
    const ListFormats mFormats;
    const std::string mSellText, mBuyText;
};

}  // namespace mobile
