/*
 * Gathers the rows of five groups of controls into one sheet, combo boxes first.
 */
#include "ui/skins/ControlStyles.h"

#include "ui/skins/UiStyles.h"

namespace ui {

void addControlStyles(stage::StyleSheet& styles) {
    addComboStyles(styles);
    addTabStyles(styles);
    addBarStyles(styles);
    addAlertStyles(styles);
    addViewStyles(styles);
}

}  // namespace ui
