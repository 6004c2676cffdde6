// Closes what floats over the application's pages: lists, callouts, message boxes, popups and the account menu.
// Unread notices stay (MobileAlertFactory.h).
#pragma once

namespace mobile {

class MobileApplicationBase;

void closeFloatingParts(MobileApplicationBase& view);  // the forms of the tablet stay, like the pages of the phone

}  // namespace mobile
