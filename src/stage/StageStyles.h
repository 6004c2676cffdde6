// The stage's own style rows: the tokens of the look, and a plain skin for each control.
#pragma once

#include "stage/StyleSheet.h"

namespace stage {

// The colours that everything is made of. What isn't market is "you": what the trader chose, typed or holds.
namespace look {
inline constexpr base::Colour ground = 0x0A0D12, raised = 0x131922, key = 0x1B2430, press = 0x2C394A, line = 0x222C39,
                              edge = 0x5E6D82, text1 = 0xF1F4F8, text2 = 0xB3BECC, text3 = 0x8A97A9, you = 0x5AA6FF,
                              deep = 0x2068B0, onDeep = 0xFFFFFF, up = 0x4FDDB8, down = 0xF4654F, longSide = 0x8CC7B6,
                              shortSide = 0xD59A89, warning = 0xF4C64E;
}  // namespace look

void addStageStyles(StyleSheet& styles);

}  // namespace stage
