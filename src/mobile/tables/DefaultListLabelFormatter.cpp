/*
 * Makes the text of a field by looking up the column's type in the row's table and handing the
 * value to the matching formatter. `format` leads to the virtual `formatField`, which calls the
 * virtual `formatRate` and `formatAmountK`, so a derived class can replace the whole choice or
 * just one kind of text. The items must be rows of the model, as `rowOf` casts them without a
 * check.
 */
#include "mobile/tables/DefaultListLabelFormatter.h"

#include "base/Convertor.h"
#include "base/LocalizedText.h"
#include "base/TimeZoneManager.h"
#include "config/texts/ViewResourceId.h"
#include "model/tables/Table.h"
#include "ui/format/DateViewFormatter.h"
#include "ui/format/RateFormatter.h"
#include "ui/format/SymbolAmountFormatter.h"

namespace mobile {

using config::ViewResourceId;
using model::RowDataType;

// The two side texts are looked up once here, so a change of language needs a new formatter.
DefaultListLabelFormatter::DefaultListLabelFormatter(ListFormats formats)
    : mFormats(std::move(formats)),
      mSellText(text(ViewResourceId::LbListSell)),
      mBuyText(text(ViewResourceId::LbListBuy)) {}

DefaultListLabelFormatter::~DefaultListLabelFormatter() = default;

std::string DefaultListLabelFormatter::text(std::string_view id) { return base::localizedText(id); }

std::string DefaultListLabelFormatter::format(const base::ItemRef& row, const ui::ListItemDetail& detail) {
    return formatField(rowOf(row), detail.dataField);
}

std::string DefaultListLabelFormatter::formatField(const model::Row& row, std::string_view field) const {
    // This comes before the look at the type: a field whose name starts with "roll" is formatted
    // as a roll whatever type its column has.
    if (field.starts_with("roll")) return base::Convertor::formatRoll(row.getNumber(field));  // of any side
    switch (row.table().getFieldType(field)) {
        case RowDataType::AMOUNTK:
            return formatAmountK(row, row.getNumber(field));
        case RowDataType::DATETIME:
            return base::Convertor::toShortDateTimeString(shownDate(row, field));
        case RowDataType::TIME:
            return base::Convertor::toDateTimeString(shownDate(row, field), "JJ:NN:SS");
        case RowDataType::RATE:
            return formatRate(row, field);
        // Types without a case of their own are shown as the row's own text.
        default:
            return row.getString(field);
    }
}

std::string DefaultListLabelFormatter::formatRate(const model::Row& row, std::string_view field) const {
    // Unlike the amounts and dates, the rate format has no fallback, so `rates` must not be null.
    return mFormats.rates->format(row.getNumber(field), row.ratePrecision(), row.getNumber("pipFraction"));
}

std::string DefaultListLabelFormatter::formatAmountK(const model::Row& row, double amountK) const {
    // Without an amount format the text stays empty.
    return mFormats.amounts ? mFormats.amounts->formatAmountK(row, amountK) : "";
}

std::optional<base::CivilTime> DefaultListLabelFormatter::shownDate(const model::Row& row,
                                                                    std::string_view field) const {
    const auto date = row.getDate(field);
    // A missing date stays empty and is passed on as such to the text conversion.
    if (!date) return {};
    // Without a date format the UTC time is shown on the device's clock.
    return mFormats.dates ? mFormats.dates->getDateView(*date)
                          : base::TimeZoneManager::instance().convertUTCToDeviceTime(*date);
}

}  // namespace mobile
