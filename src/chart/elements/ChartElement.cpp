/*
 * Holds the state that elements share and ties it to the area, the history and the label options.
 * Adding an element gives it its area and, if it has none yet, the area's history; the first
 * history fixes the instrument by which visibility is decided. Selection overrides the other
 * display states. Removal is final: it ends the link to the options and disables the context menu
 * and its handlers.
 */
#include "chart/elements/ChartElement.h"

#include "base/LocalizedText.h"
#include "chart/commands/ContextMenuWrapper.h"
#include "chart/elements/ChartElementTraits.h"
#include "chart/elements/IElementChart.h"
#include "chart/elements/PropertiesDialogsManager.h"
#include "chart/elements/labels/BitmapTextLabel.h"
#include "chart/host/ChartsBundle.h"
#include "chart/options/ChartOptionId.h"
#include "chart/paint/FontUtils.h"
#include "config/options/Options.h"
#include "prices/history/IHistory.h"

namespace chart {

ChartElement::ChartElement()
    : mOptions(config::Options::addOptionChangedListener(
          [this](config::OptionChangeEvent& event) { onOptionChanged(event.optionId()); })) {}

std::string ChartElement::getNamePrefix(std::string_view resourceId, std::string_view fallback) {
    // A text that is missing and one that is empty both lead to the fallback.
    const auto text = base::ResourceManager::instance().getString(base::mainTextBundle, resourceId);
    return text && !text->empty() ? *text : std::string(fallback);
}

void ChartElement::setName(std::string name) {
    mElementName = std::move(name);
    if (mLabel) mLabel->setText(mElementName);
}

void ChartElement::beforeAdd(IElementArea& area) {
    assignArea(area);
    // A history set before the element was added takes precedence over that of the area.
    if (!mElementHistory) setElementHistory(area.history());
}

void ChartElement::beforeRemove(IElementArea&) {
    // Nothing in this class clears the flag again, so from here on there is no context menu, and
    // handlers of a menu still open do nothing.
    mRemoved = true;
    mOptions = {};
}

void ChartElement::setElementHistory(std::shared_ptr<prices::IHistory> history) {
    mElementHistory = std::move(history);
    // Only the first history that is not null sets the name. An element drawn on EURUSD is hidden
    // when GBPUSD comes, keeps its name, and shows again with the next EURUSD history. A null
    // history hides it without undoing the binding.
    if (mElementHistory && mInstrumentName.empty()) mInstrumentName = mElementHistory->getInstrument()->getName();
    show(isVisible());
}

bool ChartElement::isVisible() const {
    return mElementHistory && mElementHistory->getInstrument()->getName() == mInstrumentName;
}

void ChartElement::select(bool on) {
    if (!mSelectable) return;
    // Set before `setState`, which reads it: with the old value, deselecting would leave the state
    // at SELECTED.
    mSelected = on;
    setState(on ? ElementState::SELECTED : ElementState::COMMON);
}

void ChartElement::setState(ElementState state) {
    if (state == ElementState::SELECTED && !mSelectable) return;
    // While the element is selected, a request for OVER or COMMON leaves it SELECTED. The request
    // for SELECTED changes only the display state; `selected()` follows `select` alone.
    mState = mSelected ? ElementState::SELECTED : state;
}

IConverter* ChartElement::readyConverter() const {
    return mSurface && mSurface->isReady() ? mSurface->getConverter() : nullptr;
}

base::Point ChartElement::getCursorOffset(const Cursor& cursor) const {
    // The first test matters if the resize cursor has no class, as an empty cursor would then
    // equal it and be shifted.
    return !cursor.empty() && cursor == resizeCursorClass() ? base::Point{-7, -7} : base::Point{};
}

Cursor ChartElement::moveCursorClass() { return ChartCursors().getCursorClass("cursorMove"); }

Cursor ChartElement::resizeCursorClass() { return ChartCursors().getCursorClass("cursorResize"); }

double ChartElement::hitDistance() { return ChartElementTraits::instance().hitDistance; }

double ChartElement::hitDistanceMarker() { return ChartElementTraits::instance().hitDistanceMarker; }

void ChartElement::createLabel(base::Colour colour, const base::TextFormat& format) {
    // `setName` passes the text only to a label that exists, so a name given earlier does not
    // reach this one by itself.
    mLabel = stage::make<BitmapTextLabel>(format, format.colour);
    mLabel->setColor(colour);
    mLabelFollowsOptions = false;
}

void ChartElement::createDefaultLabel() {
    createLabel(labelBgColor(), labelFont());
    // Has to follow `createLabel`, which clears the flag for labels with colours of their own.
    mLabelFollowsOptions = true;
}

base::Colour ChartElement::labelBgColor() {
    return config::Options::getUint(ChartOptionId::ElementLabelBgColor, DEFAULT_LABEL_COLOR);
}

base::TextFormat ChartElement::labelFont() {
    base::TextFormat format;
    FontUtils::updateTextFormat(config::Options::getString(ChartOptionId::ElementLabelTextFont, DEFAULT_LABEL_FONT),
                                format);
    format.colour = config::Options::getUint(ChartOptionId::ElementLabelTextColor, DEFAULT_TEXT_COLOR);
    return format;
}

void ChartElement::onOptionChanged(std::string_view option) {
    if (!mLabel || !mLabelFollowsOptions) return;
    if (option == ChartOptionId::ElementLabelBgColor) mLabel->setColor(labelBgColor());
    // The text colour is part of the format, so a change of either option builds the whole format
    // anew.
    if (option == ChartOptionId::ElementLabelTextFont || option == ChartOptionId::ElementLabelTextColor)
        mLabel->setTextFormat(labelFont());
}

std::shared_ptr<ContextMenu> ChartElement::chartContextMenu() {
    if (!area() || mRemoved) return nullptr;
    ContextMenuWrapper menu;
    buildContextMenu(menu);
    return menu.menu();
}

void ChartElement::buildContextMenu(ContextMenuWrapper& menu) {
    menu.addItem({MENU_ITEM_CHANGE, getMenuItemCaption(MENU_ITEM_CHANGE), menuHandler([this](IElementArea& area) {
                      PropertiesDialogsManager::showPropertiesDialog(*this, area.elementCanvas());
                  })});
    // The handler gets a copy of the action, so one set later works only in menus built after
    // that. Without an action the item does nothing.
    menu.addItem({MENU_ITEM_REMOVE, getMenuItemCaption(MENU_ITEM_REMOVE), menuHandler(mRemoveAction)});
    menu.addItem({.id = MENU_ITEM_ELEMENTS,
                  .caption = ChartsBundle::text("ChartsShowElements"),
                  .handler = menuHandler([](IElementArea& area) { area.elementChart().onShowChartElements(); }),
                  .separatorBefore = true});
}

std::function<void()> ChartElement::menuHandler(std::function<void(IElementArea&)> action) {
    return base::guarded(this, [this, action = std::move(action)] {
        // Checked when the item is chosen, not when the menu is built, because the element can
        // leave its chart while the menu is open.
        if (action && area() && !mRemoved) action(*area());
    });
}

std::string ChartElement::getMenuItemCaption(int id) const {
    if (id == MENU_ITEM_CHANGE) return loadStringWithName("ChartsChangeElement");
    // Any other id has no caption here; the elements item brings its own text.
    return id == MENU_ITEM_REMOVE ? loadStringWithName("CMLbRemoveChartElement") : "";
}

std::string ChartElement::loadStringWithName(std::string_view resourceId) const {
    return ChartsBundle::text(resourceId, {getName()});
}

}  // namespace chart
