// The base of all elements: name, selection, display state, name label, context menu, and the binding to the
// instrument for which the element was drawn. Create elements with std::make_shared.
#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>

#include "base/Subscription.h"
#include "base/drawing/TextFormat.h"
#include "chart/elements/IChartElement.h"
#include "chart/elements/IElementArea.h"

namespace chart {

class ContextMenuWrapper;
class TextLabel;

class ChartElement : public IChartHistoryElement, public std::enable_shared_from_this<ChartElement> {
public:
    static constexpr std::string_view DEFAULT_LABEL_FONT = "Verdana; 10; Regular";
    static constexpr base::Colour DEFAULT_LABEL_COLOR = 0xD8D8A6, DEFAULT_TEXT_COLOR = 0xD8D8A6;
    static constexpr int MAX_NAME_LEN = 100;  // for edit fields; `setName` accepts any length
    static constexpr int MENU_ITEM_CHANGE = 1, MENU_ITEM_REMOVE = 2, MENU_ITEM_ELEMENTS = 3;

    ChartElement();

    static std::string getNamePrefix(std::string_view resourceId, std::string_view fallback);

    std::string getName() const override { return mElementName; }
    void setName(std::string name) override;

    void setSurface(std::shared_ptr<ISurface> surface) override { mSurface = std::move(surface); }
    void beforeAdd(IElementArea& area) override;
    void beforeRemove(IElementArea& area) override;
    IElementArea* area() const { return mArea.get(); }  // null before it is added and once the area is destroyed

    // The first history binds the element to its instrument for good. It is hidden on all other instruments.
    const std::shared_ptr<prices::IHistory>& elementHistory() const override { return mElementHistory; }
    void setElementHistory(std::shared_ptr<prices::IHistory> history) override;
    bool isVisible() const override;

    bool selectable() const override { return mSelectable; }
    bool selected() const override { return mSelected; }
    void select(bool on) override;
    ElementState state() const override { return mState; }
    void setState(ElementState state) override;

    Cursor getCursorClass(ElementPart) const override { return moveCursorClass(); }
    base::Point getCursorOffset(const Cursor& cursor) const override;

    // Built at each call, so it shows the current name, language and state. Null while not on a chart.
    std::shared_ptr<ContextMenu> chartContextMenu() override;

    // The manager sets what the menu's remove item does.
    void setRemoveAction(std::function<void(IElementArea&)> action) { mRemoveAction = std::move(action); }

    bool isCreating() const { return mCreating; }  // a drawing tool is still placing it
    virtual void setIsCreating(bool creating) { mCreating = creating; }
    virtual bool showInBackground() const { return mShowInBackground; }  // painted before the price series
    virtual void setShowInBackground(bool background) { mShowInBackground = background; }

protected:
    virtual void show(bool /*visible*/) {}  // called whenever the history is set
    virtual void onOptionChanged(std::string_view option);

    void assignArea(IElementArea& area) { mArea = area; }
    bool isRemoved() const { return mRemoved; }
    bool isHighlighted() const { return mState == ElementState::SELECTED || mState == ElementState::OVER; }
    IConverter* readyConverter() const;  // the converter of the surface; null unless the surface is ready

    static Cursor moveCursorClass();
    static Cursor resizeCursorClass();
    static double hitDistance();
    static double hitDistanceMarker();

    void createLabel(base::Colour colour, const base::TextFormat& format);
    void createDefaultLabel();  // follows the label options
    static base::Colour labelBgColor();

    virtual void buildContextMenu(ContextMenuWrapper& menu);
    // Runs the action only while the element is still on its chart.
    std::function<void()> menuHandler(std::function<void(IElementArea&)> action);
    virtual std::string getMenuItemCaption(int id) const;
    std::string loadStringWithName(std::string_view resourceId) const;

    std::shared_ptr<ISurface> mSurface;
    std::shared_ptr<TextLabel> mLabel;
    bool mSelectable = true;

private:
    static base::TextFormat labelFont();

    std::string mElementName;
    AreaLink mArea;
    std::shared_ptr<prices::IHistory> mElementHistory;
    std::string mInstrumentName;
    ElementState mState = ElementState::COMMON;
    bool mSelected = false, mCreating = false, mShowInBackground = false, mRemoved = false;
    bool mLabelFollowsOptions = false;
    std::function<void(IElementArea&)> mRemoveAction;
    base::Subscription mOptions;
};

using ElementRef = std::shared_ptr<ChartElement>;

}  // namespace chart
