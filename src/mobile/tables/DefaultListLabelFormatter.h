// Formats the fields of a table's rows by the data type of their columns. Lists with special texts derive from it.
//
// It reads the options for amounts and rates at construction; each list creates a new one.
#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "model/rows/Row.h"
#include "ui/lists/IListItemLabelFormatter.h"

namespace model {
enum class RowDataType;
}
namespace ui {
class DateViewFormatter;
class RateFormatter;
class SymbolAmountFormatter;
}  // namespace ui

namespace mobile {

class DefaultListLabelFormatter : public ui::IListItemLabelFormatter {
public:
    DefaultListLabelFormatter();
    ~DefaultListLabelFormatter() override;

    // Without one, dates are shown on the device's clock.
    void setDateConverter(std::shared_ptr<ui::DateViewFormatter> converter) {
        mDateConverter = std::move(converter);
    }

    void cacheValues(const base::ItemRef&) override {}
    std::string format(const base::ItemRef& row, const ui::ListItemDetail& detail) override;
    bool isStaticFormat(const base::ItemRef&, const ui::ListItemDetail&) const override { return false; }

protected:
    static const model::Row& rowOf(const base::ItemRef& item) { return static_cast<const model::Row&>(*item); }
    static std::string text(std::string_view id);  // of the application's texts

    virtual std::string formatField(const model::Row& row, std::string_view field) const;
    virtual std::string formatRate(const model::Row& row, std::string_view field) const;
    virtual std::string formatAmountK(const model::Row& row, double amountK) const;
    std::string formatDate(const model::Row& row, std::string_view field, std::string_view pattern) const;
    virtual const std::string& getSellBuyText(bool buy) const { return buy ? mBuyText : mSellText; }

    const ui::RateFormatter& rateFormatter() const { return *mRateFormatter; }

private:
    const std::shared_ptr<ui::SymbolAmountFormatter> mAmountFormatter;  // none before the first login
    const std::shared_ptr<ui::RateFormatter> mRateFormatter;
    const std::string mSellText, mBuyText;
    std::shared_ptr<ui::DateViewFormatter> mDateConverter;
};

}  // namespace mobile
