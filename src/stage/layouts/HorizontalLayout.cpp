/*
 * Passes false for vertical, so LinearLayout measures and places along the width.
 */
#include "stage/layouts/HorizontalLayout.h"

namespace stage {

void HorizontalLayout::measure() { measureRow(false); }
void HorizontalLayout::updateDisplayList(double width, double height) { layOutRow(false, width, height); }

}  // namespace stage
