/*
 * Edits the two corner points of a shape as a rate and a date each. assignElement takes the date
 * converter and the digits of the rates from the element's area, setSettings fills the fields
 * through that converter, and getSettings writes them back through it. assignElement has to come
 * before setSettings, which uses the converter without a check. An edit of either point dispatches
 * a SettingsChangeEvent that tells whether both points are valid.
 */
#include "mobile/chart/dialogs/ShapePositionPage.h"

#include "base/IDateConverter.h"
#include "chart/elements/IElementArea.h"
#include "chart/elements/IElementCanvas.h"
#include "chart/elements/settings/ShapeSettings.h"
#include "chart/frames/YFrame.h"
#include "chart/host/ChartsDialogResourceId.h"
#include "mobile/chart/dialogs/DialogParts.h"
#include "mobile/chart/dialogs/RateInput.h"
#include "mobile/chart/dialogs/TimeDateField.h"

namespace mobile {

using chart::ChartsDialogResourceId;

// A date field whose text could not be read holds no date, which makes the point invalid. The rate
// is validated first, and if it fails the date is not looked at.
bool ShapePositionPage::PointFields::isValid() const { return rate->validate() && date->selectedDate(); }

ShapePositionPage::ShapePositionPage() {
    dialogParts::fillColumn(*this, {});
    mStart = addPoint(ChartsDialogResourceId::LbStart, "start");
    mEnd = addPoint(ChartsDialogResourceId::LbEnd, "end");
}

std::string ShapePositionPage::label() const {
    return chart::ChartsBundle::text(ChartsDialogResourceId::TabTitlePosition);
}

ShapePositionPage::PointFields ShapePositionPage::addPoint(std::string_view headingId,
                                                           const std::string& idPrefix) {
    const PointFields fields{makeMember<RateInput>(idPrefix + "RateEdit"),
                             makeMember<TimeDateField>(idPrefix + "DateEdit")};
    addChild(dialogParts::caption(headingId, "dialogHeading"));
    addChild(dialogParts::captioned(ChartsDialogResourceId::LbRate, fields.rate));
    addChild(dialogParts::captioned(ChartsDialogResourceId::LbDate, fields.date));
    // Captures the page, not the local fields, so an edit of one point also judges the other. It
    // relies on mStart and mEnd both being assigned, which is so once the constructor is done.
    const auto raiseChange = [this](base::Event&) {
        dispatch(SettingsChangeEvent(mStart.isValid() && mEnd.isValid()));
    };
    keep(fields.rate->subscribe(stage::change, raiseChange));
    keep(fields.date->subscribe(stage::change, raiseChange));
    return fields;
}

void ShapePositionPage::assignElement(chart::ChartElement&, chart::IElementArea& area) {
    mDateConverter = area.elementCanvas().getDateConverter();
    // An area without a Y frame leaves the digits of the rates as they were.
    if (!area.yframe()) return;
    mStart.rate->setDigits(area.yframe()->digits());
    mEnd.rate->setDigits(area.yframe()->digits());
}

void ShapePositionPage::setSettings(const chart::IChartElementSettings& settings) {
    // A cast to a reference throws std::bad_cast if the settings are not those of a two-vertex
    // shape.
    const auto& shape = dynamic_cast<const chart::TwoVertexShapeSettings&>(settings);
    mStart.rate->setValue(shape.startRate);
    mStart.date->setSelectedDate(mDateConverter->convertFromServer(shape.startDate));
    mEnd.rate->setValue(shape.endRate);
    mEnd.date->setSelectedDate(mDateConverter->convertFromServer(shape.endDate));
}

void ShapePositionPage::getSettings(chart::IChartElementSettings& settings) const {
    // A point without a date yields a default CivilTime and does not touch the converter.
    const auto serverDate = [this](const PointFields& fields) {
        const auto date = fields.date->selectedDate();
        return date ? mDateConverter->convertToServer(*date) : base::CivilTime();
    };
    auto& shape = dynamic_cast<chart::TwoVertexShapeSettings&>(settings);
    shape.startRate = mStart.rate->value();
    shape.startDate = serverDate(mStart);
    shape.endRate = mEnd.rate->value();
    shape.endDate = serverDate(mEnd);
}

}  // namespace mobile
