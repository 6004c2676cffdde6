#include "ui/controls/numbers/NumpadKey.h"

#include "base/ResourceManager.h"
#include "config/texts/Bundles.h"
#include "config/texts/CommonViewResourceId.h"
#include "config/texts/ViewResourceId.h"

namespace ui {

using config::CommonViewResourceId;
using config::ViewResourceId;

constinit const NumpadKey NumpadKey::NUM_0{48, "0", {}, {}}, NumpadKey::NUM_1{49, "1", {}, {}},
    NumpadKey::NUM_2{50, "2", {}, {}}, NumpadKey::NUM_3{51, "3", {}, {}}, NumpadKey::NUM_4{52, "4", {}, {}},
    NumpadKey::NUM_5{53, "5", {}, {}}, NumpadKey::NUM_6{54, "6", {}, {}}, NumpadKey::NUM_7{55, "7", {}, {}},
    NumpadKey::NUM_8{56, "8", {}, {}}, NumpadKey::NUM_9{57, "9", {}, {}};

constinit const NumpadKey NumpadKey::K{75, "K", CommonViewResourceId::LbThousandSuffix, "suffixButtonStyle"},
    NumpadKey::M{77, "M", CommonViewResourceId::LbMillionSuffix, "suffixButtonStyle"},
    NumpadKey::PERIOD{190, ".", {}, {}}, NumpadKey::COMMA{188, ",", {}, {}}, NumpadKey::MINUS{189, "-", {}, {}},
    NumpadKey::BACKSPACE{8, "", {}, "backspaceStyleName"},
    NumpadKey::BACK{0x01000016, "", ViewResourceId::BtnBack, "prevButtonStyle"},
    NumpadKey::NEXT{0x0100000E, "", ViewResourceId::BtnNext, "nextButtonStyle"}, NumpadKey::UP{38, "", {}, {}},
    NumpadKey::DOWN{40, "", {}, {}}, NumpadKey::DONE{13, "", ViewResourceId::BtnDone, "doneStyleName"};

std::string NumpadKey::text() const {
    const std::string fixed(fixedText);
    return textId.empty()
               ? fixed
               : base::ResourceManager::instance().getString(config::Bundles::Text, textId).value_or(fixed);
}

}  // namespace ui
