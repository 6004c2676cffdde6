/*
 * Passes one style sheet to three groups of controls in turn.
 */
#include "ui/skins/UiStyles.h"

namespace ui {

void addUiStyles(stage::StyleSheet& styles) {
    addListStyles(styles);
    addNumberStyles(styles);
    addControlStyles(styles);
}

}  // namespace ui
