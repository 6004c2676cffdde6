// Places the elements of one Group: reads their preferred sizes and writes their laid-out ones.
#pragma once

namespace stage {

class Group;

class Layout {
public:
    virtual ~Layout() = default;

    Group* target() const { return mTarget; }

    virtual void measure() = 0;                                       // must call the target's setMeasured
    virtual void updateDisplayList(double width, double height) = 0;  // sets the target's content size, too
    virtual void scrollPositionChanged() {}
    virtual void elementsChanged() {}  // elements were added, removed or reordered

    // Whether a DataGroup makes renderers for the rows in view only.
    bool useVirtualLayout() const { return mVirtual; }
    void setUseVirtualLayout(bool use);

protected:
    void invalidate();  // after each change of a property

private:
    friend class Group;
    Group* mTarget = nullptr;
    bool mVirtual = false;
};

}  // namespace stage
