/*
 * Adds to a trading row the mark of a contingency group and the connectors to neighbouring rows of
 * the same group. Both are drawn in the background pass, since they depend on the row's size, its
 * order and the orders beside it; `update` therefore requests that pass. The images are created by
 * the first row that needs them and kept in the list's settings for the others. Connectors have a
 * display object of their own, so they can lie above the row's other children.
 */
#include "mobile/tables/orders/OrderListItemRenderer.h"

#include <algorithm>
#include <cmath>

#include "base/ObservableList.h"
#include "mobile/tables/orders/OrderDetails.h"
#include "model/commands/ContingencyType.h"
#include "stage/Bitmap.h"
#include "stage/styles/ByDevice.h"
#include "ui/lists/DetailedList.h"
#include "ui/lists/SkinImage.h"
#include "ui/lists/StyleableTextLabel.h"

namespace mobile {

// One set for all rows of a list. Each is null where the styles have none.
struct OrderListItemRenderer::Images {
    std::shared_ptr<stage::Bitmap> group, up, down;
};

namespace {

// markRight is measured from the row's right edge, the text and connector offsets from the mark.
constexpr stage::DeviceSizes<double> markTop{.phone = {13, 15, 25}, .tablet = {15, 15, 30}},
    markRight{.phone = {187, 297, 374}, .tablet = {312, 297, 624}},
    markTextLeft{.phone = {2, 3, 7}, .tablet = {3, 3, 6}}, markTextTop{.phone = {1, 1, 1}, .tablet = {1, 1, 2}},
    connectorLeft{.phone = {30, 55, 60}, .tablet = {55, 55, 110}};

bool isGrouped(const base::ItemRef& order) {
    return order && order->get("contingencyType") != base::Value(model::ContingencyType::NoContingency);
}

}  // namespace

OrderListItemRenderer::OrderListItemRenderer() : mConnectors(std::make_shared<stage::DisplayObject>()) {
    addStyleType("OrderListItemRenderer");
    mConnectors->setVisible(false);
    mConnectors->setPointerEnabled(false);
}

void OrderListItemRenderer::createChildren() {
    TradingListItemRenderer::createChildren();
    addChild(mConnectors);
}

// Its group and its neighbours may be others now.
void OrderListItemRenderer::update() {
    TradingListItemRenderer::update();
    invalidateBackground();
}

const OrderListItemRenderer::Images& OrderListItemRenderer::images() {
    auto& shared = settings()->rendererCache();
    if (!shared.has_value()) {
        shared = std::make_shared<Images>(Images{stage::Bitmap::of(getStyle("placeholderSkin")),
                                                 stage::Bitmap::of(getStyle("connectorUpSkin")),
                                                 stage::Bitmap::of(getStyle("connectorDownSkin"))});
    }
    // The cast must name the exact type stored above; std::any_cast throws for a different one.
    return *std::any_cast<const std::shared_ptr<Images>&>(shared);
}

void OrderListItemRenderer::renderBackground(double width, double height) {
    TradingListItemRenderer::renderBackground(width, height);
    auto* label = getLabel(OrderDetails::GroupType);
    if (!label) return;
    const bool grouped = isGrouped(data()) && images().group;
    label->setVisible(grouped);
    mConnectors->setVisible(grouped);
    if (grouped) renderGroup(*label, width, height);
}

void OrderListItemRenderer::renderGroup(ui::StyleableTextLabel& label, double width, double height) {
    const auto& mark = *images().group;
    const auto* symbol = getLabel(OrderDetails::Symbol);
    // In a row 320 wide with markRight 187 the mark starts at 133, or at 138 if the symbol ends
    // there, so that it does not cover the symbol.
    const double x = std::max(width - stage::byDevice(markRight), symbol ? symbol->x() + symbol->width() : 0);
    const double y = stage::byDevice(markTop);
    ui::drawSkin(graphics(), mark, {x, y});
    // Half of the spare height, rounded, centres the text: a mark 30 high and text 17 high leave
    // 13, which moves the text down by 7.
    const double spare = mark.naturalSize().height - label.measuredTextSize().height;
    label.setPosition(
        {x + stage::byDevice(markTextLeft), y + std::floor(spare / 2 + 0.5) + stage::byDevice(markTextTop)});
    renderConnectors(x + stage::byDevice(connectorLeft), height);
}

void OrderListItemRenderer::renderConnectors(double x, double height) {
    addChild(mConnectors);  // on top again
    mConnectors->setPosition({x, 0});
    // Cleared before the checks below, so a row that no longer has neighbours in its group loses
    // its old connectors.
    mConnectors->graphics().clear();
    const auto* list = dynamic_cast<const ui::DetailedList*>(settings());
    const auto group = data()->get("ocoBulkId");
    // Orders with number 0 get the mark but no connectors, as equal zeros do not make them one
    // group.
    if (!list || !list->dataProvider() || group == base::Value(0)) return;
    const auto& rows = *list->dataProvider();
    const auto index = rows.indexOf(data());
    // The first row asks about -1 and the last about the length; both are rejected before `at`.
    // The signed type keeps -1 below zero.
    const auto joins = [&](std::ptrdiff_t neighbour) {
        return index >= 0 && neighbour >= 0 && neighbour < static_cast<std::ptrdiff_t>(rows.length()) &&
               rows.at(static_cast<std::size_t>(neighbour))->get("ocoBulkId") == group;
    };
    const auto& [mark, up, down] = images();
    if (up && joins(index - 1)) ui::drawSkin(mConnectors->graphics(), *up, {0, 0});
    if (down && joins(index + 1))
        ui::drawSkin(mConnectors->graphics(), *down, {0, height - down->naturalSize().height});
}

}  // namespace mobile
