/*
 * Composes the property sheets of the drawings that have a dialog and finds them by element type.
 * Each field joins the id of a control and a caption to a plain function that returns a reference
 * to one setting, generated from a member pointer. Small builders make the sections that several
 * sheets share, and templates adapt them to the settings class. The sheets are built once, on the
 * first call of `PropertySheet::of`, and handed out by pointer. A sheet must be used with settings
 * of its own kind, as the setting functions cast to that class.
 */
#include "mobile/chart/properties/PropertySheet.h"

#include "chart/elements/ElementType.h"
#include "chart/elements/lines/HLine.h"
#include "chart/elements/lines/VLine.h"
#include "chart/elements/settings/FibonacciSettings.h"
#include "chart/elements/settings/LineSettings.h"
#include "chart/elements/settings/ShapeSettings.h"
#include "config/texts/ViewResourceId.h"

namespace mobile {

namespace sheets {
namespace {

using namespace editor;
using chart::ElementSettings;
using Text = config::ViewResourceId;
using Field = PropertySheet::Field;
using Section = PropertySheet::Section;

// `Settings` is deduced from the member pointer, so for an inherited member it is the base class
// that declares it. The cast is to a reference: settings of another kind raise `std::bad_cast`
// instead of giving null.
template <class Settings, class T>
T& memberOf(ElementSettings& settings, T Settings::* member) {
    return dynamic_cast<Settings&>(settings).*member;
}

// The member is a template argument, not a captured value. That makes each instance a plain
// function, which `editor::Setting`, a bare function pointer, can hold.
template <auto member>
auto& setting(ElementSettings& settings) {
    return memberOf(settings, member);
}

// Date and rate are the two fields of one section, so the form puts them side by side in a row.
// `number` fills the placeholder of a numbered heading; an empty `headingId` leaves the heading
// out.
template <auto date, auto rate>
Section point(std::string_view dateId, std::string_view rateId, std::string_view headingId = {},
              std::string_view number = {}) {
    return {{{dateId, Text::LbDate, Date{setting<date>}}, {rateId, Text::LbRate, Rate{setting<rate>}}},
            headingId,
            number};
}

// The control ids are fixed, so a form can hold one start point. A sheet with numbered points
// calls `point` with ids of its own.
template <class S>
Section startPoint(std::string_view headingId = Text::LbStart) {
    return point<&S::startDate, &S::startRate>("startDateCombo", "startRateEdit", headingId);
}

template <class S>
Section endPoint() {
    return point<&S::endDate, &S::endRate>("endDateCombo", "endRateEdit", Text::LbEnd);
}

template <class S>
Field extendStart() {
    return {"extendStartCheck", Text::LbExtendLineStart, Check{setting<&S::isStartExtended>}};
}

template <class S>
Field extendEnd() {
    return {"extendEndCheck", Text::LbExtendLineEnd, Check{setting<&S::isEndExtended>}};
}

// ---- lines

Section lineLook() {
    using S = chart::LineSettingsBase;
    // These members come from the common base of the line settings, so trend, horizontal and
    // vertical lines share this section. Its three fields leave the colour alone in the second
    // row.
    return {{{"styleCombo", Text::LbStyle, Style{setting<&S::style>}},
             {"widthCombo", Text::LbThickness, Width{setting<&S::width>}},
             {"colorPicker", Text::LbColor, Colour{setting<&S::color>}}}};
}

PropertySheet trendLine() {
    using S = chart::GeneralLineSettings;
    return {.titleId = Text::TitleLineProperties,
            .tabs = {{Text::LbParameters, {lineLook(), Section{{extendStart<S>(), extendEnd<S>()}}}},
                     {Text::LbPosition, {startPoint<S>(), endPoint<S>()}}}};
}

// The sole tab has no caption because a form with one page shows no bar. `position` comes from the
// caller, as one kind of line is placed by a rate and the other by a date.
PropertySheet taggedLine(std::string_view titleId, Field position) {
    using S = chart::HorzVertLineSettings;
    const Field showTag{"showTagCheck", Text::LbShowTag, Check{setting<&S::showRuleTag>}};
    return {.titleId = titleId, .tabs = {{{}, {lineLook(), Section{{showTag}}, Section{{position}}}}}};
}

PropertySheet horizontalLine() {
    using S = chart::HorzLineSettings;
    auto sheet = taggedLine(Text::LbHorizontalLine, {"rateEdit", Text::LbRate, Rate{setting<&S::rate>}});
    // The default name is made from the rate, so it goes out of date when the rate is edited. The
    // lambda captures nothing, as `rebuildName` is a plain function pointer.
    sheet.rebuildName = [](const ElementSettings& settings, const chart::IElementArea& area) {
        return chart::HLine::getDefaultName(dynamic_cast<const S&>(settings).rate, area);
    };
    return sheet;
}

PropertySheet verticalLine() {
    using S = chart::VertLineSettings;
    auto sheet = taggedLine(Text::LbVerticalLine, {"dateCombo", Text::LbDate, Date{setting<&S::date>}});
    sheet.rebuildName = [](const ElementSettings& settings, const chart::IElementArea& area) {
        return chart::VLine::getDefaultName(dynamic_cast<const S&>(settings).date, area);
    };
    return sheet;
}

// ---- shapes

PropertySheet arrow() {
    using S = chart::ArrowSettings;
    // The one colour of an arrow is its `backgroundColor`, although the field has the general
    // colour caption.
    const Section look{{{"directionCombo", Text::LbDirection, Direction{setting<&S::direction>}},
                        {"colorPicker", Text::LbColor, Colour{setting<&S::backgroundColor>}}}};
    return {.titleId = Text::LbChartArrowProperties, .tabs = {{{}, {look, startPoint<S>(Text::LbPosition)}}}};
}

PropertySheet shape(std::string_view titleId) {
    using S = chart::TwoVertexShapeSettings;
    const Section look{{{"styleCombo", Text::LbBorderStyle, Style{setting<&S::borderStyle>}},
                        {"widthCombo", Text::LbBorderWidth, Width{setting<&S::borderWidth>}},
                        {"colorPicker", Text::LbBorderColor, Colour{setting<&S::borderColor>}},
                        {"colorPickerBk", Text::LbBackgroundColor, Colour{setting<&S::backgroundColor>}}}};
    // The two checks have similar names but separate settings: `showBackground` belongs to the
    // fill caption, `showInBackground` to the other.
    const Section checks{
        {{"backgroundCheck", "LbShowFill", Check{setting<&S::showBackground>}},
         {"showInBackgroundCheck", Text::LbShowInBackground, Check{setting<&S::showInBackground>}}}};
    return {.titleId = titleId,
            .tabs = {{Text::LbParameters, {look, checks}}, {Text::LbPosition, {startPoint<S>(), endPoint<S>()}}}};
}

// ---- Fibonacci tools

// One picker serves the texts of both kinds.
void completeFibonacci(ElementSettings& settings, const ElementSettings& before) {
    using S = chart::FibonacciRetracementSettings;
    auto& fibonacci = dynamic_cast<S&>(settings);
    // The price colour follows just when the picker has changed the level colour. With red levels
    // and blue prices, a new line width leaves both as they are, while choosing green makes both
    // green.
    if (fibonacci.levelLabelColor != dynamic_cast<const S&>(before).levelLabelColor)
        fibonacci.priceLabelColor = fibonacci.levelLabelColor;
}

// Serves both Fibonacci tools by reading their settings as `FibonacciRetracementSettings`, so the
// settings of the expansion must derive from that class or the casts throw. `points` is taken by
// value because the trend line section is put in front of it before it is moved into the sheet.
PropertySheet fibonacci(std::string_view titleId, std::vector<Section> points) {
    using S = chart::FibonacciRetracementSettings;
    // The ids start with `level` or `trend` because both groups are in the same form, where a
    // control is found by its id alone.
    const Section levelLook{
        {{"levelStyleCombo", Text::LbStyle, Style{setting<&S::levelLineStyle>}},
         {"levelWidthCombo", Text::LbThickness, Width{setting<&S::levelLineWidth>}},
         {"levelColorPicker", Text::LbColor, Colour{setting<&S::levelLineColor>}},
         {"levelTextColorPicker", Text::LbLevelTextColor, Colour{setting<&S::levelLabelColor>}}}};
    const Section checks{{{"showLevelCheck", Text::LbShowLevel, Check{setting<&S::showLevelLabel>}},
                          {"showPriceCheck", Text::LbShowPrice, Check{setting<&S::showPriceLabel>}},
                          extendStart<S>(),
                          extendEnd<S>()}};
    const Section trendLook{{{"trendStyleCombo", Text::LbStyle, Style{setting<&S::trendLineStyle>}},
                             {"trendWidthCombo", Text::LbThickness, Width{setting<&S::trendLineWidth>}},
                             {"trendColorPicker", Text::LbColor, Colour{setting<&S::trendLineColor>}}}};
    points.insert(points.begin(), trendLook);
    return {.titleId = titleId,
            .levels = Levels{setting<&S::levels>},
            .tabs = {{Text::LbParameters, {levelLook, checks}}, {Text::LbTrendLineTab, std::move(points)}},
            .complete = completeFibonacci};
}

PropertySheet retracement() {
    using S = chart::FibonacciRetracementSettings;
    return fibonacci(Text::TitleFibonacciRetracementProperties, {startPoint<S>(), endPoint<S>()});
}

PropertySheet expansion() {
    using S = chart::FibonacciExpansionSettings;
    // Each point has its own pair of ids, and the same heading text is filled with "1", "2" or
    // "3".
    return fibonacci("TitleFibonacciExpansionProperties",
                     {point<&S::startDate, &S::startRate>("dateCombo1", "rateEdit1", Text::LbPointNumbered, "1"),
                      point<&S::endDate, &S::endRate>("dateCombo2", "rateEdit2", Text::LbPointNumbered, "2"),
                      point<&S::waveDate, &S::waveRate>("dateCombo3", "rateEdit3", Text::LbPointNumbered, "3")});
}

}  // namespace
}  // namespace sheets

// The table is a function static, so the returned pointer stays valid until the program ends and
// callers need not copy the sheet.
const PropertySheet* PropertySheet::of(const chart::ElementType& type) {
    using chart::ElementType;
    static const std::pair<const ElementType*, PropertySheet> all[] = {
        {&ElementType::LINE, sheets::trendLine()},
        {&ElementType::HLINE, sheets::horizontalLine()},
        {&ElementType::VLINE, sheets::verticalLine()},
        {&ElementType::ARROW, sheets::arrow()},
        {&ElementType::RECTANGLE, sheets::shape(config::ViewResourceId::LbChartRectangleProperties)},
        {&ElementType::ELLIPSE, sheets::shape(config::ViewResourceId::LbChartEllipseProperties)},
        {&ElementType::FIBONACCI_RETRACEMENT, sheets::retracement()},
        {&ElementType::FIBONACCI_EXPANSION, sheets::expansion()},
    };
    // The binding must be a reference: with a copy, `&sheet` would point into a variable that ends
    // with the loop.
    for (const auto& [kind, sheet] : all) {
        if (*kind == type) return &sheet;
    }
    return nullptr;
}

}  // namespace mobile
