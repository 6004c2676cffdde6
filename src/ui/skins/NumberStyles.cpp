#include "stage/StageStyles.h"
#include "ui/skins/UiStyles.h"

namespace ui {

void addNumberStyles(stage::StyleSheet&) {}

}  // namespace ui
