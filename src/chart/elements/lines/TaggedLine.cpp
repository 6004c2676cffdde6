/*
 * Keeps a tag on an axis in step with the line, and renames the line as it moves for as long as
 * its name is a default one. setSettings() makes the tag, so it must run before beforeAdd() pins
 * that tag to the axis; mTagArea then records where it is pinned until beforeRemove().
 */
#include "chart/elements/lines/TaggedLine.h"

#include "chart/axis/IRule.h"
#include "chart/elements/ITagFactory.h"
#include "chart/labels/Tag.h"

namespace chart {

namespace {

constexpr std::string_view figures = "0123456789";

std::string withoutFigures(std::string text) {
    std::erase_if(text,
                  [](char each) { return std::string_view("0123456789.,:/ ").find(each) != std::string::npos; });
    return text;
}

// In a text of figures alone find_last_not_of gives npos, and npos + 1 is 0, so the whole text
// counts.
std::size_t figuresAtEnd(std::string_view text) { return text.size() - (text.find_last_not_of(figures) + 1); }

}  // namespace

// A stored name can show its date on another clock or in another order than a new one would. The trader's own
// "Vertical line 1" does not end like a time.
bool TaggedLine::isNameDefault() const {
    const auto name = getName(), usual = defaultName();
    // "VLine 12:30" matches "VLine 03/04 09:15": both leave "VLine" and end in two figures.
    return withoutFigures(name) == withoutFigures(usual) && figuresAtEnd(name) == figuresAtEnd(usual);
}

void TaggedLine::setSettings(std::shared_ptr<IChartElementSettings> settings) {
    Line::setSettings(requireSettings<HorzVertLineSettings>(settings));
    if (!mTag || tagSettings().tagFactory) {
        auto* rule = pinnedRule();
        // The old tag has to leave the axis before mTag is replaced, as no other reference to it
        // is kept here.
        if (rule) rule->removeTag(*mTag);
        mTag = createTag();
        if (rule) rule->addTag(mTag);
    }
    updateTagVisibility();
}

std::shared_ptr<Tag> TaggedLine::createTag() const {
    const auto& factory = tagSettings().tagFactory;
    if (auto* coloured = dynamic_cast<IIndicatorLevelTagFactory*>(factory.get()))
        coloured->setLevelColor(mSettings->color);
    return factory ? factory->newInstance() : createPlainTag();
}

void TaggedLine::beforeAdd(IElementArea& area) {
    Line::beforeAdd(area);
    // beforeAdd() can come again for an element already in place, as in rebindElements() of the
    // manager; the check keeps the tag from being added twice.
    if (auto* rule = tagRule(area); rule && !mTagArea.get()) {
        rule->addTag(mTag);
        mTagArea = area;
    }
}

void TaggedLine::beforeRemove(IElementArea& area) {
    Line::beforeRemove(area);
    if (auto* rule = pinnedRule()) rule->removeTag(*mTag);
    mTagArea = {};
}

IRule* TaggedLine::pinnedRule() const { return mTagArea.get() ? tagRule(*mTagArea.get()) : nullptr; }

void TaggedLine::move(int bars, double price, ElementPart) {
    if (!area()) return;
    // Asked before the move, because the default name is built from the position.
    const bool nameFollows = isNameDefault();
    movePosition(bars, price);
    if (nameFollows) resetName();
}

void TaggedLine::show(bool visible) {
    Line::show(visible);
    if (mTag) updateTagVisibility();
}

void TaggedLine::updateTagVisibility() { mTag->setVisibility(mShape->visible() && tagSettings().showRuleTag); }

base::Colour TaggedLine::tagTextColor() const {
    return tagSettings().autoTagTextColor ? DEFAULT_TEXT_COLOR : tagSettings().tagTextColor;
}

}  // namespace chart
