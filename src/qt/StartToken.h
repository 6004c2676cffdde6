// A desktop hands a token to each program that it starts. The program's window may come to the front with it, and
// the pointer stops looking busy. A second start passes its token on to the running client.
#pragma once

#include <string>

class QWidget;

namespace qt {

// Must be called before the QApplication is made, which removes the token from the environment under X11.
std::string startToken();

// Opens the window, or brings it to the front. After a start from a terminal there is no token.
void showInFront(QWidget& window, const std::string& startToken);

}  // namespace qt
