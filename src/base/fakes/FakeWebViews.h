// Web views for tests: they record what they are asked to show, and the test taps the links.
#pragma once

#include <algorithm>
#include <vector>

#include "base/WebAddress.h"
#include "base/ports/WebView.h"

namespace base {

class FakeWebViews final : public WebViews {
public:
    class Page final : public WebBrowser {
    public:
        explicit Page(FakeWebViews& owner) : mOwner(owner) { mOwner.pages.push_back(this); }
        ~Page() override { std::erase(mOwner.pages, this); }

        void load(std::string text) override { html = std::move(text); }
        void loadUrl(const std::string& address) override { url = address; }
        void setBounds(Rect place) override { bounds = place; }
        void follow(const std::string& address) {
            if (isWebAddress(address) && followsLink && followsLink(address)) return loadUrl(address);
            if (onLink) onLink(address);
        }

        std::string html, url;
        Rect bounds;

    private:
        FakeWebViews& mOwner;
    };

    std::unique_ptr<WebView> create() override { return std::make_unique<Page>(*this); }
    std::unique_ptr<WebBrowser> createBrowser() override {
        return hasEngine ? std::make_unique<Page>(*this) : nullptr;
    }

    bool hasEngine = true;
    std::vector<Page*> pages;  // on the screen now
};

}  // namespace base
