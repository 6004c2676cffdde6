// Rows, columns and labelled controls, of which the chart's dialogs are made.
#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "chart/host/ChartsBundle.h"
#include "stage/Group.h"
#include "stage/layouts/HorizontalLayout.h"
#include "stage/layouts/VerticalLayout.h"
#include "stage/styles/ByDevice.h"
#include "stage/text/Label.h"

namespace mobile::dialogParts {

using Parts = std::vector<std::shared_ptr<stage::Component>>;

// Rows and columns share this one gap, so groups nested in each other keep even distances.
inline double gap() { return stage::byDensity(5, 8, 10); }

// Works on a group that already exists, so a dialog's content area can itself become the row. The
// layout is set anew on each call and the parts go in by list order. A null part is not filtered
// out here.
inline void fillRow(stage::Group& group, const Parts& parts, stage::Align align = stage::Align::center) {
    const auto layout = std::make_shared<stage::HorizontalLayout>();
    layout->setGap(gap());
    layout->setVerticalAlign(align);
    group.setLayout(layout);
    for (const auto& part : parts) group.addChild(part);
}

// Stretching gives each part the full width of the column, so a row placed in it has room to
// divide among its percent widths.
inline void fillColumn(stage::Group& group, const Parts& parts) {
    const auto layout = std::make_shared<stage::VerticalLayout>();
    layout->setGap(gap());
    layout->setHorizontalAlign(stage::Align::stretch);
    group.setLayout(layout);
    for (const auto& part : parts) group.addChild(part);
}

// Use this where a row is one part of something larger; fillRow serves a group that is already
// there.
inline std::shared_ptr<stage::Group> row(const Parts& parts) {
    auto group = stage::make<stage::Group>();
    fillRow(*group, parts);
    return group;
}

inline std::shared_ptr<stage::Label> caption(std::string_view chartTextId,
                                             std::string styleName = "dialogCaption") {
    auto label = stage::make<stage::Label>(chart::ChartsBundle::text(chartTextId));
    label->setStyleName(std::move(styleName));
    return label;
}

// The control takes the room that the caption leaves.
inline std::shared_ptr<stage::Group> captioned(std::string_view chartTextId,
                                               std::shared_ptr<stage::Component> control) {
    const auto label = caption(chartTextId);
    // A shared minimum lines up the controls of rows that stand below each other, as long as no
    // caption is wider than it.
    label->setMinWidth(stage::byDensity(32, 48, 64));
    control->setPercentWidth(100);
    return row({label, std::move(control)});
}

}  // namespace mobile::dialogParts
