// The text at the top left of a canvas: one entry each for the instrument, the indicators and the overlays.
//
// An entry is a list of coloured runs of plain text. Each is drawn by a child of its own, so that a tick repaints
// only the entries whose values changed.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "stage/DisplayObject.h"
#include "stage/TextLines.h"

namespace chart {

class StylableElement;

class ChartLegend final : public stage::DisplayObject {
public:
    using Entry = std::vector<stage::TextRun>;
    struct Look {
        base::TextFormat format;
        base::SolidFill background{0, 0};  // behind each line, so that no curve runs through a figure
        std::optional<double> wrapWidth;

        friend bool operator==(const Look&, const Look&) = default;
    };

    // The text format of a style declaration; the default format where there is none.
    static base::TextFormat getStyleObject(const StylableElement& style);

    ChartLegend();

    const Look& look() const { return mLook; }
    void setLook(Look look);
    void setEntries(std::vector<Entry> entries);

    std::string text() const;  // one line per entry
    double textWidth() const;
    double textHeight() const;
    // Whether the point, in the parent's coordinates, lies on the first entry that contains the text.
    bool hit(std::string_view text, base::Point point) const;

private:
    struct Row {
        Entry entry;
        std::shared_ptr<stage::DisplayObject> shape;
        base::Size size;
    };

    stage::TextLines breakIntoLines(const Entry& entry) const;
    void drawRow(Row& row);
    void stackRows();

    Look mLook;
    std::vector<Row> mRows;
};

}  // namespace chart
