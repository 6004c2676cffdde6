#include "gallery/Page.h"

namespace gallery {

void addControlSections(Sections&) {}

}  // namespace gallery
