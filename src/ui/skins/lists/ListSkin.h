// Rows in a scroller, between two optional border lines.
#pragma once

#include "stage/Skin.h"

namespace stage {
class DataGroup;
class Scroller;
class VerticalLayout;
}  // namespace stage

namespace ui {

class ListSkin : public stage::Skin {
public:
    ListSkin() { setMinWidth(112); }

protected:
    virtual bool isScrollerEnabled() const { return true; }  // asked once, when the parts are made
    virtual std::shared_ptr<stage::VerticalLayout> createLayout();
    virtual std::shared_ptr<stage::Scroller> createScroller();

    void createChildren() override;
    void measure() override;
    void drawBackground(double width, double height) override;
    void layoutParts(double width, double height) override;

    stage::Component& content() const;   // the scroller, or the rows themselves
    void fillContent(stage::Rect area);  // with "contentBackgroundColor"

private:
    double border() const { return getStyle("borderVisible").flag() ? 1 : 0; }

    std::shared_ptr<stage::DataGroup> mRows;
    std::shared_ptr<stage::Scroller> mScroller;
};

// With empty space after the last row, so that it can be scrolled clear of what lies over the list.
class NestedListSkin final : public ListSkin {
protected:
    std::shared_ptr<stage::VerticalLayout> createLayout() override;
};

}  // namespace ui
