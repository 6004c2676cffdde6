#include "ui/skins/lists/DetailedListHeaderSkin.h"

#include <algorithm>
#include <cmath>

#include "stage/Bitmap.h"
#include "stage/Stage.h"
#include "stage/styles/ByDevice.h"
#include "ui/lists/DetailedListEvents.h"
#include "ui/lists/DetailedListHeader.h"
#include "ui/lists/SkinImage.h"
#include "ui/lists/StyleableTextLabel.h"

namespace ui {

namespace {

constexpr stage::DeviceSizes<double> labelTopOffset{.phone = {1, -1, 1}, .tablet = {-1, -1, -2}},
    dropDownLeft{.phone = {6, 9, 12}, .tablet = {9, 9, 18}},
    dropDownRight{.phone = {15, 27, 31}, .tablet = {27, 27, 54}},
    dropDownTop{.phone = {2, 2, 5}, .tablet = {2, 2, 4}},
    dropDownTouchMargin{.phone = {50, 50, 100}, .tablet = {50, 50, 100}},
    arrowTop{.phone = {2, 6, 8}, .tablet = {4, 6, 8}}, arrowBottom{.phone = {2, 6, 8}, .tablet = {4, 6, 8}};

double wholeHeaderPixel(double position) { return std::floor(position + 0.5); }

}  // namespace

void DetailedListHeaderSkin::createChildren() {
    keep(subscribe(stage::mouseDown, this, &DetailedListHeaderSkin::press));
    keep(subscribe(stage::mouseUp, this, &DetailedListHeaderSkin::release));
}

// ---- its parts

void DetailedListHeaderSkin::commitProperties() {
    if (!mBand && (mBand = stage::Bitmap::of(getStyle("headerSkin")))) invalidateSize();
    commitLabels();
    commitDropDowns();
    commitArrows();
    invalidateDisplay();
}

void DetailedListHeaderSkin::commitLabels() {
    const auto& header = host<DetailedListHeader>();
    const auto& texts = header.labels();
    if (texts.size() != mLabels.size() && header.styleRegistry()) {
        for (auto& each : mLabels) removeChild(*each);
        mLabels.clear();
        for (std::size_t i = 0; i < texts.size(); ++i) {
            mLabels.push_back(stage::make<StyleableTextLabel>(*header.styleRegistry()));
            mLabels.back()->setStyleName(getStyle("headerLabelStyle").text());
            mLabels.back()->setPointerEnabled(false);
            addChild(mLabels.back());
        }
    }
    for (std::size_t i = 0; i < mLabels.size(); ++i) mLabels[i]->setText(texts[i]);
    mLayoutWidth = 0;
}

// A press opens them where taps sort: then they show no mark.
void DetailedListHeaderSkin::commitDropDowns() {
    const auto& header = host<DetailedListHeader>();
    for (int column = 0; column < static_cast<int>(mLabels.size()); ++column) {
        const bool enabled = header.isDropDownEnabled(column), shown = mDropDowns.contains(column);
        if (enabled && !shown && !header.sortableColumns()) {
            auto mark = stage::Bitmap::of(getStyle("headerDropDownSkin"));
            if (!mark) return;
            mark->setPointerEnabled(false);
            addChildAt(mark, 0);
            mDropDowns[column] = std::move(mark);
        } else if (!enabled && shown) {
            removeChild(*mDropDowns[column]);
            mDropDowns.erase(column);
        }
    }
    std::erase_if(mDropDowns, [&](auto& each) {
        const bool gone = each.first >= static_cast<int>(mLabels.size());
        if (gone) removeChild(*each.second);
        return gone;
    });
}

std::shared_ptr<stage::Bitmap> DetailedListHeaderSkin::image(std::string_view style) {
    auto result = stage::Bitmap::of(getStyle(style));
    if (!result) return nullptr;
    result->setPointerEnabled(false);
    addChild(result);
    return result;
}

void DetailedListHeaderSkin::commitArrows() {
    const auto& header = host<DetailedListHeader>();
    const bool same = mSortIndex == header.sortIndex() && mSortDirection == header.sortDirection() &&
                      mArrows.size() == mLabels.size();
    if (!header.sortableColumns() || same) return;
    mSortIndex = header.sortIndex();
    mSortDirection = header.sortDirection();
    for (auto& each : mArrows) {
        if (each.ascending) removeChild(*each.ascending);
        if (each.descending) removeChild(*each.descending);
    }
    mArrows.clear();
    for (int column = 0; column < static_cast<int>(mLabels.size()); ++column) {
        const int direction = column == mSortIndex ? mSortDirection : 0;
        mArrows.push_back({image(direction > 0 ? "iconAscendingSelected" : "iconAscending"),
                           image(direction < 0 ? "iconDescendingSelected" : "iconDescending")});
    }
}

// ---- their places

void DetailedListHeaderSkin::measure() {
    if (mBand) setMeasuredSize(0, mBand->naturalSize().height);
}

void DetailedListHeaderSkin::drawBackground(double width, double) {
    if (mBand) fillWithSkin(graphics(), *mBand, {0, 0, width, mBand->naturalSize().height});
}

void DetailedListHeaderSkin::layoutParts(double width, double height) {
    auto* layout = host<DetailedListHeader>().layout();
    if (!mLabels.empty() && layout && std::exchange(mLayoutWidth, width) != width) {
        for (auto& label : mLabels) {
            label->measuredTextSize();  // takes its size, for layouts that read it
            label->setVisible(true);
        }
        layout->layoutHeaderLabels(mLabels, width);
        for (auto& label : mLabels) {
            label->setY(stage::byDevice(labelTopOffset) +
                        wholeHeaderPixel((height - label->measuredTextSize().height) / 2));
            label->setWidth(width - label->x());
        }
        for (auto& [column, mark] : mDropDowns) layoutDropDown(column, *mark);
    }
    layoutArrows(height);
}

// It reaches around the text, which makes room for it.
void DetailedListHeaderSkin::layoutDropDown(int column, stage::Bitmap& image) {
    auto& label = *mLabels[static_cast<std::size_t>(column)];
    const double left = stage::byDevice(dropDownLeft), right = stage::byDevice(dropDownRight);
    image.setLayoutBounds({label.x() - left - right, stage::byDevice(dropDownTop),
                           label.measuredTextSize().width + left + right, image.preferredHeight()});
    label.setX(label.x() - right);
}

void DetailedListHeaderSkin::layoutArrows(double height) {
    for (std::size_t i = 0; i < mArrows.size() && i < mLabels.size(); ++i) {
        const double center = mLabels[i]->x() + mLabels[i]->measuredTextSize().width / 2;
        const auto place = [center, shown = mLabels[i]->visible()](stage::Bitmap& arrow, double y) {
            const auto size = arrow.naturalSize();
            arrow.setVisible(shown);
            arrow.setLayoutBounds({wholeHeaderPixel(center - size.width / 2), y, size.width, size.height});
        };
        if (auto& up = mArrows[i].ascending) place(*up, stage::byDevice(arrowTop));
        if (auto& down = mArrows[i].descending)
            place(*down, height - stage::byDevice(arrowBottom) - down->naturalSize().height);
    }
}

// ---- fingers

int DetailedListHeaderSkin::getColumnAtPoint(stage::Point point) const {
    for (int column = static_cast<int>(mLabels.size()) - 1; column >= 0; --column) {
        auto& label = *mLabels[static_cast<std::size_t>(column)];
        if (label.visible() && point.x >= label.x() && point.x < label.x() + label.measuredTextSize().width)
            return column;
    }
    return -1;
}

void DetailedListHeaderSkin::press(stage::PointerEvent& event) {
    mPressed = getColumnAtPoint(globalToLocal(event.point));
    mPressTime = event.time;
    // Dispatched after each release, also where this header doesn't get it, for example beneath a new popup.
    mLifted = stage()->subscribe(stage::rollOut, [this](stage::PointerEvent&) { mPressed.reset(); });
}

void DetailedListHeaderSkin::release(stage::PointerEvent& event) {
    const auto pressed = std::exchange(mPressed, std::nullopt);
    if (!pressed) return;  // the finger came from the rows
    const auto keepAlive = shared_from_this();
    const auto& header = host<DetailedListHeader>();
    const auto point = globalToLocal(event.point);
    const int column = getColumnAtPoint(point);
    const auto raise = [this](base::EventType<DetailedListColumnEvent> type, int index, stage::Point at) {
        dispatch(DetailedListColumnEvent(type, index, at, true));
    };
    if (header.sortableColumns() && column == pressed && event.time - mPressTime >= LongPressDelay &&
        header.isDropDownEnabled(column)) {
        const double left = mLabels[static_cast<std::size_t>(column)]->x();
        return raise(DetailedListColumnEvent::DROPDOWN_CLICK, column, {left, point.y});
    }
    if (!header.sortableColumns()) {
        const auto distance = [&](const auto& each) {
            const auto& mark = *each.second;
            return std::max({0.0, mark.x() - point.x, point.x - mark.x() - mark.width()});
        };
        // A tap beside a mark counts too, but the next mark may be nearer.
        const auto nearest = std::ranges::min_element(mDropDowns, {}, distance);
        if (nearest != mDropDowns.end() && distance(*nearest) <= stage::byDevice(dropDownTouchMargin))
            raise(DetailedListColumnEvent::DROPDOWN_CLICK, nearest->first, point);
    }
    if (column >= 0) raise(DetailedListColumnEvent::SORT_CLICK, column, point);
}

}  // namespace ui
