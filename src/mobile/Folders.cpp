/*
 * Hands the shared screen registry, moments and style sheet to the folders in a fixed order,
 * giving a folder just those of the three its enter function takes.
 */
#include "mobile/Folders.h"

namespace mobile {

void enterFolders(ScreenRegistry& screens, ApplicationMoments& moments, stage::StyleSheet& styles) {
    enterShell(screens, styles);
    enterLogin(screens, styles);
    enterWeb(screens);
    enterTrading(screens, moments, styles);
    enterStops(screens, styles);
    enterEntries(screens);
    enterDealer(screens, moments, styles);
    enterTables(styles);
    enterOrderRows(styles);
    enterMain(screens, styles);
    enterDetails(styles);
}

}  // namespace mobile
