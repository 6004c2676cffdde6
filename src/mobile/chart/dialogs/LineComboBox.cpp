/*
 * Fills a combo box with line samples and finds the selection again by comparing style and width.
 * The width and style lists fix the other property, solid or width 1, and their setters search
 * with that same fixed value, without which nothing would match.
 */
#include "mobile/chart/dialogs/LineComboBox.h"

namespace mobile {

void LineComboBox::setLines(const std::vector<LineSample>& lines) {
    std::vector<base::ItemRef> samples;
    for (const auto& line : lines) samples.push_back(line.toItem());
    setItems(std::make_shared<base::ObservableList>(samples));
    if (!samples.empty()) setSelectedItem(samples.front());
}

// Widths are compared exactly, so 1.5 finds nothing among 1 to 5 and the old selection stays. The
// first of several equal lines wins.
void LineComboBox::selectLine(LineSample line) {
    if (!items()) return;
    for (const auto& item : items()->items()) {
        const auto sample = LineSample::of(*item);
        if (sample.style == line.style && sample.width == line.width) return setSelectedItem(item);
    }
}

LineSample LineComboBox::selectedLine() const {
    return selectedItem() ? LineSample::of(*selectedItem()) : LineSample{indicators::LineStyle::Solid, 1};
}

void LineWidthComboBox::setWidths(const std::vector<double>& widths) {
    std::vector<LineSample> lines;
    for (const double width : widths) lines.push_back({indicators::LineStyle::Solid, width});
    setLines(lines);
}

LineStyleComboBox::LineStyleComboBox() {
    using enum indicators::LineStyle;
    setStyles({Solid, Dash, Dot, DashDot, DashDotDot});
}

void LineStyleComboBox::setStyles(const std::vector<indicators::LineStyle>& styles) {
    std::vector<LineSample> lines;
    for (const auto style : styles) lines.push_back({style, 1});
    setLines(lines);
}

}  // namespace mobile
