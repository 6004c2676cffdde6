// What an indicator draws besides its streams: lines, labels and the level lines of a stream.
//
// An element keeps its identity while the indicator moves or restyles it. Dates are on the server's clock.
#pragma once

#include <memory>
#include <string>

#include "base/CivilTime.h"
#include "base/drawing/Colour.h"
#include "indicators/LineStyle.h"

namespace indicators {

enum class IndicatorElementType { Label, Line, LevelLine };

class IIndicatorOutputElement {
public:
    virtual ~IIndicatorOutputElement() = default;

    virtual int id() const = 0;                     // unique among the elements of one type
    virtual IndicatorElementType type() const = 0;  // names the interface to cast to
};

using IndicatorElementRef = std::shared_ptr<IIndicatorOutputElement>;

class IIndicatorLineBase : public IIndicatorOutputElement {
public:
    virtual base::Colour color() const = 0;
    virtual LineStyle style() const = 0;
    virtual double width() const = 0;
};

class IIndicatorLine : public IIndicatorLineBase {
public:
    IndicatorElementType type() const final { return IndicatorElementType::Line; }

    virtual base::CivilTime fromDate() const = 0;
    virtual double fromLevel() const = 0;
    virtual base::CivilTime toDate() const = 0;
    virtual double toLevel() const = 0;
    virtual const std::string& tooltip() const = 0;
};

class IIndicatorLevelLine : public IIndicatorLineBase {
public:
    IndicatorElementType type() const final { return IndicatorElementType::LevelLine; }

    virtual double level() const = 0;
};

class IIndicatorLabel : public IIndicatorOutputElement {
public:
    IndicatorElementType type() const final { return IndicatorElementType::Label; }

    virtual base::CivilTime date() const = 0;
    virtual double level() const = 0;
    virtual const std::string& text() const = 0;
};

}  // namespace indicators
