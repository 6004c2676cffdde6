// Runs the tests of one folder. They may read files by their path in the repository.
#include <gmock/gmock.h>

#include <cstdlib>
#include <filesystem>

extern "C" const char* __lsan_default_suppressions() {
    return "leak:libdbus-1.so\nleak:libfontconfig.so\nleak:libpulse.so\n";
}
extern "C" const char* __lsan_default_options() { return "print_suppressions=0"; }

int main(int count, char** arguments) {
    testing::InitGoogleMock(&count, arguments);
    std::filesystem::current_path(SOURCE_FOLDER);
    // A zone that is neither UTC nor any server's, so that nothing leans on the machine's own.
    setenv("TZ", "Asia/Kathmandu", 1);
    setenv("QT_QPA_PLATFORM", "offscreen", 0);
    return RUN_ALL_TESTS();
}
