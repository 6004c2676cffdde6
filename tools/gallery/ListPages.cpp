#include "gallery/Page.h"

namespace gallery {

void addListSections(Sections&) {}

}  // namespace gallery
