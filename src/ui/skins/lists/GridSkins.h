// How a grid, its heads and the panel around it look.
#pragma once

#include "stage/Skin.h"

namespace stage {
class DataGroup;
class Label;
}  // namespace stage

namespace ui {

class ButtonList;
class DataGridWidgetHeader;
class MobileDataGrid;
class MobileDataGridHeader;
class MobileGridContent;

class MobileDataGridSkin final : public stage::Skin {
protected:
    void createChildren() override;
    void measure() override;
    void layoutParts(double width, double height) override;

private:
    std::shared_ptr<MobileGridContent> mContent;
    std::shared_ptr<MobileDataGridHeader> mHeader;
};

class MobileDataGridHeaderSkin final : public stage::Skin {
protected:
    void createChildren() override;
    void measure() override;
    void layoutParts(double width, double height) override;

private:
    std::shared_ptr<stage::DataGroup> mColumns;
};

// One line of text over a hairline: the head of a column, and of a panel.
class HeadSkin final : public stage::Skin {
protected:
    void createChildren() override;
    void measure() override;
    void drawBackground(double width, double height) override;
    void layoutParts(double width, double height) override;

private:
    std::shared_ptr<stage::Label> mLabel;
};

class DataGridWidgetSkin final : public stage::Skin {
protected:
    void createChildren() override;
    void measure() override;
    void layoutParts(double width, double height) override;

private:
    std::shared_ptr<DataGridWidgetHeader> mHeader;
    std::shared_ptr<MobileDataGrid> mGrid;
    std::shared_ptr<ButtonList> mButtons;
};

}  // namespace ui
