// The body of a request that must not reach the server twice. When a connection ends without an answer, Qt would
// resend the request; it must rewind the body for that, and this body refuses.
#pragma once

#include <QByteArray>
#include <QIODevice>
#include <algorithm>

namespace qt {

class UnrepeatableBody final : public QIODevice {
public:
    explicit UnrepeatableBody(QByteArray content) : mContent(std::move(content)) { open(ReadOnly | Unbuffered); }

    qint64 size() const override { return mContent.size(); }
    bool reset() override { return false; }

protected:
    qint64 readData(char* to, qint64 maximum) override {
        const auto length = std::min<qint64>(maximum, mContent.size() - pos());
        std::copy_n(mContent.constData() + pos(), length, to);
        return length;
    }
    qint64 writeData(const char*, qint64) override { return -1; }

private:
    const QByteArray mContent;
};

}  // namespace qt
