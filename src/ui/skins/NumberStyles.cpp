#include "stage/StageStyles.h"
#include "ui/skins/UiStyles.h"

namespace ui {

void addNumberStyles(stage::StyleSheet& styles) { addButtonStyles(styles); }

}  // namespace ui
