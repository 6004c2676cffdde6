// Draws the prices of another instrument in the price area. Their range is mapped linearly onto that of the main
// instrument; everything that concerns time is the main converter's.
#pragma once

#include <memory>
#include <string>

#include "chart/frames/IConverter.h"
#include "chart/overlay/IOverlayRateConverter.h"

namespace chart {

class IdenticalRateConverter final : public IOverlayRateConverter {
public:
    double convertOverlayToMain(double price) const override { return price; }
    double convertMainToOverlay(double price) const override { return price; }
};

class OverlayConverter final : public IConverter, public IOverlayRateConverter {
public:
    OverlayConverter(std::shared_ptr<IConverter> main, int digits) : mMain(std::move(main)), mDigits(digits) {}

    // A range whose minimum is above its maximum is empty. A point of the overlay is never drawn higher than a
    // point of the main instrument: a narrow overlay is centred instead of stretched.
    void setRange(double mainMin, double mainMax, double overlayMin, double overlayMax);
    void setMainRange(double mainMin, double mainMax) { setRange(mainMin, mainMax, mOverlayMin, mOverlayMax); }
    void expandOverlayRange(double min, double max);

    double convertOverlayToMain(double price) const override { return mMainMin + (price - mOrigin) * mScale; }
    double convertMainToOverlay(double price) const override;
    std::string getYLabelFromPrice(double price) const;

    double toScreenY(double price) const override { return mMain->toScreenY(convertOverlayToMain(price)); }
    double fromScreenY(double y) const override { return convertMainToOverlay(mMain->fromScreenY(y)); }
    double yfirst() const override { return convertMainToOverlay(mMain->yfirst()); }
    double ylast() const override { return convertMainToOverlay(mMain->ylast()); }
    int rateDigits() const override { return mDigits; }

    double toScreenX(double index) const override { return mMain->toScreenX(index); }
    double fromScreenXFloat(double x) const override { return mMain->fromScreenXFloat(x); }
    int fromScreenX(double x) const override { return mMain->fromScreenX(x); }
    int getXIndex(base::CivilTime time) const override { return mMain->getXIndex(time); }
    base::CivilTime getXDateByPeriod(int index) const override { return mMain->getXDateByPeriod(index); }
    int xfirst() const override { return mMain->xfirst(); }
    int xlast() const override { return mMain->xlast(); }
    int xlength() const override { return mMain->xlength(); }
    void xscale(double factor) override { mMain->xscale(factor); }
    void xscaleCustom(int first, int last) override { mMain->xscaleCustom(first, last); }
    bool isZoomInAvailable() const override { return mMain->isZoomInAvailable(); }
    void setCanModifyXFrame(bool can) override { mMain->setCanModifyXFrame(can); }
    double ylength() const override { return mMain->ylength(); }
    double yunit() const override { return mMain->yunit(); }
    int ystep() const override { return mMain->ystep(); }
    void onStartYScale(const prices::IHistory& history) override { mMain->onStartYScale(history); }
    void yscale(double factor) override { mMain->yscale(factor); }
    int width() const override { return mMain->width(); }
    int height() const override { return mMain->height(); }
    int cellSize() const override { return mMain->cellSize(); }
    void setCellSize(int size) override { mMain->setCellSize(size); }
    int getBarWidth() const override { return mMain->getBarWidth(); }
    bool isInitialized() const override { return mMain->isInitialized(); }
    void initialize() override { mMain->initialize(); }

private:
    std::shared_ptr<IConverter> mMain;
    int mDigits;
    double mMainMin = 0, mMainMax = 0, mOverlayMin = 0, mOverlayMax = 0;
    double mOrigin = 0;  // the overlay price that lies on the main minimum
    double mScale = 0;   // 0 while either range is empty or the main range is flat
};

}  // namespace chart
