// The named colours that every screen is made of.
#pragma once

#include "base/drawing/Colour.h"

namespace stage::look {

inline constexpr base::Colour ground = 0x0A0D12, raised = 0x131922, key = 0x1B2430, press = 0x2C394A;  // surfaces
inline constexpr base::Colour line = 0x222C39, edge = 0x5E6D82;
inline constexpr base::Colour text1 = 0xF1F4F8, text2 = 0xB3BECC, text3 = 0x8A97A9;
inline constexpr base::Colour you = 0x5AA6FF;  // marks what the trader chose, typed or holds
inline constexpr base::Colour deep = 0x2068B0, onDeep = 0xFFFFFF;
inline constexpr base::Colour up = 0x4FDDB8, down = 0xF4654F, longSide = 0x8CC7B6, shortSide = 0xD59A89;
inline constexpr base::Colour warning = 0xF4C64E;

}  // namespace stage::look
