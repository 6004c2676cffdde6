// A list with its column heads above the rows.
#pragma once

#include "ui/skins/lists/ListSkin.h"

namespace ui {

class DetailedListHeader;

class AdvancedListSkin : public ListSkin {
protected:
    bool isScrollerEnabled() const override;
    std::shared_ptr<stage::VerticalLayout> createLayout() override;

    void createChildren() override;
    void commitProperties() override;
    void measure() override;
    void layoutParts(double width, double height) override;

    // Lays out the heads and returns the height above the rows.
    double layoutHeader(double width);

private:
    std::shared_ptr<DetailedListHeader> mHeader;  // on the display only while the list wants one
};

}  // namespace ui
