/*
 * Supplies the drawable counterparts of an indicator's lines, labels and levels. A template joins
 * an existing chart element with the indicator's element and holds the common update rule, while
 * the subclasses say which values to take over and when to render nothing. Values flow one way,
 * from the indicator's element into the settings of the chart element. The factory at the end
 * picks the subclass by the element's type.
 */
#include "chart/elements/indicators/IndicatorOutputPainters.h"

#include <tuple>
#include <utility>

#include "chart/elements/Label.h"
#include "chart/elements/lines/GeneralLine.h"
#include "chart/elements/lines/HLine.h"

namespace chart {

namespace {

using indicators::LineStyle;

template <class Element, class Source>
class OutputPainter : public Element, public IIndicatorOutputElementPainter {
public:
    // The arguments go on to the constructor of the chart element. The cast of the source is
    // unchecked, so `Source` must fit the element's type(), by which createOutputPainter chooses
    // the class.
    template <class... Arguments>
    explicit OutputPainter(const indicators::IndicatorElementRef& source, Arguments... arguments)
        : Element(arguments...), mSource(std::static_pointer_cast<const Source>(source)) {}

    ChartElement& chartElement() override { return *this; }
    const Source& indicatorElement() const override { return *mSource; }

    void update(bool force) override {
        // takeValues() must stay in front: with `force` or `mDrawn` before it, the short-circuit
        // would skip it and a forced draw would show old values.
        if (takeValues() || force || !mDrawn) this->draw();
        // A draw without a ready converter does not count, so the next update draws again even if
        // no value has changed.
        mDrawn = this->readyConverter() != nullptr;
    }

protected:
    virtual bool takeValues() = 0;  // true if one has changed

    // `targets` is a tuple of references from std::tie. It can be passed by value, and the
    // assignment still writes into the settings it refers to.
    template <class Targets, class Values>
    static bool assign(Targets targets, const Values& values) {
        if (targets == values) return false;
        targets = values;
        return true;
    }

private:
    // Shared ownership also keeps the element's address in use while the painter exists, so
    // matchDrawnElements cannot mistake a new element for an old one.
    std::shared_ptr<const Source> mSource;
    bool mDrawn = false;
};

class IndicatorLineElement final : public OutputPainter<GeneralLine, indicators::IIndicatorLine> {
public:
    IndicatorLineElement(const indicators::IndicatorElementRef& line, bool showInBackground) : OutputPainter(line) {
        auto settings = std::make_shared<LineSettings>();
        settings->showInBackground = showInBackground;
        setSettings(std::move(settings));
    }

private:
    bool takeValues() override {
        const auto& line = indicatorElement();
        auto& own = lineSettings();
        // The two tuples are matched by position. A further property has to be added to both, at
        // the same place.
        return assign(
            std::tie(own.color, own.width, own.style, own.startDate, own.startRate, own.endDate, own.endRate),
            std::tuple(line.color(), line.width(), line.style(), line.fromDate(), line.fromLevel(), line.toDate(),
                       line.toLevel()));
    }
    void render(const IConverter& converter) override {
        // A line without a style stays an element and keeps following its source, so it shows up
        // as soon as it gets a style.
        if (lineSettings().style != LineStyle::None) GeneralLine::render(converter);
    }
    void drawBullets(stage::Graphics&, const Segment&) override {}
};

class IndicatorLabelElement final : public OutputPainter<Label, indicators::IIndicatorLabel> {
public:
    // The empty point is a placeholder. The first update takes the real location and text before
    // it draws.
    explicit IndicatorLabelElement(const indicators::IndicatorElementRef& label)
        : OutputPainter(label, ChartPoint{}) {
        hideBackground();
    }

private:
    bool takeValues() override {
        const auto& label = indicatorElement();
        const auto location = getLocation();
        // Location and text are written through setters, so assign() with its references cannot be
        // used, and the comparison is spelled out.
        if (location.date == label.date() && location.rate == label.level() && getText() == label.text())
            return false;
        setLocation({label.date(), label.level()});
        setText(label.text());
        return true;
    }
};

// The level's value is taken once: indicators never move their levels.
class IndicatorLevelLineElement final : public OutputPainter<HLine, indicators::IIndicatorLevelLine> {
public:
    IndicatorLevelLineElement(const indicators::IndicatorElementRef& level, std::shared_ptr<ITagFactory> tagFactory,
                              bool showInBackground)
        : OutputPainter(level) {
        auto settings = std::make_shared<HorzLineSettings>();
        // The source can be read here because the base class, which stores it, is already
        // constructed.
        settings->rate = indicatorElement().level();
        settings->color = indicatorElement().color();
        settings->autoTagTextColor = true;
        settings->showInBackground = showInBackground;
        settings->tagFactory = std::move(tagFactory);
        setSettings(std::move(settings));
    }

private:
    bool takeValues() override {
        const auto& level = indicatorElement();
        auto& own = horzLineSettings();
        if (!assign(std::tie(own.color, own.width, own.style),
                    std::tuple(level.color(), level.width(), level.style())))
            return false;
        // The tag goes together with the line when the style is None. The flag has to be set
        // before updateTagVisibility() is called.
        own.showRuleTag = own.style != LineStyle::None;
        updateTagVisibility();
        return true;
    }
    void render(const IConverter& converter) override {
        if (horzLineSettings().style != LineStyle::None) HLine::render(converter);
    }
    void drawBullets(stage::Graphics&, const Segment&) override {}
};

}  // namespace

std::shared_ptr<IIndicatorOutputElementPainter> createOutputPainter(const indicators::IndicatorElementRef& element,
                                                                    bool showInBackground,
                                                                    std::shared_ptr<ITagFactory> levelTagFactory) {
    using enum indicators::IndicatorElementType;
    if (element->type() == Line) return std::make_shared<IndicatorLineElement>(element, showInBackground);
    if (element->type() == Label) return std::make_shared<IndicatorLabelElement>(element);
    // Whatever is neither Line nor Label ends up here. A new type needs its own branch above,
    // because the cast to a level line is not checked.
    return std::make_shared<IndicatorLevelLineElement>(element, std::move(levelTagFactory), showInBackground);
}

}  // namespace chart
