// What an area of a chart shows.
#pragma once

namespace chart {

enum class ChartAreaType { Price, Indicator, Overlay, VolumeMain, VolumeOverlay };

}  // namespace chart
