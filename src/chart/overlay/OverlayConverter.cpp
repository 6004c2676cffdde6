/*
 * Computes the origin and scale of a linear map between overlay and main prices. `setRange` does
 * the work, and the other range changes go through it with the stored bounds.
 */
#include "chart/overlay/OverlayConverter.h"

#include <algorithm>
#include <cmath>

#include "base/NumberText.h"

namespace chart {

void OverlayConverter::setRange(double mainMin, double mainMax, double overlayMin, double overlayMax) {
    const bool hasMainRange = mainMin <= mainMax;
    mMainMin = hasMainRange ? mainMin : 0;
    mMainMax = hasMainRange ? mainMax : 0;
    mOverlayMin = overlayMin;
    mOverlayMax = overlayMax;
    // The bounds are stored even if no scale follows, so a later call can complete them. Until
    // then main prices convert to themselves.
    mOrigin = mScale = 0;
    if (mMainMin == mMainMax || !(overlayMin <= overlayMax)) return;

    const double point = std::pow(10.0, -mDigits),
                 mainPoints = (mainMax - mainMin) * std::pow(10.0, mMain->rateDigits());
    // With main 1.1000 to 1.1100 at 4 digits (100 points) and overlay 150.00 to 150.40 at 2
    // digits, the span is 1.00, not 0.40, and the origin 149.70.
    const double span = std::max(overlayMax - overlayMin, mainPoints * point);
    mScale = (mainMax - mainMin) / span;
    mOrigin = (overlayMin + overlayMax - span) / 2;

    // Shifted by less than one step, so that the main grid lines fall on round overlay prices.
    if (const double step = point * mMain->ystep(); step > 0) {
        const double firstLevel = convertMainToOverlay(mMain->yunit() * mMain->ystep());
        mOrigin += MathUtils::roundUp(firstLevel, step) - firstLevel;
    }
}

void OverlayConverter::expandOverlayRange(double min, double max) {
    // The range only grows here.
    if (min < mOverlayMin || max > mOverlayMax)
        setRange(mMainMin, mMainMax, std::min(min, mOverlayMin), std::max(max, mOverlayMax));
}

double OverlayConverter::convertMainToOverlay(double price) const {
    return mScale == 0 ? price : mOrigin + (price - mMainMin) / mScale;
}

std::string OverlayConverter::getYLabelFromPrice(double price) const { return base::toFixed(price, mDigits); }

}  // namespace chart
