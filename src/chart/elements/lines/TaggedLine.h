// What horizontal and vertical lines share: a tag on an axis, and a default name that follows the position.
#pragma once

#include "chart/elements/lines/Line.h"

namespace chart {

class IRule;
class Tag;

class TaggedLine : public Line {
public:
    static constexpr base::Colour DEFAULT_COLOR = 0xD8D8A6;       // behind the tag's text
    static constexpr base::Colour DEFAULT_TEXT_COLOR = 0x000000;  // while `autoTagTextColor` is on

    // Both need the element to be in an area.
    void resetName() { setName(defaultName()); }
    bool isNameDefault() const;  // whatever position it names

    void setSettings(std::shared_ptr<IChartElementSettings> settings) override;
    void beforeAdd(IElementArea& area) override;
    void beforeRemove(IElementArea& area) override;
    void move(int bars, double price, ElementPart part) override;

protected:
    virtual std::string defaultName() const = 0;
    virtual void movePosition(int bars, double price) = 0;
    virtual IRule* tagRule(const IElementArea& area) const = 0;
    virtual std::shared_ptr<Tag> createPlainTag() const = 0;
    virtual std::shared_ptr<Tag> createTag() const;  // by the factory of the settings, if they have one

    void show(bool visible) override;
    void updateTagVisibility();
    base::Colour tagTextColor() const;

    std::shared_ptr<Tag> mTag;  // made when the settings are set

private:
    HorzVertLineSettings& tagSettings() const { return static_cast<HorzVertLineSettings&>(*mSettings); }
    IRule* pinnedRule() const;

    AreaLink mTagArea;  // whose axis holds the tag
};

}  // namespace chart
