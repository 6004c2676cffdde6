// Shows the dates of the data model on the clock that the trader has chosen.
//
// Where the server doesn't send UTC, its own time is shown whatever was chosen.
#pragma once

#include <optional>
#include <string>

#include "base/IDateConverter.h"
#include "model/enums/RowDataType.h"
#include "ui/format/DateViewFormat.h"

namespace model {
class FXDataModel;
}

namespace ui {

class DateViewFormatter final : public base::IDateConverter {
public:
    explicit DateViewFormatter(const model::FXDataModel& model, DateViewFormat format = DateViewFormat::Server)
        : mModel(model), mFormat(format) {}

    DateViewFormat dateViewFormat() const { return mFormat; }
    void setDateViewFormat(DateViewFormat format) { mFormat = format; }

    base::CivilTime getDateView(base::CivilTime date) const;  // of a row's date
    // In English "3/03/2014 09:05" for DATETIME, else "09:05:00"; no date gives no text.
    std::string formatDateTime(std::optional<base::CivilTime> date, model::RowDataType type) const;

    base::CivilTime convertFromServer(base::CivilTime serverTime) const override;
    base::CivilTime convertToServer(base::CivilTime viewTime) const override;
    base::CivilTime convertUTCToServer(base::CivilTime utc) const override;
    base::CivilTime convertServerToUTC(base::CivilTime serverTime) const override;

    // For dates that the trader enters: the two conversions are exact inverses, whatever the server sends.
    base::CivilTime convertUTCToView(base::CivilTime utc) const;
    base::CivilTime convertViewToUTC(base::CivilTime viewTime) const;

private:
    base::CivilTime viewFromUTC(base::CivilTime utc) const;
    base::CivilTime viewToUTC(base::CivilTime viewTime) const;

    const model::FXDataModel& mModel;
    DateViewFormat mFormat;
};

}  // namespace ui
