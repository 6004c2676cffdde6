/*
 * Builds the groups and labels that deposit pages are composed of. Rows and columns both end in
 * groupOf(), which joins a layout with its parts; field(), heading() and halves() are combinations
 * of these. Gaps depend on the screen's density, so the pieces keep no state of their own.
 */
#include "mobile/deposits/forms/FormParts.h"

#include "base/LocalizedText.h"
#include "stage/layouts/HorizontalLayout.h"
#include "stage/layouts/VerticalLayout.h"
#include "stage/styles/ByDevice.h"
#include "ui/controls/ImageSeparator.h"

namespace mobile::formParts {
namespace {

std::shared_ptr<stage::Group> groupOf(std::shared_ptr<stage::Layout> layout, Parts parts) {
    auto group = stage::make<stage::Group>();
    group->setLayout(std::move(layout));
    for (const auto& part : parts) group->addChild(part);
    return group;
}

}  // namespace

double margin() { return stage::byDensity(10, 15, 20); }

std::shared_ptr<stage::Label> text(std::string_view textId, std::string_view style) {
    auto label = stage::make<stage::Label>(base::localizedText(textId));
    label->setStyleName(std::string(style));
    // Zero means no limit on the lines, so long text wraps; caption() sets the limit to 1
    // afterwards.
    label->setMaxDisplayedLines(0);
    return label;
}

std::shared_ptr<stage::Label> caption(std::string_view textId) {
    auto label = text(textId, "formCaption");
    label->setMaxDisplayedLines(1);
    return label;
}

std::shared_ptr<stage::LinearLayout> columnLayout(double gap) {
    auto layout = std::make_shared<stage::VerticalLayout>();
    layout->setGap(gap);
    layout->setHorizontalAlign(stage::Align::stretch);
    return layout;
}

std::shared_ptr<stage::Group> column(double gap, Parts parts) { return groupOf(columnLayout(gap), parts); }

std::shared_ptr<stage::Group> row(Parts parts, stage::Align align) {
    auto layout = std::make_shared<stage::HorizontalLayout>();
    layout->setGap(stage::byDensity(15, 22, 30));
    layout->setVerticalAlign(align);
    return groupOf(std::move(layout), parts);
}

std::shared_ptr<stage::Group> halves(Part left, Part right) {
    // The list copies only the pointers, so the widths are set on the caller's own parts. The
    // minimum of 0 replaces one that a part may bring along and that could stand against an equal
    // split.
    for (const auto& half : {left, right}) {
        half->setPercentWidth(50);
        half->setMinWidth(0);
    }
    return row({left, right});
}

std::shared_ptr<stage::Group> field(std::string_view captionId, Part control, Part hint) {
    const double gap = stage::byDensity(2, 2, 0);  // for the ring around the edited field
    // Without a hint the caption goes straight into the column; otherwise the two share a row in
    // which the hint asks for the full width.
    if (!hint) return column(gap, {caption(captionId), control});
    hint->setPercentWidth(100);
    return column(gap, {row({caption(captionId), hint}), control});
}

std::shared_ptr<stage::Group> heading(std::string_view textId) {
    // Margins of 10, 15 and 20 give gaps of 5, 7.5 and 10 above the line.
    return column(margin() / 2, {text(textId, "valueLabel"), separator()});
}

Part separator() { return stage::make<ui::HorizontalSeparator>(); }

void show(stage::Component& part, bool shown) {
    part.setVisible(shown);
    part.setIncludeInLayout(shown);
}

}  // namespace mobile::formParts
