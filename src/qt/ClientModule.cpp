#include "qt/ClientModule.h"

#include <QCoreApplication>
#include <QLibrary>

namespace qt {

// The modules are beside the program in a build folder, and under lib/ once installed.
QFunctionPointer loadFromModule(const char* fileName, const char* symbol) {
    for (const char* folder : {"/", "/../lib/trading-client/"}) {
        QLibrary module(QCoreApplication::applicationDirPath() + folder + fileName);
        if (const auto function = module.resolve(symbol)) return function;
    }
    return nullptr;
}

}  // namespace qt
