/*
 * Arranges form fields in a stretched column, each in a cell with its caption above it. The
 * constructor sets the gaps and page margins, and updateDisplayList widens the side margins on a
 * tablet's whole page before the layout runs.
 */
#include "mobile/screens/FormColumn.h"

#include <algorithm>
#include <cmath>

#include "base/LocalizedText.h"
#include "stage/layouts/VerticalLayout.h"
#include "stage/styles/ByDevice.h"
#include "stage/text/Label.h"
#include "ui/controls/views/DialogPaddings.h"

namespace mobile {
namespace {

std::shared_ptr<stage::VerticalLayout> stretchedColumn(double gap, base::Insets padding = {}) {
    auto layout = std::make_shared<stage::VerticalLayout>();
    layout->setGap(gap);
    layout->setPadding(padding);
    layout->setHorizontalAlign(stage::Align::stretch);
    return layout;
}

}  // namespace

FormColumn::FormColumn(bool wholePage) : mWholePage(wholePage) {
    const double margin = stage::byDensity(10, 15, 20);
    // The bottom padding of a whole page is the height of the action area, so that the last field
    // can clear it.
    setLayout(stretchedColumn(
        margin, wholePage ? base::Insets{margin, margin, margin, ui::DialogPaddings::inst().actionHeight}
                          : base::Insets{}));
    setPercentWidth(100);
}

// On the wide page of a tablet the fields are a column in the middle.
void FormColumn::updateDisplayList(double width, double height) {
    if (mWholePage && !base::DeviceClass::current().isPhone()) {
        auto& column = *layoutAs<stage::VerticalLayout>();
        auto padding = column.padding();
        // With a width of 1200 and a column of 750, each side gets 225. If the page is narrower
        // than the column, the difference is negative and the top margin is used instead.
        padding.left = padding.right =
            std::max(padding.top, std::floor((width - stage::byDensity(500, 750, 1000)) / 2));
        column.setPadding(padding);
    }
    // The base class comes last so that it works with the new padding.
    Form::updateDisplayList(width, height);
}

void FormColumn::addField(std::string_view captionId, std::shared_ptr<Component> field) {
    auto caption = stage::make<stage::Label>(base::localizedText(captionId));
    caption->setStyleName("formCaption");
    auto cell = stage::make<stage::Group>();
    // No gap inside the cell keeps the caption close to its field, while the column's larger gap
    // separates one cell from the next.
    cell->setLayout(stretchedColumn(0));
    cell->addChild(std::move(caption));
    cell->addChild(std::move(field));
    addChild(std::move(cell));
}

}  // namespace mobile
