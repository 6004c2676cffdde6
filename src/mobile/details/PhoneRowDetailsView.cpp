/*
 * Lays out the phone's details page and turns taps on the row into an event. A layout pass works
 * downwards: the heights of the header and the row decide where the buttons start, the last button
 * decides where the chart starts, and the chart gets the height that remains. Full screen hides
 * the upper parts but still places them, so they are ready when it ends. The arrow follows in a
 * later call, since it depends on the measured text of a label inside the row.
 */
#include "mobile/details/PhoneRowDetailsView.h"

#include <algorithm>
#include <cmath>

#include "base/DeviceClass.h"
#include "mobile/accounts/DropDownBar.h"
#include "mobile/details/CommandButton.h"
#include "mobile/details/CommandButtonRows.h"
#include "mobile/screens/BackButton.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/shell/ViewConfig.h"
#include "mobile/tables/TradingListItemRenderer.h"
#include "stage/Bitmap.h"
#include "stage/Events.h"
#include "stage/controls/ToggleButton.h"
#include "ui/controls/FXButton.h"
#include "ui/controls/ImageSeparator.h"
#include "ui/lists/DetailedListHeader.h"
#include "ui/lists/StyleableTextLabel.h"

namespace mobile {

namespace {

std::shared_ptr<stage::Button> makeAccountButton() {
    // The account is looked up once, while the page is constructed. An account that is selected
    // later doesn't bring the button to a page that already exists.
    if (TradingApplication::instance().viewConfig().selectedAccountId().empty()) return nullptr;
    auto button = stage::make<stage::ToggleButton>();
    button->setId("accountButton");
    button->setStyleName("actionBarIconAccountButton");
    return button;
}

}  // namespace

PhoneRowDetailsView::PhoneRowDetailsView(std::string layoutStyleName, std::vector<int> clickableLabels,
                                         std::shared_ptr<TradingListItemRenderer> renderer)
    : RowDetailsView(std::move(layoutStyleName), std::move(renderer)),
      backButton(makeBackButton()),
      accountButton(makeAccountButton()),
      accountBar(stage::make<DropDownBar>()),
      header(stage::make<ui::DetailedListHeader>()),
      mClickableLabels(std::move(clickableLabels)) {
    addStyleType("PhoneRowDetailsView");
    setLogoVisible(false);
    setNavigationContent({backButton, stage::make<ui::ActionBarSeparator>()});
    if (accountButton) setActionContent({stage::make<ui::ActionBarSeparator>(), accountButton});
    accountBar->setId("accountBar");
    accountBar->setStyleName("accountBar");
    // The registry is a member of this page and is handed over as a plain pointer, so it lives no
    // longer than the page does.
    header->setStyleRegistry(&mTextStyles);
    // The click covers the whole row; rowTapped decides whether it hit something that counts.
    keep(rowRenderer->subscribe(stage::click, this, &PhoneRowDetailsView::rowTapped));
}

PhoneRowDetailsView::~PhoneRowDetailsView() = default;

void PhoneRowDetailsView::createChildren() {
    RowDetailsView::createChildren();
    addElement(header);
    mDropDownIcon = stage::Bitmap::of(getStyle("dropdownIcon"));
    // Without an icon in the styles the pointer stays null, which is why placeDropDownIcon and
    // rowTapped check it.
    if (!mDropDownIcon) return;
    mDropDownIcon->setVisible(false);  // until the label has its place
    // The arrow takes no pointer input of its own. The click is the row's, and rowTapped tests the
    // arrow's area itself.
    mDropDownIcon->setPointerEnabled(false);
    addElement(mDropDownIcon);
}

// ---- the buttons

void PhoneRowDetailsView::styleButton(stage::Button& button) const {
    button.setStyleName("commandButton");
    button.setMinWidth(getStyle("buttonMinWidth").number());
}

// New counts also replace ones that placeButtons has given up, so this is the way back from
// flowing rows to counted ones.
void PhoneRowDetailsView::setButtonLayout(std::vector<std::size_t> counts) {
    mButtonLayout = std::move(counts);
    invalidateContent();
}

// ---- layout

void PhoneRowDetailsView::layoutContent(double width, double height) {
    header->setLayoutBounds({0, 0, width, header->preferredHeight()});
    // It reads the header's height, so the header has to get its bounds first.
    rowRenderer->setLayoutBounds({0, header->height(), width, rowRenderer->preferredHeight()});

    const double left = getStyle("buttonPaddingLeft").number(), top = getStyle("buttonPaddingTop").number();
    const auto rows = placeButtons(width - 2 * left, getStyle("buttonGap").number());
    const double below = rowRenderer->y() + rowRenderer->height() + top;
    // This start holds only for a page without buttons: the padding is taken off again and the
    // chart follows the row directly. Otherwise the loop overwrites it with each button, and the
    // last one counts.
    double chartTop = below - top + getStyle("chartGap").number();
    for (std::size_t i = 0; i < controlButtons().size(); ++i) {
        const auto& [row, x, buttonWidth] = rows.places[i];
        const double buttonHeight = controlButtons().front()->preferredHeight();
        // With the row ending at 100, a padding of 9 and buttons 36 high, the first row of buttons
        // is at 109 and the second at 109 + 45 = 154. The chart then starts at 154 + 36 + 9 = 199.
        const double y = below + static_cast<double>(row) * (buttonHeight + top);
        controlButtons()[i]->setLayoutBounds({left + x, y, buttonWidth, buttonHeight});
        chartTop = y + buttonHeight + top;
    }
    layoutChart(chartTop, width, height);
    // The bar is a child of the page only at times. It keeps its position here and only follows
    // the page's width and its own preferred height.
    if (accountBar->parent())
        accountBar->setLayoutBounds({accountBar->x(), accountBar->y(), width, accountBar->preferredHeight()});
    callLater([this] { placeDropDownIcon(); });
}

// A call in landscape is dropped, not remembered. A chart that was maximized in portrait therefore
// stays so through landscape, until a call in portrait changes it.
void PhoneRowDetailsView::setChartMaximized(bool maximized) {
    if (base::DeviceClass::current().isPortrait()) RowDetailsView::setChartMaximized(maximized);
}

bool PhoneRowDetailsView::isChartFullScreen() const {
    return isChartMaximized() || !base::DeviceClass::current().isPortrait();
}

// Visibility is set in both directions at each pass, so leaving full screen needs nothing but a
// new layout. The arrow is missing here because placeDropDownIcon applies the same condition to
// it.
void PhoneRowDetailsView::layoutChart(double top, double width, double height) {
    const bool fullScreen = isChartFullScreen();
    header->setVisible(!fullScreen);
    rowRenderer->setVisible(!fullScreen);
    for (const auto& button : controlButtons()) button->setVisible(!fullScreen);
    if (fullScreen) top = 0;
    // The height is held at zero when the buttons reach below the page, as with a top of 199 on a
    // page 180 high.
    placeChart({0, top, width, std::max(0.0, height - top)}, fullScreen, fullScreen);
}

// Rows that once were too narrow for their counts flow from then on, so that the buttons don't jump with each rate.
CommandButtonRows PhoneRowDetailsView::placeButtons(double room, double gap) {
    std::vector<double> widths;
    for (const auto& button : controlButtons()) widths.push_back(button->preferredWidth());
    if (!mButtonLayout.empty()) {
        auto counted = CommandButtonRows::counted(widths, room, gap, mButtonLayout);
        // A row count of zero means that the requested counts don't fit into the room. They are
        // then cleared, so later passes go straight to the flowing rows even if the widths shrink
        // again.
        if (counted.rowCount > 0) return counted;
        mButtonLayout.clear();
    }
    return CommandButtonRows::flowing(widths, room, gap);
}

void PhoneRowDetailsView::placeDropDownIcon() {
    if (!mDropDownIcon) return;
    // Only the first clickable label carries the arrow, though rowTapped accepts a tap on each of
    // them. The renderer may have no label for the field, and then the arrow is hidden and keeps
    // its old bounds.
    auto* label = mClickableLabels.empty() ? nullptr : rowRenderer->getLabel(mClickableLabels.front());
    mDropDownIcon->setVisible(label && !isChartFullScreen() && isDropdownIconVisible());
    if (!label) return;
    const auto text = label->measuredTextSize();
    const double width = mDropDownIcon->preferredWidth(), height = mDropDownIcon->preferredHeight();
    // The measured text is used because the label can be wider than what it shows. For a row at 0,
    // a label at 8, a text 61.4 wide and an offset of 3, the arrow is at round(69.4) + 3 = 72. The
    // offsets are added after rounding, so the icon stays on whole pixels.
    mDropDownIcon->setLayoutBounds(
        {std::round(rowRenderer->x() + label->x() + text.width) + getStyle("dropdownIconOffsetLeft").number(),
         std::round(rowRenderer->y() + label->y() + (text.height - height) / 2) +
             getStyle("dropdownIconOffsetTop").number(),
         width, height});
}

void PhoneRowDetailsView::rowTapped(stage::PointerEvent& tap) {
    const auto point = rowRenderer->globalToLocal(tap.point);
    const double margin = getStyle("labelTapMargin").number();
    const auto isAt = [&](double x, double y, double width, double height) {
        // The margin widens the target on all four sides: a text at 8 that is 61 wide takes taps
        // from -2 to 79 with a margin of 10.
        return point.x >= x - margin && point.x <= x + width + margin && point.y >= y - margin &&
               point.y <= y + height + margin;
    };
    const bool isOnLabel = std::ranges::any_of(mClickableLabels, [&](int fieldId) {
        auto* label = rowRenderer->getLabel(fieldId);
        if (!label) return false;
        const auto text = label->measuredTextSize();
        return isAt(label->x(), label->y(), text.width, text.height);
    });
    const bool isOnIcon = mDropDownIcon && mDropDownIcon->visible() &&
                          isAt(mDropDownIcon->x() - rowRenderer->x(), mDropDownIcon->y() - rowRenderer->y(),
                               mDropDownIcon->width(), mDropDownIcon->height());
    // Where the areas of a label and the arrow overlap, one tap still dispatches one event.
    if (isOnLabel || isOnIcon) dispatch(base::Event(ROW_CLICKED));
}

}  // namespace mobile
