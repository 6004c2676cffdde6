// The fields of a market order, as a trader fills them in.
#pragma once

#include "gallery/Page.h"

namespace gallery {

std::shared_ptr<stage::Group> orderForm();

}  // namespace gallery
