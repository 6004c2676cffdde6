// The property dialog of a drawing. The drawing's kind selects the PropertySheet with its fields.
//
// OK never changes the drawing on the chart. It puts new settings into the drawing's stored record, saves them as
// the defaults of its tool, and raises EditModeEvent::EDIT_ITEM_DONE on the application's view; the chart screen
// then draws all records again. Delete removes record and drawing, and raises the same event.
#pragma once

#include <memory>
#include <optional>

#include "base/Subscriptions.h"
#include "mobile/chart/properties/PropertyEditors.h"
#include "mobile/chart/properties/StoredDrawings.h"
#include "mobile/shell/ApplicationAccess.h"
#include "ui/dialogs/DialogControllerBase.h"

namespace chart {
class ChartControl;
}

namespace mobile {

class ChartElementDialogController final : public ui::DialogControllerBase, private ApplicationAccess {
public:
    // Set all of these before it is shown. The element is customizable and of a kind that has a sheet.
    void setElement(chart::ElementRef element) { mElement = std::move(element); }
    void setSettings(StoredDrawings::SettingsRef settings) { mSettings = std::move(settings); }
    void setChart(chart::ChartControl& chart, std::shared_ptr<ChartViewElementsConfig> viewConfig);
    void setCreationMode(bool creating) { mCreationMode = creating; }  // the drawing was just created

protected:
    void initialize() override;
    void finalize() override;
    void onOK() override;

private:
    const PropertySheet& sheet() const { return *PropertySheet::of(mElement->type()); }
    chart::ElementSettings& editedSettings() const;
    PropertyEditors::Dates dateChoices() const;
    PropertyEditors::Rates rateFormat() const;
    std::shared_ptr<chart::ElementSettings> createSettings() const;
    std::string rebuildName(const chart::ElementSettings& settings) const;
    void onDelete();
    void finish();

    chart::ElementRef mElement;
    StoredDrawings::SettingsRef mSettings;
    std::shared_ptr<chart::ChartControl> mChart;
    std::optional<StoredDrawings> mDrawings;
    bool mCreationMode = false;
    std::shared_ptr<PropertyEditors> mEditors;
    base::Subscriptions mSubscriptions;
};

}  // namespace mobile
