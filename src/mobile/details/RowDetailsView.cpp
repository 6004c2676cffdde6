/*
 * Holds what the details pages have in common: the row renderer, a set of command buttons and the
 * chart container that pages pass among themselves through the ControlCache. New buttons, a newly
 * taken container or another chart size invalidate the content group; its layout then calls the
 * subclass's `layoutContent`, which positions the chart with `placeChart`. Taps and chart size
 * changes leave the page as events, so controllers subscribe to them.
 */
#include "mobile/details/RowDetailsView.h"

#include <algorithm>

#include "base/DeviceClass.h"
#include "mobile/chart/screen/ChartContainer.h"
#include "mobile/chart/screen/ChartContainerEvent.h"
#include "mobile/details/ChartContainerCommandEvent.h"
#include "mobile/details/CommandButton.h"
#include "mobile/tables/TradingListItemRenderer.h"
#include "stage/Stage.h"
#include "stage/controls/Button.h"

namespace mobile {

namespace {

// "Stop 1.0943" becomes "Stop 1.0950" while the stop trails, but "Add stop" when it has been deleted.
std::string withoutNumbers(std::string text) {
    // Only digits go and the point stays, so "Stop 1.0943" and "Stop 1.0950" both become "Stop ."
    // and compare equal.
    std::erase_if(text, [](char each) { return each >= '0' && each <= '9'; });
    return text;
}

}  // namespace

// Hands the layout pass to the page's virtual `layoutContent`. It reports a measured size of 0 by
// 0, so the children's sizes don't count towards the content's; they are placed within the width
// and height passed in.
class RowDetailsView::Layout final : public stage::Layout {
public:
    explicit Layout(RowDetailsView& view) : mView(view) {}  // which holds it

    void measure() override { target()->setMeasured(0, 0); }
    void updateDisplayList(double width, double height) override { mView.layoutContent(width, height); }

private:
    // A plain reference, because the page owns its layout and a shared pointer back would keep
    // both alive.
    RowDetailsView& mView;
};

RowDetailsView::RowDetailsView(std::string layoutStyleName, std::shared_ptr<TradingListItemRenderer> renderer)
    : rowRenderer(std::move(renderer)) {
    addStyleType("RowDetailsView");
    rowRenderer->setAdvancedStyleName(std::move(layoutStyleName));
    setLayout(std::make_shared<Layout>(*this));
}

RowDetailsView::~RowDetailsView() = default;

void RowDetailsView::createChildren() {
    TradingViewBase::createChildren();
    addElement(rowRenderer);
}

// ---- buttons

std::shared_ptr<stage::Button> RowDetailsView::makeButton() {
    auto button = stage::make<stage::Button>();
    styleButton(*button);
    // The handler captures a raw pointer, since a shared one in a subscription that the button
    // itself keeps would be a cycle. The id is read at the time of the tap, so a reused button
    // sends the one that `setControlButtons` gave it last.
    auto* tapped = button.get();
    button->keep(button->subscribe(
        stage::click, [this, tapped](base::Event&) { dispatch(ChartContainerCommandEvent(tapped->id())); }));
    addElement(button);
    return button;
}

void RowDetailsView::setControlButtons(std::vector<CommandButton> buttons) {
    // Buttons are reused by position. Going from four commands to three removes the last button
    // and rewrites id, state and label of the other three.
    while (mButtons.size() > buttons.size()) {
        removeElement(*mButtons.back());
        mButtons.pop_back();
    }
    while (mButtons.size() < buttons.size()) mButtons.push_back(makeButton());
    for (std::size_t i = 0; i < buttons.size(); ++i) {
        mButtons[i]->setId(std::move(buttons[i].id));
        mButtons[i]->setEnabled(buttons[i].enabled);
        mButtons[i]->setLabel(std::move(buttons[i].label));
    }
    invalidateContent();
}

stage::Button* RowDetailsView::findButton(std::string_view id) const {
    const auto found = std::ranges::find_if(mButtons, [id](auto& each) { return each->id() == id; });
    return found == mButtons.end() ? nullptr : found->get();
}

void RowDetailsView::setControlButtonText(std::string_view id, std::string text) {
    auto* button = findButton(id);
    if (!button) return;
    // Compared before `setLabel` replaces the old label. A new price in the same command isn't
    // reported to the stage's taps, but a change from "Stop 1.0943" to "Add stop" is, because the
    // button then stands for something else.
    const bool isOtherCommand = withoutNumbers(button->label()) != withoutNumbers(text);
    button->setLabel(std::move(text));
    if (isOtherCommand && stage()) stage()->taps().uncovered(*button);
}

void RowDetailsView::enableControlButton(std::string_view id, bool enabled) {
    if (auto* button = findButton(id)) button->setEnabled(enabled);
}

bool RowDetailsView::isControlButtonEnabled(std::string_view id) const {
    const auto* button = findButton(id);
    return button && button->enabled();
}

// ---- the chart

const std::shared_ptr<ChartContainer>& RowDetailsView::takeChartContainer() {
    auto& cache = ui::ControlCache::instance();
    const auto self = std::static_pointer_cast<Component>(shared_from_this());
    auto container = std::static_pointer_cast<ChartContainer>(cache.retain(ChartContainer::cacheKey, self));
    if (container) {
        // Raised before this page adds the container, so that listeners can still react to the
        // withdrawal while the container is where it was.
        container->dispatch(base::Event(ChartContainer::WITHDRAWN));
    } else {
        container = stage::make<ChartContainer>();
        cache.put(ChartContainer::cacheKey, container, self);
    }
    // Another page may have taken the container since, so it is removed only while it is still a
    // child of this page.
    if (mChartContainer && mChartContainer->isIn(*this)) mChartContainer->removeFromParent();
    mChartContainer = std::move(container);
    // The page may still show the picture that stood in for the container while another page had
    // it; the live container takes its place.
    if (auto* content = contentGroup()) ui::ControlCache::removePicture(ChartContainer::cacheKey, *content);
    addElement(mChartContainer);
    invalidateContent();
    return mChartContainer;
}

bool RowDetailsView::hasChartControl() const {
    const auto owner = ui::ControlCache::instance().getControlOwner(ChartContainer::cacheKey);
    // An owner that is no longer on the stage doesn't count, so a page hidden behind this one
    // can't block the chart.
    return !owner || owner.get() == this || !owner->stage();
}

void RowDetailsView::placeChart(const stage::Rect& bounds, bool legendWanted, bool instrumentWanted) {
    const bool separated = !mChartMaximized && base::DeviceClass::current().isPortrait();
    // The separator is visible only in portrait with a chart that isn't maximized. This runs in
    // every layout pass, so the style is written only when its value differs. It comes before the
    // return below, and so applies even while another page has the chart.
    if (const double alpha = separated ? 1 : 0; getStyle("bottomSeparatorAlpha").number() != alpha)
        setStyle("bottomSeparatorAlpha", alpha);
    if (!mChartContainer || !mChartContainer->isIn(*this)) return;
    mChartContainer->updateChartLabel(legendWanted, instrumentWanted);
    mChartContainer->setLayoutBounds(bounds);
}

void RowDetailsView::setChartMaximized(bool maximized) {
    // The new value is stored before the event is raised, because handlers such as the tablet's
    // row selector read `isChartMaximized()` again. Setting the same value twice raises nothing.
    if (std::exchange(mChartMaximized, maximized) == maximized) return;
    invalidateContent();
    dispatch(
        ChartContainerEvent(maximized ? ChartContainerEvent::CHART_MAXIMIZE : ChartContainerEvent::CHART_RESTORE));
}

void RowDetailsView::setChartExpanded(bool expanded) {
    // Independent of the maximized flag: either can change without the other, and each raises its
    // own pair of events.
    if (std::exchange(mChartExpanded, expanded) == expanded) return;
    invalidateContent();
    dispatch(ChartContainerEvent(expanded ? ChartContainerEvent::CHART_EXPAND_TOP
                                          : ChartContainerEvent::CHART_COLLAPSE_TOP));
}

void RowDetailsView::invalidateContent() {
    if (auto* content = contentGroup()) content->invalidateDisplay();
}

}  // namespace mobile
