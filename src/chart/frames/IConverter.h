// Turns bar indexes, times and prices into pixels of one area and back, and zooms that area.
//
// Bar i is centred on `toScreenX(i)` and reaches from i - 0.5 to i + 0.5. y is 0 at the top edge. Times are
// readings of the server's clock; in a point they are its milliseconds.
#pragma once

#include "base/CivilTime.h"
#include "base/drawing/Geometry.h"
#include "chart/frames/MathUtils.h"

namespace prices {
class IHistory;
}

namespace chart {

class IConverter {
public:
    virtual ~IConverter() = default;

    virtual double toScreenX(double index) const = 0;
    virtual double toScreenY(double price) const = 0;
    virtual double fromScreenXFloat(double x) const = 0;  // the exact inverse of `toScreenX`
    virtual double fromScreenY(double y) const = 0;
    // The slot boundary nearest to x, counted from the left edge. This is half a bar off `barAt`: use it for
    // distances, never to find the bar under a finger.
    virtual int fromScreenX(double x) const = 0;

    // Both extrapolate outside the loaded bars.
    virtual int getXIndex(base::CivilTime time) const = 0;
    virtual base::CivilTime getXDateByPeriod(int index) const = 0;

    int barAt(double x) const { return wholePart(roundHalfUp(fromScreenXFloat(x))); }  // the bar drawn at x
    double toScreenX2(base::CivilTime time) const { return toScreenX(getXIndex(time)); }
    base::CivilTime fromScreenX2(double x) const { return getXDateByPeriod(barAt(x)); }

    base::Point toScreen(base::Point indexAndPrice) const;
    base::Point toScreen2(base::Point timeAndPrice) const;
    base::Point fromScreen(base::Point point) const;   // the bar drawn there, and the price
    base::Point fromScreen2(base::Point point) const;  // that bar's time, and the price

    // The window of bars: `xlast` is the first slot past the right edge.
    virtual int xfirst() const = 0;
    virtual int xlast() const = 0;
    virtual int xlength() const = 0;
    virtual void xscale(double factor) = 0;
    virtual void xscaleCustom(int first, int last) = 0;
    virtual bool isZoomInAvailable() const = 0;
    virtual void setCanModifyXFrame(bool can) = 0;  // only the price area's converter may

    // The price range: `yfirst` is at the bottom edge, `ylast` at the top.
    virtual double yfirst() const = 0;
    virtual double ylast() const = 0;
    virtual double ylength() const = 0;
    virtual double yunit() const = 0;
    virtual int ystep() const = 0;
    virtual int rateDigits() const = 0;
    virtual void onStartYScale(const prices::IHistory& history) = 0;
    virtual void yscale(double factor) = 0;

    virtual int width() const = 0;
    virtual int height() const = 0;
    virtual int cellSize() const = 0;
    virtual void setCellSize(int size) = 0;
    virtual int getBarWidth() const = 0;  // in whole pixels

    virtual bool isInitialized() const = 0;
    virtual void initialize() = 0;
};

}  // namespace chart
