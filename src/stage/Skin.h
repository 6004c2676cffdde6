// The look of a control: it creates the control's parts, lays them out over the control's whole size and draws the
// background. Its measured size is that of the control.
#pragma once

#include "stage/SkinnableComponent.h"

namespace stage {

class Skin : public Component {
public:
    const std::string& state() const { return mState; }

protected:
    template <class H>
    H& host() const {  // from createChildren on
        return dynamic_cast<H&>(*mHost);
    }

    // The host gets the part at once, or when the skin is attached to it. Create and add parts in createChildren.
    void offerPart(std::string_view name, std::shared_ptr<Component> part);
    void offerPart(std::string_view name, Factory factory);
    void withdrawPart(std::string_view name);

    // Called when the state has changed. The base class shows disabled states at half opacity and completes the
    // change. An override must call stateChangeComplete: at the end of its fade, or else at once.
    virtual void commitState();
    void stateChangeComplete();

    virtual void layoutParts(double, double) {}
    virtual void drawBackground(double, double) {}

    const Component* styleSource() const override { return mHost; }
    void updateDisplayList(double width, double height) override;

private:
    friend class SkinnableComponent;

    struct Offer {
        std::string name;
        std::shared_ptr<Component> part;
        Factory factory;
    };
    void setState(std::string state);

    SkinnableComponent* mHost = nullptr;
    std::vector<Offer> mOffers;
    std::string mState;
    bool mHasState = false;
};

}  // namespace stage
