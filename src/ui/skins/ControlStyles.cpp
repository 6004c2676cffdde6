#include "stage/StageStyles.h"
#include "ui/skins/UiStyles.h"

namespace ui {

void addControlStyles(stage::StyleSheet&) {}

}  // namespace ui
