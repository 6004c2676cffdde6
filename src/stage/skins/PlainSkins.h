// The default skins of the basic controls, used until the application sets its own.
#pragma once

#include "stage/Skin.h"

namespace stage {

class Bitmap;
class DataGroup;
class Group;
class Label;
class Scroller;

// A filled box with icon and label in its middle; the style name "primary" highlights it as the main button.
class PlainButtonSkin : public Skin {
protected:
    void createChildren() override;
    void measure() override;
    void commitState() override;
    void layoutParts(double width, double height) override;
    void drawBackground(double width, double height) override;

    Label* labelDisplay() const { return mLabel.get(); }
    Bitmap* iconDisplay() const { return mIcon.get(); }
    virtual bool isPressedState() const { return state() == "down"; }

    // Icon and label side by side, in the middle of this room or from its left edge on.
    double contentWidth(double gap) const;
    void layoutContent(Rect room, double gap, bool centred = true);

private:
    std::shared_ptr<Label> mLabel;
    std::shared_ptr<Bitmap> mIcon;
};

// The content over the whole size; while it moves, a mark at the right tells where in it the view is. The style
// "markAlwaysShown" keeps the mark there as long as there is more than fits.
class PlainScrollerSkin : public Skin {
protected:
    void createChildren() override;
    void measure() override;
    void layoutParts(double width, double height) override;

private:
    void placeMark();

    std::shared_ptr<DisplayObject> mMark;
    base::Subscription mScroll;
};

// Rows in a scroller.
class PlainListSkin : public Skin {
protected:
    void createChildren() override;
    void measure() override;
    void layoutParts(double width, double height) override;

    Scroller& scroller() const { return *mScroller; }

private:
    std::shared_ptr<Scroller> mScroller;
};

// One group over the whole size, on the style "backgroundColor" if there is one, in a line of "edgeColor" if there
// is one.
class PlainContainerSkin : public Skin {
protected:
    Group& contentGroup() const { return *mContent; }

    void createChildren() override;
    void measure() override;
    void layoutParts(double width, double height) override;
    void drawBackground(double width, double height) override;

private:
    std::shared_ptr<Group> mContent;
};

}  // namespace stage
