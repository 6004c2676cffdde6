// A trader in front of the chart of EUR/USD, with the steps of the indicator screens.
#pragma once

#include "chart/control/ChartCanvas.h"
#include "chart/control/ChartControl.h"
#include "chart/elements/indicators/IndicatorElement.h"
#include "driver/DirectChart.h"
#include "indicators/contracts/IIndicatorInstance.h"
#include "mobile/ClientOnPhone.h"
#include "mobile/chart/screen/ChartViewController.h"
#include "stage/controls/Scroller.h"
#include "ui/lists/CheckedList.h"
#include "ui/lists/CheckedListItemRenderer.h"

namespace mobile {

class IndicatorPagesFixture : public testing::Test, public ClientOnPhone {
protected:
    explicit IndicatorPagesFixture(int density = 320, base::LayoutKind layout = base::LayoutKind::phone)
        : ClientOnPhone(density, layout) {
        startWithSession();
        openChart();
    }

    void openChart() {
        if (base::DeviceClass::current().isPhone()) tapText("EUR/USD");  // a tablet shows it from the start
        advance(1500);
    }
    void restartAndOpenChart() {
        advance(5000);
        restart();
        start();
        chooseConnection("Practice");
        logIn();
        advance(2000);
        openChart();
    }
    void openIndicators() {
        tapControl("customizeButton");
        tapText("LbIndicators"_text);
    }
    void submit() {
        tapControl("submitButton");
        advance(500);
    }

    // ---- lists

    ui::CheckedList& list() const { return control<ui::CheckedList>("list"); }
    Texts listed() const {
        Texts labels;
        for (const auto& row : list().dataProvider()->items()) labels.push_back(list().itemToLabel(row));
        return labels;
    }
    // Taps the first row whose text begins like this, at a distance from its left edge, or from its right edge.
    void tapRow(std::string_view start, double x = 200) {
        const auto labels = listed();
        const auto found =
            std::ranges::find_if(labels, [&](const auto& label) { return label.starts_with(start); });
        if (found == labels.end()) throw std::runtime_error("no row begins with " + std::string(start));
        const auto index = static_cast<std::size_t>(found - labels.begin());
        for (int pass = 0; pass < 2; ++pass) {  // a description wraps, and moves the rows, once it is in view
            list().ensureIndexIsVisible(index);
            frame();
        }
        const auto& row = dynamic_cast<const stage::Component&>(*list().rendererAt(index));
        tap(row.localToGlobal({x < 0 ? row.width() + x : x, row.height() / 2}));
        advance(600);
    }
    void tickRow(std::string_view start) { tapRow(start, 18 * scale()); }
    void flagRow(std::string_view start) { tapRow(start, (list().showNavigation() ? -50 : -20) * scale()); }
    void choose(std::string_view id) { tapRow(std::string(id) + " ("); }

    // ---- the properties page

    void scrollTo(std::string_view parameterId) {
        auto& column = *control<stage::Scroller>("scroller").viewport();
        const double end = std::max(0.0, column.contentHeight() - column.height());
        column.setVerticalScrollPosition(std::min(control(parameterId).parent()->y(), end));
        frame();
    }
    void setNumber(std::string_view parameterId, std::string_view text) {
        scrollTo(parameterId);
        typeNumber(parameterId, text);
    }

    // ---- the chart

    chart::ChartControl& shownChart() const { return driver::DirectChart::controller(**this).control(); }
    Texts running() const {
        Texts names;
        for (const auto& element : shownChart().elementsManager().getIndicatorElements())
            names.push_back(element->instance()->getName());
        return names;
    }
    static ChartViewElementsConfig& stored() {
        return *ChartViewController::chartsConfig().getViewElements("symbolDetails");
    }

private:
    static double scale() { return base::DeviceClass::current().density / 160.0; }
};

}  // namespace mobile
