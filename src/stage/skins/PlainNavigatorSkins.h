// The plain skins of the navigator, the action bar and the application itself.
#pragma once

#include "stage/skins/PlainSkins.h"

namespace stage {

class ActionBar;

// The action bar on top of the pages, or over them.
class PlainNavigatorSkin : public Skin {
protected:
    virtual std::shared_ptr<ActionBar> makeActionBar() const;
    ActionBar& actionBar() const { return *mActionBar; }
    bool isOverlaid() const { return state().ends_with("AndOverlay"); }

    void createChildren() override;
    void commitState() override;
    void measure() override;
    void layoutParts(double width, double height) override;

private:
    std::shared_ptr<Group> mContent;
    std::shared_ptr<ActionBar> mActionBar;
};

// Buttons at both ends and the title after the left ones, divided by hairlines.
class PlainActionBarSkin : public Skin {
protected:
    virtual std::shared_ptr<Component> makeTitle() const;  // a TextDisplay
    Group& navigationGroup() const { return *mNavigation; }
    Group& titleGroup() const { return *mTitleContent; }
    Group& actionGroup() const { return *mAction; }
    Component& titleDisplay() const { return *mTitle; }

    void createChildren() override;
    void commitState() override;
    void measure() override;
    void layoutParts(double width, double height) override;
    void drawBackground(double width, double height) override;

private:
    std::shared_ptr<Group> mNavigation, mTitleContent, mAction;
    std::shared_ptr<Component> mTitle;
};

// The content, with a veil over it while a popup has locked it.
class PlainApplicationSkin : public PlainContainerSkin {
protected:
    void createChildren() override;
    void commitState() override;
    void layoutParts(double width, double height) override;

private:
    std::shared_ptr<DisplayObject> mVeil;
};

}  // namespace stage
