#include "stage/StageStyles.h"
#include "ui/skins/UiStyles.h"

namespace ui {

void addListStyles(stage::StyleSheet&) {}

}  // namespace ui
