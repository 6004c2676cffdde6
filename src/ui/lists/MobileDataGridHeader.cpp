#include "ui/lists/MobileDataGridHeader.h"

#include <algorithm>

#include "stage/Events.h"
#include "ui/lists/GridMetrics.h"
#include "ui/lists/MobileColumnRenderer.h"

namespace ui {

class MobileDataGridHeader::HeaderLayout final : public stage::Layout {
public:
    void measure() override {
        double height = 0;
        for (std::size_t i = 0; i < target()->elementCount(); ++i) {
            if (auto* cell = target()->elementAt(i)) height = std::max(height, cell->preferredHeight());
        }
        const double width = metrics ? metrics->totalWidth() : 0;
        target()->setMeasured(width, height, width, height);
    }
    void updateDisplayList(double width, double height) override {
        for (std::size_t i = 0; i < target()->elementCount(); ++i) {
            auto* cell = target()->elementAt(i);
            if (!cell) continue;
            const auto place = metrics ? metrics->column(static_cast<int>(i)) : GridMetrics::Column{};
            cell->setLayoutBounds({place.position, 0, place.width, cell->preferredHeight()});
        }
        target()->setContentSize(width, height);
    }

    std::shared_ptr<GridMetrics> metrics;
};

MobileDataGridHeader::MobileDataGridHeader() : mLayout(std::make_shared<HeaderLayout>()) {
    addStyleType("MobileDataGridHeader");
}

MobileDataGridHeader::~MobileDataGridHeader() {
    if (mDataGroup) mDataGroup->setOwner(nullptr);
}

void MobileDataGridHeader::setColumns(const MobileDataGridColumns& columns) {
    mColumns->setItems({columns.begin(), columns.end()});
}

void MobileDataGridHeader::bindGridMetrics(std::shared_ptr<GridMetrics> metrics) {
    mLayout->metrics = std::move(metrics);
    mChange = mLayout->metrics->subscribe(stage::change, [this](base::Event&) {
        if (!mDataGroup) return;
        mDataGroup->invalidateSize();
        mDataGroup->invalidateDisplay();
    });
}

void MobileDataGridHeader::changeRenderer(stage::Factory& property, stage::Factory factory,
                                          base::EventType<base::Event> event) {
    if (std::exchange(property, factory) == factory) return;
    mColumns->setItems(std::vector(mColumns->items()));  // the cells are created again
    dispatch(base::Event(event));
}

stage::Factory MobileDataGridHeader::rendererFor(const base::ItemRef& item) {
    const auto index = mColumns->indexOf(item);
    const bool isLast = index + 1 == std::ssize(mColumns->items());
    if (const auto own = index == 0 ? mFirstItemRenderer : isLast ? mLastItemRenderer : stage::Factory())
        return own;
    return mItemRenderer ? mItemRenderer : stage::factory<MobileColumnRenderer>();
}

void MobileDataGridHeader::updateRenderer(stage::ItemRenderer& renderer, std::size_t index,
                                          const base::ItemRef& item) {
    if (explicitHeight()) renderer.component().setHeight(explicitHeight());
    if (auto* cell = dynamic_cast<MobileColumnRenderer*>(&renderer))
        cell->setEnds(index == 0, index + 1 == mColumns->length());
    RowOwner::updateRenderer(renderer, index, item);
}

void MobileDataGridHeader::partAdded(const stage::SkinPartBase& part) {
    if (!(part == mDataGroup)) return;
    mDataGroup->setLayout(mLayout);
    mDataGroup->setOwner(this);
    mDataGroup->setDataProvider(mColumns);
}

void MobileDataGridHeader::partRemoved(const stage::SkinPartBase& part) {
    if (part == mDataGroup) mDataGroup->setOwner(nullptr);
}

}  // namespace ui
