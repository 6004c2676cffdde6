// The gallery's screen: the sections of all folders in one scrolled column.
#pragma once

#include <memory>
#include <string_view>

#include "stage/Group.h"
#include "stage/SkinnableContainer.h"

namespace gallery {

struct Gallery {
    std::shared_ptr<stage::SkinnableContainer> application;
    std::shared_ptr<stage::Group> column;  // as high as all sections together
};

Gallery makeGallery(std::string_view only = {});  // the section of this title, or all

}  // namespace gallery
