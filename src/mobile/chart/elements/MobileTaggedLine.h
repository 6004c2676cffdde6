// Horizontal and vertical lines whose axis tag has the line's colour and width, in the font of the touch chart.
#pragma once

#include "chart/elements/lines/HLine.h"
#include "chart/elements/lines/VLine.h"
#include "mobile/chart/tags/VertLineTagFactory.h"

namespace mobile {

// The text of the tag has the stored colour, whatever the defaults say about an automatic one.
template <class Base, class TagFactory>
class MobileTaggedLineSettings final : public Base {
public:
    MobileTaggedLineSettings() { this->tagFactory = std::make_shared<TagFactory>(this->color, this->width); }

    void loadFactoryDefaults() override {
        Base::loadFactoryDefaults();
        this->autoTagTextColor = false;
    }
    void loadDefaults() override {
        Base::loadDefaults();
        this->autoTagTextColor = false;
    }
};

// The tag is created anew whenever the line is given its settings.
template <class Base, class Settings>
class MobileTaggedLine final : public Base {
public:
    std::shared_ptr<chart::IChartElementSettings> createSettings() const override {
        return std::make_shared<Settings>();
    }

protected:
    std::shared_ptr<chart::Tag> createTag() const override {
        const auto& line = static_cast<const chart::HorzVertLineSettings&>(*this->mSettings);
        if (auto* factory = dynamic_cast<HorzLineTagFactory*>(line.tagFactory.get()))
            factory->setLevelWidth(line.width);
        return Base::createTag();
    }
};

using MobileHorzLineSettings = MobileTaggedLineSettings<chart::HorzLineSettings, HorzLineTagFactory>;
using MobileVertLineSettings = MobileTaggedLineSettings<chart::VertLineSettings, VertLineTagFactory>;
using MobileHorzLineElement = MobileTaggedLine<chart::HLine, MobileHorzLineSettings>;
using MobileVertLineElement = MobileTaggedLine<chart::VLine, MobileVertLineSettings>;

}  // namespace mobile
