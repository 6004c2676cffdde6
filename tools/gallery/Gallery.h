// The gallery's screen: the sections of all folders in one scrolled column.
#pragma once

#include <memory>

#include "stage/Group.h"
#include "stage/SkinnableContainer.h"

namespace gallery {

struct Gallery {
    std::shared_ptr<stage::SkinnableContainer> application;
    std::shared_ptr<stage::Group> column;  // as high as all sections together
};

Gallery makeGallery();

}  // namespace gallery
