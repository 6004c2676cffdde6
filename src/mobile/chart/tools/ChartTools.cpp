/*
 * Supplies the styles of the touch tools and registers a controller factory for each chart state.
 * Most drawings share one template, DrawingTool, which differs by element type, settings type,
 * number of taps and naming function. The base class counts the taps; the tool creates the element
 * at the first point, and overloads of placePoint() write each point into the settings.
 * Registration only stores factories, so a controller is made when its state is asked for.
 */
#include "mobile/chart/tools/ChartTools.h"

#include "base/LocalizedText.h"
#include "chart/control/ChartControl.h"
#include "chart/control/StateControllerFactory.h"
#include "chart/elements/shapes/ArrowElement.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/chart/elements/MobileElements.h"
#include "mobile/chart/tools/CrosshairController.h"
#include "mobile/chart/tools/MobileChartState.h"
#include "mobile/chart/tools/MobileRulerController.h"
#include "mobile/chart/tools/TapDrawControllerBase.h"
#include "stage/styles/Look.h"
#include "stage/styles/StyleSheet.h"

namespace mobile {

namespace {

using chart::ChartPoint;

// MagnifyingGlass reads its rows by name while it places and draws itself. It asks for a colour by
// its plain name, such as borderFillColor, and ColorSchemeTools turns that into the name for the
// current scheme.
constexpr stage::StyleRow chartToolRows[] = {
    {".crosshairToolText", "fontSize", 12, 16, 22},
    {".crosshairToolText", "fontWeight", 500},
    {".crosshairToolText", "paddingLeft", 2, -1, 17},                        // the text has another 2 px around it
    {".crosshairToolText", stage::tabletLayout, "paddingLeft", -5, -1, -9},  // in line with the button above
    {".crosshairToolText", "paddingTop", 9, 8, 25},
    {".crosshairTool", "highlightColor", stage::look::you},
    {".crosshairTool", "highlightAlpha", 0.24},

    {"MagnifyingGlass", "size", 110, 165, 220},
    {"MagnifyingGlass", "touchOffset", 25, 38, 50},
    {"MagnifyingGlass", "borderWidth", 2, 2, 3},
    {"MagnifyingGlass", "borderAlpha", 1},
    {"MagnifyingGlass", "borderFillColor_dark", stage::look::you},
    {"MagnifyingGlass", "borderLineColor_dark", stage::look::ground},
    {"MagnifyingGlass", "backgroundColor_dark", stage::look::ground},
};

// ---- Each of these places the point of that number and all points after it.

template <class Settings>
void placePoint(Settings& settings, int number, ChartPoint point) {
    // Point 1 sets both ends, so a new drawing starts with no length. After taps at A and B, the
    // start is A and the end is B, as point 2 moves only the end.
    if (number == 1) {
        settings.startDate = point.date;
        settings.startRate = point.rate;
    }
    settings.endDate = point.date;
    settings.endRate = point.rate;
}

// Point 1 sets start, end and wave, point 2 sets end and wave, and point 3 only the wave. The
// explicit template argument is needed: a plain call with these settings would pick this overload
// again and never return.
void placePoint(chart::FibonacciExpansionSettings& settings, int number, ChartPoint point) {
    if (number <= 2) placePoint<chart::FibonacciSettings>(settings, number, point);
    settings.waveDate = point.date;
    settings.waveRate = point.rate;
}

// A horizontal line keeps only the rate of its single point, and a vertical line only the date.
void placePoint(chart::HorzLineSettings& settings, int, ChartPoint point) { settings.rate = point.rate; }

void placePoint(chart::VertLineSettings& settings, int, ChartPoint point) { settings.date = point.date; }

// Without this overload the template above would be chosen, which also writes an end date and
// rate.
void placePoint(chart::ArrowSettings& settings, int, ChartPoint point) {
    settings.startDate = point.date;
    settings.startRate = point.rate;
}

// ---- Names

using DrawingName = std::string (*)(const chart::ChartElement&, ChartPoint, const chart::ChartArea&);

// The prefix is a function, called when a drawing gets its name, so localized text is looked up
// then and not at registration. Being a template argument, it leaves the signature equal to
// DrawingName.
template <std::string (*prefix)()>
std::string numberedName(const chart::ChartElement& element, ChartPoint, const chart::ChartArea& area) {
    return area.chartCtrl()->elementsManager().generateUniqueName(element, prefix());
}

std::string retracementPrefix() { return base::localizedText(config::ViewResourceId::LbFibonacciRetracement); }

std::string expansionPrefix() { return base::localizedText(config::ViewResourceId::LbFibonacciExpansion); }

// The lines with one coordinate are named after it, so these two functions use the point that
// numberedName() ignores.
std::string nameByRate(const chart::ChartElement&, ChartPoint point, const chart::ChartArea& area) {
    return chart::HLine::getDefaultName(point.rate, area);
}

std::string nameByDate(const chart::ChartElement&, ChartPoint point, const chart::ChartArea& area) {
    return chart::VLine::getDefaultName(point.date, area);
}

// ---- Tools

template <class Element, class Settings>
class DrawingTool final : public TapDrawControllerBase {
public:
    DrawingTool(int taps, DrawingName name) : TapDrawControllerBase(taps), mName(name) {}

protected:
    // The defaults are loaded first, so that they cannot overwrite the name and the point. Placing
    // point 1 also fills all later points, so the element has complete settings from the first
    // tap.
    chart::ElementRef createElement(ChartPoint point, const chart::ChartArea& area) const override {
        auto element = std::make_shared<Element>();
        const auto settings = chart::requireSettings<Settings>(element->createSettings());
        settings->loadDefaults();
        settings->name = mName(*element, point, area);
        placePoint(*settings, 1, point);
        element->setSettings(settings);
        return element;
    }

    void setElementPoint(chart::ChartElement& element, int number, ChartPoint point) const override {
        placePoint(settingsOf(element), number, point);
    }

    // The handles of a shape expect its start at the top left, whichever way it was drawn.
    void onStopDrawing(chart::ChartElement& element) const override {
        // Decided at compile time, so settings of other kinds need no normalize(), and a line
        // keeps the direction in which it was drawn.
        if constexpr (std::is_base_of_v<chart::TwoVertexShapeSettings, Settings>) settingsOf(element).normalize();
    }

private:
    // The casts are unchecked. They rely on the element being one that createElement() made with
    // the same Element and Settings.
    static Settings& settingsOf(chart::ChartElement& element) {
        return static_cast<Settings&>(*static_cast<Element&>(element).settings());
    }

    const DrawingName mName;
};

// The lambda keeps its own copies of the arguments, since it runs long after this call has
// returned, and it makes a new controller each time.
template <class Controller, class... Arguments>
void registerTool(chart::ChartState state, Arguments... arguments) {
    chart::StateControllerFactory::registerController(
        state, [arguments...] { return std::make_shared<Controller>(arguments...); });
}

template <class Element, class Settings>
void registerDrawingTool(chart::ChartState state, int taps, DrawingName name) {
    registerTool<DrawingTool<Element, Settings>>(state, taps, name);
}

}  // namespace

void addChartToolStyles(stage::StyleSheet& sheet) { sheet.add(chartToolRows); }

void registerChartTools() {
    using State = MobileChartState;
    // The first two states are the chart's own; the rest come from MobileChartState.
    registerTool<DefaultMobileController>(chart::ChartState::DEFAULT);
    registerTool<MobileRulerController>(chart::ChartState::RULER);
    registerTool<CrosshairController>(State::Crosshair);

    // The number of taps must agree with the points that placePoint() tells apart: 1 for a
    // horizontal line, 2 for a start and an end, 3 for the expansion with its wave point. With too
    // few, the last points would stay on the one before.
    registerDrawingTool<MobileLineElement, chart::LineSettings>(State::Line, 2,
                                                                numberedName<chart::GeneralLine::NAME_PREFIX>);
    registerDrawingTool<MobileHorzLineElement, chart::HorzLineSettings>(State::HorizontalLine, 1, nameByRate);
    registerDrawingTool<MobileVertLineElement, chart::VertLineSettings>(State::VerticalLine, 1, nameByDate);
    registerDrawingTool<MobileFibonacciRetracementElement, chart::FibonacciRetracementSettings>(
        State::FibonacciRetracement, 2, numberedName<retracementPrefix>);
    registerDrawingTool<MobileFibonacciExpansionElement, chart::FibonacciExpansionSettings>(
        State::FibonacciExpansion, 3, numberedName<expansionPrefix>);
    registerDrawingTool<MobileRectangleElement, chart::RectangleSettings>(
        State::Rectangle, 2, numberedName<chart::RectangleElement::NAME_PREFIX>);
    registerDrawingTool<MobileEllipseElement, chart::EllipseSettings>(
        State::Ellipse, 2, numberedName<chart::EllipseElement::NAME_PREFIX>);
    registerDrawingTool<chart::ArrowElement, chart::ArrowSettings>(State::Arrow, 1,
                                                                   numberedName<chart::ArrowElement::NAME_PREFIX>);
}

}  // namespace mobile
