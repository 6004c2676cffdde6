// A running indicator in one area. The canvas paints its output streams; the element draws its levels, lines and
// labels, and answers hit tests for all of them.
#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "chart/elements/ChartElement.h"

namespace indicators {
class IIndicatorInstance;
class IIndicatorOutputElement;
}  // namespace indicators

namespace chart {

class IIndicatorOutputElementPainter;
struct IndicatorConfig;
class IPeriodConverter;
class ITagFactory;

class IndicatorElement : public ChartElement {
public:
    explicit IndicatorElement(std::shared_ptr<indicators::IIndicatorInstance> instance);
    ~IndicatorElement() override;

    const std::shared_ptr<indicators::IIndicatorInstance>& instance() const { return mInstance; }
    bool showLegend() const { return mShowLegend; }
    void setShowLegend(bool show) { mShowLegend = show; }
    const std::shared_ptr<ITagFactory>& levelTagFactory() const { return mLevelTagFactory; }
    void setLevelTagFactory(std::shared_ptr<ITagFactory> factory) { mLevelTagFactory = std::move(factory); }
    const std::shared_ptr<IndicatorConfig>& config() const { return mConfig; }  // what it was created from, or null
    void setConfig(std::shared_ptr<IndicatorConfig> config);

    IElementArea* getArea() const { return area(); }
    void setArea(IElementArea& area) { assignArea(area); }

    // From bar indexes of the chart to those of the indicator's source. The element must be in an area.
    std::shared_ptr<const IPeriodConverter> periodConverter() const;

    // Follows the instance's levels, lines and labels. Without `force` only those that changed are drawn again.
    void update(bool force = false);

    // Of the latest hit test: the period of the text output that was hit, else -1; the value or text that was hit.
    int hitTextOutputPeriod() const { return mOverTextPeriod; }
    std::optional<base::Point> hitPoint() const { return mHitPoint; }

    const ElementType& type() const override { return ElementType::INDICATOR; }
    std::string getName() const override;
    bool isVisible() const override;  // false if its configuration limits it to another symbol
    bool canMove(ElementPart) const override { return false; }
    bool trackMouseOver() const override { return mTrackMouseOver; }
    void setElementHistory(std::shared_ptr<prices::IHistory> history) override;
    void beforeRemove(IElementArea& area) override;
    void draw() override { update(true); }
    bool hit(double x, double y) override;
    void setState(ElementState state) override;
    void select(bool on) override;

private:
    using Painter = std::shared_ptr<IIndicatorOutputElementPainter>;

    void matchDrawnElements();
    void createLevels();
    Painter createPainter(const std::shared_ptr<indicators::IIndicatorOutputElement>& element) const;
    void removePainters();

    std::shared_ptr<indicators::IIndicatorInstance> mInstance;
    std::shared_ptr<IndicatorConfig> mConfig;
    std::shared_ptr<ITagFactory> mLevelTagFactory;
    std::vector<Painter> mElements;
    std::optional<std::vector<Painter>> mLevels;  // none before the first update
    bool mShowLegend = false, mTrackMouseOver = false;
    int mOverTextPeriod = -1;
    std::optional<base::Point> mHitPoint;
};

}  // namespace chart
