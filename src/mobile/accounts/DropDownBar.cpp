#include "mobile/accounts/DropDownBar.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <utility>

#include "stage/Bitmap.h"
#include "stage/Stage.h"
#include "stage/controls/ItemRenderer.h"

namespace mobile {

namespace {

constexpr double borderHeight = 1, gripZone = 30, wholeList = std::numeric_limits<double>::quiet_NaN();

ui::ISimpleViewport* contentOf(const std::shared_ptr<stage::ItemRenderer>& renderer) {
    return dynamic_cast<ui::ISimpleViewport*>(renderer.get());
}

}  // namespace

DropDownBar::DropDownBar() {
    addStyleType("DropDownBar");
    keep(subscribe(stage::mouseDown, this, &DropDownBar::press));
}

DropDownBar::~DropDownBar() = default;

// ---- what it shows

void DropDownBar::setDataProvider(std::shared_ptr<base::ObservableList> data) {
    mData = std::move(data);
    mGripInvalid = true;
    invalidateProperties();
}

void DropDownBar::setSelectedItem(base::ItemRef item) {
    if (mSelectedItem == item) return;
    mSelectedItem = std::move(item);
    mTopInvalid = true;
    invalidateProperties();
    dispatch(base::Event(stage::change));
}

void DropDownBar::setTopRendererFactory(std::shared_ptr<IItemRendererFactory> factory) {
    mTopFactory = std::move(factory);
    mTopInvalid = true;
    invalidateProperties();
}

void DropDownBar::expand(bool expand) {
    if (mExpanded == expand) return;
    mExpanded = expand;
    mRowsInvalid = true;
    invalidateProperties();
    setExpandedHeight(expand ? wholeList : 0);
    dispatch(base::Event(stage::change));
}

void DropDownBar::setExpandedHeight(double height) {
    mExpandedHeight = height;
    invalidateSize();
    invalidateDisplay();
}

// ---- the pass

void DropDownBar::createChildren() {
    const auto addButton = [this](const char* style, double end) {
        auto button = stage::make<stage::Button>();
        button->setStyleName(style);
        button->setVisible(false);
        button->keep(button->subscribe(stage::click, [this, end](stage::PointerEvent&) {
            mScroller.animateScroll(end * minHorzScrollPosition());
        }));
        addChild(button);
        return button;
    };
    mScrollLeft = addButton("buttonAccountScrollLeft", 0);
    mScrollRight = addButton("buttonAccountScrollRight", 1);
}

void DropDownBar::commitProperties() {
    if (mTopInvalid && mSelectedItem && mTopFactory) buildTopRenderer();
    if (std::exchange(mRowsInvalid, false)) buildRows();
    if (std::exchange(mGripInvalid, false)) {
        mGrip = isExpandable() ? stage::Bitmap::of(getStyle("gripImage")) : nullptr;
        invalidateDisplay();
    }
}

void DropDownBar::addRenderer(const Renderer& renderer, int index, const base::ItemRef& item) {
    renderer->setItemIndex(index);
    renderer->setData(item);
    if (auto* content = contentOf(renderer)) content->setHorzScrollPosition(mScrollPosition);
    invalidateSize();
    invalidateDisplay();
}

// Without an item what was shown last stays.
void DropDownBar::buildTopRenderer() {
    mTopInvalid = false;
    if (mTop) removeChild(mTop->component());
    mTop = mTopFactory->createInstance(mSelectedItem);
    addChildAt(mTop->component().shared_from_this(), mRows.size());
    addRenderer(mTop, -1, mSelectedItem);
}

void DropDownBar::buildRows() {
    for (const auto& row : std::exchange(mRows, {})) removeChild(row->component());
    for (std::size_t i = 0; mExpanded && mData && i < mData->length(); ++i) {
        if (mData->at(i) == mSelectedItem) continue;
        mRows.push_back(mRowFactory->createInstance(mData->at(i)));
        addChildAt(mRows.back()->component().shared_from_this(), 0);
        addRenderer(mRows.back(), static_cast<int>(mRows.size()) - 1, mData->at(i));
    }
    if (mTop) mTop->setSelected(mExpanded);
    invalidateSize();
}

void DropDownBar::measure() {
    mBarHeight = (mTop ? mTop->component().preferredHeight() : 0) + borderHeight;
    mDroppedHeight =
        mRows.empty() ? 0 : static_cast<double>(mRows.size()) * mRows.front()->component().preferredHeight();
    if (std::isnan(mExpandedHeight)) mExpandedHeight = mDroppedHeight;
    setMeasuredSize(0, mBarHeight + (mExpanded ? mExpandedHeight : 0));
}

void DropDownBar::updateDisplayList(double width, double height) {
    drawBar(width, height);
    if (mTop) mTop->component().setLayoutBounds({0, 0, width, mTop->component().preferredHeight()});
    placeRows(width);
    mScrollLeft->setLayoutBounds({0, 0, mScrollLeft->preferredWidth(), mScrollLeft->preferredHeight()});
    const double size = mScrollRight->preferredWidth();
    mScrollRight->setLayoutBounds({width - size, 0, size, mScrollRight->preferredHeight()});
    if (std::exchange(mScrollableWidth, width) != width) mScrollPosition = 0;
    callLater([this] { setHorzScrollPosition(mScrollPosition); });  // the content has its width by then
}

void DropDownBar::drawBar(double width, double height) {
    const auto tile = [this](const stage::Bitmap& image, stage::Rect box) {
        graphics().fill(stage::ImageFill{.image = image.image(), .origin = box.origin(), .matrix = {}});
        graphics().rect(box);
        graphics().endFill();
    };
    graphics().clear();
    graphics().fill(getStyle("backgroundColor").colour());
    graphics().rect({0, 0, width, height});
    graphics().endFill();
    const double bottom = height - borderHeight;
    if (const auto border = stage::Bitmap::of(getStyle("borderImage")))
        tile(*border, {0, bottom, width, border->naturalSize().height});
    if (!mGrip) return;
    const auto grip = mGrip->naturalSize();
    mGripX = std::floor((width - grip.width) / 2 + 0.5);
    tile(*mGrip, {mGripX, bottom, grip.width, grip.height});
}

// The list slides out from under the top renderer.
void DropDownBar::placeRows(double width) {
    double y = mBarHeight - borderHeight + mExpandedHeight - mDroppedHeight;
    for (const auto& row : mRows) {
        const double height = row->component().preferredHeight();
        row->component().setVisible(y >= 0);
        row->component().setLayoutBounds({0, y, width, height});
        y += height;
    }
}

// ---- scrolling

double DropDownBar::contentWidth() const {
    const auto* content = contentOf(mTop);
    return content ? content->contentWidth() : width();
}

double DropDownBar::minHorzScrollPosition() const { return std::min(0.0, width() - contentWidth()); }

void DropDownBar::setHorzScrollPosition(double position) {
    mScrollPosition = std::clamp(position, minHorzScrollPosition(), 0.0);
    if (auto* content = contentOf(mTop)) content->setHorzScrollPosition(mScrollPosition);
    for (const auto& row : mRows) {
        if (auto* content = contentOf(row)) content->setHorzScrollPosition(mScrollPosition);
    }
    updateScrollButtons();
}

bool DropDownBar::isScrollControl(const stage::DisplayObject& target) const {
    return mScrollLeft && (target.isIn(*mScrollLeft) || target.isIn(*mScrollRight));
}

void DropDownBar::updateScrollButtons() {
    if (!mScrollLeft) return;
    const bool scrolls = mScroller.isScrollable();
    mScrollLeft->setVisible(scrolls && mScrollPosition < 0);
    mScrollRight->setVisible(scrolls && mScrollPosition > minHorzScrollPosition());
}

// ---- the finger on the list

void DropDownBar::press(stage::PointerEvent& event) {
    const auto* target = dynamic_cast<const stage::DisplayObject*>(event.target());
    if (!isExpandable() || !mGrip || !target || isScrollControl(*target)) return;
    const auto at = globalToLocal(event.point);
    const bool pulls = at.x >= mGripX && at.x <= mGripX + mGrip->naturalSize().width && at.y >= height() - gripZone;
    mSlide.reset();
    mPress = Press{event.point, event.time, !mExpanded, pulls};
    const double from = mExpanded ? mDroppedHeight : 0;
    expand(true);
    setExpandedHeight(from);

    mPendingItem = nullptr;
    std::vector<Renderer> all = mRows;
    if (mTop) all.push_back(mTop);
    const auto touched = std::ranges::find_if(all, [&](auto& row) { return target->isIn(row->component()); });
    if (touched != all.end()) {
        for (const auto& row : all) row->setSelected(row == *touched);
        mPendingItem = (*touched)->data();
    }
    mMove = stage()->subscribe(stage::mouseMove, [this](stage::PointerEvent& moved) { move(moved); });
    mRelease = stage()->subscribe(stage::mouseUp, [this](stage::PointerEvent& lifted) { release(lifted); });
}

void DropDownBar::move(const stage::PointerEvent& event) {
    if (!mPress || !mPress->pulls) return;
    const double way = event.point.y - mPress->point.y;
    setExpandedHeight(std::clamp(mPress->opens ? way : mDroppedHeight + way, 0.0, mDroppedHeight));
}

void DropDownBar::release(const stage::PointerEvent& event) {
    mMove.end();
    mRelease.end();
    const auto press = std::exchange(mPress, std::nullopt);
    if (!press || !stage()) return;
    validateNow();  // the list of a quick tap has no height yet
    const auto way = event.point - press->point;
    const bool tap = event.time - press->time <= TAP_DELAY && std::hypot(way.x, way.y) <= TAP_OFFSET;
    if (!tap) mPendingItem = nullptr;
    const bool open = tap ? press->opens : mExpandedHeight >= mDroppedHeight / 2;
    slideList(open ? mDroppedHeight : 0);
}

void DropDownBar::slideList(double height) {
    mSlide = std::make_unique<stage::Animation>(*stage(), 200, stage::sineEasing(0.5));
    mSlide->animate(mExpandedHeight, height, [this](double now) { setExpandedHeight(now); });
    mSlide->onEnd = [this, height] {
        if (height > 0) return;
        expand(false);
        if (const auto item = std::exchange(mPendingItem, nullptr)) setSelectedItem(item);
    };
    mSlide->play();
}

}  // namespace mobile
