// Loads the client's modules: parts that need large libraries, and that many a session never uses.
#pragma once

#include <QFunctionPointer>

namespace qt {

// Null if the module is missing. A loaded one stays until the client ends.
QFunctionPointer loadFromModule(const char* fileName, const char* symbol);

template <class Function>
Function loadFromModule(const char* fileName, const char* symbol) {
    return reinterpret_cast<Function>(loadFromModule(fileName, symbol));
}

}  // namespace qt
