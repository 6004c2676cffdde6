#include "mobile/Folders.h"

namespace mobile {

void enterFolders(ScreenRegistry& screens, ApplicationMoments&, stage::StyleSheet& styles) {
    enterShell(screens, styles);
    enterLogin(screens, styles);
    enterTrading(screens, styles);
}

}  // namespace mobile
