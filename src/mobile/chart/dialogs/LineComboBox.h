// Lists of line samples: any lines, the widths 1 to 5, or the line styles.
#pragma once

#include <vector>

#include "mobile/chart/selectors/LineSample.h"
#include "mobile/chart/selectors/LineSampleComboBox.h"

namespace mobile {

class LineComboBox : public LineSampleComboBox {
public:
    LineComboBox() { setStyleName("veskComboBox"); }

    void setLines(const std::vector<LineSample>& lines);  // selects the first
    void selectLine(LineSample line);                     // a line that is not listed changes nothing

    // A solid line of width 1 while nothing is selected.
    indicators::LineStyle selectedStyle() const { return selectedLine().style; }
    double selectedWidth() const { return selectedLine().width; }

private:
    LineSample selectedLine() const;
};

class LineWidthComboBox final : public LineComboBox {
public:
    LineWidthComboBox() { setWidths({1, 2, 3, 4, 5}); }

    void setWidths(const std::vector<double>& widths);
    void setSelectedWidth(double width) { selectLine({indicators::LineStyle::Solid, width}); }
};

class LineStyleComboBox final : public LineComboBox {
public:
    LineStyleComboBox();

    void setStyles(const std::vector<indicators::LineStyle>& styles);
    void setSelectedStyle(indicators::LineStyle style) { selectLine({style, 1}); }
};

}  // namespace mobile
