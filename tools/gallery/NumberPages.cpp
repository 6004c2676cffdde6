#include "gallery/Page.h"

namespace gallery {

void addNumberSections(Sections&) {}

}  // namespace gallery
