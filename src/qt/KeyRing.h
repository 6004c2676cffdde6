// The secrets of this program in the desktop's key ring. Reading and writing may open a window of the desktop,
// which asks its user for a password.
#pragma once

#include <functional>
#include <string>

namespace qt {

class KeyRing {
public:
    enum class Answer {
        done,
        missing,  // nothing has this name
        locked,   // and its owner has refused to unlock it
        failed
    };
    using Read = std::function<void(Answer, std::string secret)>;
    using Done = std::function<void(Answer)>;

    virtual ~KeyRing() = default;

    // Call it first. False if the desktop has no key ring. Asks nothing.
    virtual bool find() = 0;
    // False if the desktop asks for a new key ring at the next call. Asks nothing.
    virtual bool isCreated() const = 0;

    // The callbacks run later. The user is asked to unlock a locked key ring, and may leave that open for minutes.
    virtual void read(const std::string& name, Read answer) = 0;
    virtual void write(const std::string& name, const std::string& secret, Done done) = 0;
    virtual void remove(const std::string& name, Done done) = 0;

    std::function<void()> onUnlocked;  // for any program
};

}  // namespace qt
