// A bar of image buttons that fill it in proportion to their preferred widths. Those that do not fit are cut off at
// its right end.
#pragma once

#include "stage/controls/ButtonBarButton.h"
#include "stage/layouts/HorizontalLayout.h"
#include "ui/skins/buttons/DialogButtonSkin.h"

namespace stage {
class DataGroup;
}

namespace ui {

// Shares the width among the buttons that take part; nobody gets less than its preferred width.
class ChartButtonBarLayout : public stage::HorizontalLayout {
public:
    ChartButtonBarLayout() { setGap(0); }

    void updateDisplayList(double width, double height) override;

protected:
    struct Share {
        stage::Component* button;
        double preferred, width;
    };
    virtual void divide(std::vector<Share>& shares, double width) const;  // `width` of each is its preferred one
};

// Counts each button as wide as an equal share at least.
class NavigationButtonBarLayout final : public ChartButtonBarLayout {
protected:
    void divide(std::vector<Share>& shares, double width) const override;
};

// Disabled while its item says so.
class ChartButtonBarButton final : public stage::ButtonBarButton {
public:
    ChartButtonBarButton() { addStyleType("ChartButtonBarButton"); }

    void setData(base::ItemRef data) override {
        setEnabled(!data || !data->has("enabled") || data->get("enabled").toBoolean());
        ButtonBarButton::setData(std::move(data));
    }
};

class ChartButtonSkin : public DialogButtonSkin {
public:
    ChartButtonSkin();

protected:
    void createChildren() override;
};

// The image is that of the state, and glows under the finger.
class ChartExpandButtonSkin final : public DialogButtonSkin {
protected:
    stage::StyleValue borderForState() override;
    void drawBackground(double width, double height) override;
};

class ChartButtonBarSkin : public stage::Skin {
protected:
    void createChildren() override;
    void commitState() override;
    void measure() override;
    void layoutParts(double width, double height) override;

    virtual std::shared_ptr<stage::Layout> createLayout() const { return std::make_shared<ChartButtonBarLayout>(); }

private:
    std::shared_ptr<stage::DataGroup> mButtons;
};

class NavigationButtonBarSkin final : public ChartButtonBarSkin {
protected:
    std::shared_ptr<stage::Layout> createLayout() const override {
        return std::make_shared<NavigationButtonBarLayout>();
    }
};

}  // namespace ui
