// The stage's own style rows: a plain skin for each control.
#pragma once

#include "stage/styles/Look.h"
#include "stage/styles/StyleSheet.h"

namespace stage {

void addStageStyles(StyleSheet& styles);

}  // namespace stage
