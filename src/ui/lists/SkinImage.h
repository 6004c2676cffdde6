// How rows, heads and footers draw the images that their styles name.
#pragma once

#include "stage/Bitmap.h"

namespace ui {

// The image repeated over the area at its own size; one with slices is stretched over it, and keeps its corners.
void fillWithSkin(stage::Graphics& graphics, const stage::Bitmap& skin, stage::Rect area);

// The image once, at its own size.
void drawSkin(stage::Graphics& graphics, const stage::Bitmap& skin, stage::Point corner);

}  // namespace ui
