// What the folders of the application bring with them. Each one enters itself here, in one line of Folders.cpp.
#pragma once

namespace stage {
class StyleSheet;
}

namespace mobile {

class ApplicationMoments;
class ScreenRegistry;

void enterFolders(ScreenRegistry& screens, ApplicationMoments& moments, stage::StyleSheet& styles);

void enterShell(ScreenRegistry& screens, stage::StyleSheet& styles);
void enterLogin(ScreenRegistry& screens, stage::StyleSheet& styles);
void enterWeb(ScreenRegistry& screens);
void enterTrading(ScreenRegistry& screens, ApplicationMoments& moments, stage::StyleSheet& styles);
void enterStops(ScreenRegistry& screens, stage::StyleSheet& styles);
void enterEntries(ScreenRegistry& screens);
void enterDealer(ScreenRegistry& screens, ApplicationMoments& moments, stage::StyleSheet& styles);
void enterTables(stage::StyleSheet& styles);
void enterOrderRows(stage::StyleSheet& styles);
void enterMain(ScreenRegistry& screens, stage::StyleSheet& styles);
void enterDetails(stage::StyleSheet& styles);

}  // namespace mobile
