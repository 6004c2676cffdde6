#include "ui/controls/views/DialogPaddings.h"

#include "stage/styles/ByDevice.h"

namespace ui {

namespace {

constexpr DialogPaddings paddings320{30, 9, 136, 34, 42, 30, 20, 20, 380};
constexpr DialogPaddings paddings240{22, 6, 105, 25, 32, 22, 15, 15, 285};
constexpr DialogPaddings phonePaddings160{7, 5, 68, 17, 21, 15, 10, 10, 190};
constexpr DialogPaddings tabletPaddings160{10, 5, 68, 17, 21, 15, 10, 10, 190};

}  // namespace

const DialogPaddings& DialogPaddings::inst() {
    return *stage::byDevice<const DialogPaddings*>({.phone = {&phonePaddings160, &paddings240, &paddings320},
                                                    .tablet = {&tabletPaddings160, &paddings240, &paddings320}});
}

}  // namespace ui
