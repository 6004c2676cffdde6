// A display object that takes part in layouts and styles and is kept up to date by the frame's update pass.
//
// Setters store the value and mark the component as invalid. In the next frame the marked steps run:
// `commitProperties` from parents to children, `measure` from children to parents, `updateDisplayList` from parents
// to children.
#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "stage/DisplayObject.h"
#include "stage/styles/StyleValue.h"

namespace stage {

class Component : public DisplayObject {
public:
    Component();
    ~Component() override;

    Component* asComponent() override { return this; }

    const std::string& id() const { return mId; }
    void setId(std::string id) { mId = std::move(id); }
    bool enabled() const { return mEnabled; }  // a disabled component and its children take no input
    virtual void setEnabled(bool enabled);
    // Whether a press on it or on a child gives it the keyboard focus.
    virtual bool takesFocus() const { return false; }
    // Names what a tap at this point, in own coordinates, is about: a button's label, a row's item. If that has
    // changed since the trader decided to tap, the tap does not count (see TapGuard.h).
    virtual std::string tapSubject(Point) const { return {}; }
    bool includeInLayout() const { return mIncludeInLayout; }  // whether it takes room and a gap
    void setIncludeInLayout(bool include);

    // As laid out.
    double width() const { return mWidth.laidOut; }
    double height() const { return mHeight.laidOut; }

    // What a layout reads: the explicit size, else the measured one, kept between minimum and maximum.
    double preferredWidth() const { return mWidth.preferred(); }
    double preferredHeight() const { return mHeight.preferred(); }
    double measuredWidth() const { return mWidth.measured; }
    double measuredHeight() const { return mHeight.measured; }
    double measuredMinWidth() const { return mWidth.measuredMinimum; }
    double measuredMinHeight() const { return mHeight.measuredMinimum; }

    // Explicit; none clears it. `width()` follows with the next layout.
    std::optional<double> explicitWidth() const { return mWidth.wanted; }
    void setWidth(std::optional<double> width) { setSizeRule(mWidth.wanted, width); }
    std::optional<double> explicitHeight() const { return mHeight.wanted; }
    void setHeight(std::optional<double> height) { setSizeRule(mHeight.wanted, height); }

    std::optional<double> percentWidth() const { return mWidth.percent; }
    void setPercentWidth(std::optional<double> percent) { setSizeRule(mWidth.percent, percent); }
    std::optional<double> percentHeight() const { return mHeight.percent; }
    void setPercentHeight(std::optional<double> percent) { setSizeRule(mHeight.percent, percent); }
    std::optional<double> minWidth() const { return mWidth.minimum; }
    void setMinWidth(std::optional<double> width) { setSizeRule(mWidth.minimum, width); }
    std::optional<double> minHeight() const { return mHeight.minimum; }
    void setMinHeight(std::optional<double> height) { setSizeRule(mHeight.minimum, height); }
    std::optional<double> maxWidth() const { return mWidth.maximum; }
    void setMaxWidth(std::optional<double> width) { setSizeRule(mWidth.maximum, width); }
    std::optional<double> maxHeight() const { return mHeight.maximum; }
    void setMaxHeight(std::optional<double> height) { setSizeRule(mHeight.maximum, height); }

    // Distances to the edges of the parent, for an AbsoluteLayout.
    std::optional<double> left() const { return mWidth.start; }
    void setLeft(std::optional<double> distance) { setSizeRule(mWidth.start, distance); }
    std::optional<double> right() const { return mWidth.end; }
    void setRight(std::optional<double> distance) { setSizeRule(mWidth.end, distance); }
    std::optional<double> top() const { return mHeight.start; }
    void setTop(std::optional<double> distance) { setSizeRule(mHeight.start, distance); }
    std::optional<double> bottom() const { return mHeight.end; }
    void setBottom(std::optional<double> distance) { setSizeRule(mHeight.end, distance); }

    // For the parent's layout: it changes no preferred size.
    virtual void setLayoutSize(double width, double height);
    void setLayoutBounds(Rect bounds);

    void invalidateProperties();
    void invalidateSize();
    void invalidateDisplay();  // ignored inside its own updateDisplayList
    void invalidateParent();   // the parent measures and lays out anew

    // Runs all steps on this component and all in it, at once. Before the first display it only commits.
    virtual void validateNow();
    void validateProperties();
    void validateSize();  // commits and measures it and its children, for a layout that has just created it

    // Calls once in the next frame, after layout. While the component is off the display the call waits. The
    // component is kept alive until then.
    void callLater(std::function<void()> call);

    // The first of: set here, by style name, by style type, inherited from the parent, global; else absent.
    StyleValue getStyle(std::string_view name) const;
    void setStyle(std::string_view name, StyleValue value);  // an absent value clears it
    const std::string& styleName() const { return mStyleName; }
    void setStyleName(std::string name);
    TextFormat textFormat() const;  // of all styles that format text

    // Declared members only, never a search among the children.
    Component* member(std::string_view id) const;

protected:
    virtual void createChildren() {}  // once, at the first display
    virtual void commitProperties() {}
    virtual void measure() {}  // ends in setMeasuredSize
    virtual void updateDisplayList(double width, double height);
    // A component whose styles also apply here, after this one's own: a skin uses those of its control.
    virtual const Component* styleSource() const { return nullptr; }
    virtual void styleChanged(std::string_view name);  // "" means all
    virtual void regenerateStyleCache(bool recursive);
    virtual void notifyStyleChangeInChildren(std::string_view name, bool recursive);

    void setMeasuredSize(double width, double height, double minWidth = 0, double minHeight = 0);
    void addStyleType(std::string type);  // in the constructor of each styled class
    void declareMember(std::string_view id, Component* member);
    // Creates a component with this id and declares it as a member. The caller adds it to a parent.
    template <class Member>
    std::shared_ptr<Member> makeMember(std::string_view id) {
        auto member = make<Member>();
        member->setId(std::string(id));
        declareMember(id, member.get());
        return member;
    }
    bool isCreated() const { return mCreated; }  // createChildren has run

    Rect backgroundBox() const override { return {0, 0, width(), height()}; }
    void enteredStage() override;
    void initializeTree() override;

private:
    friend class UpdatePass;
    friend class Stage;

    enum Step : std::uint8_t { propertiesStep = 1, sizeStep = 2, displayStep = 4, allSteps = 7 };

    struct Axis {
        std::optional<double> wanted, percent, minimum, maximum, start, end;
        double measured = 0, measuredMinimum = 0, laidOut = 0;

        double preferred() const {
            double size = wanted ? *wanted : measured;
            if (maximum && size > *maximum) size = *maximum;
            if (minimum && size < *minimum) size = *minimum;
            return size;
        }
    };

    void setSizeRule(std::optional<double>& member, std::optional<double> value);
    void mark(std::uint8_t steps);
    void takePreferredSize();
    void noteStyle(std::string_view name);
    StyleValue findStyle(std::string_view name) const;
    Component* parentComponent() const;

    std::string mId;
    std::string mStyleName;
    std::vector<std::string> mStyleTypes;  // the most derived last
    std::vector<std::pair<std::string, StyleValue>> mStyles;
    mutable std::vector<std::pair<std::string, StyleValue>> mStyleCache;
    std::vector<std::pair<std::string, Component*>> mMembers;
    std::vector<std::function<void()>> mWaitingCalls;  // requested while off the display
    Axis mWidth, mHeight;

    bool mEnabled = true;
    bool mIncludeInLayout = true;
    bool mCreating = false;
    bool mCreated = false;
    bool mSized = false;     // by a layout
    bool mComplete = false;  // laid out once
    std::uint8_t mMarks = allSteps;
    std::uint8_t mRunning = 0;  // the step that it is in
};

}  // namespace stage
