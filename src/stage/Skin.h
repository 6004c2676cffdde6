// The look of a control: it makes the control's parts, lays them out over the control's whole size and draws
// what lies beneath them. Its measured size is that of the control.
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

    // The host gets the part at once, or when the skin meets it. Make and add parts in createChildren.
    void offerPart(std::string_view name, std::shared_ptr<Component> part);
    void offerPart(std::string_view name, Factory factory);
    void withdrawPart(std::string_view name);

    // The state is a new one. The base shows disabled states at half opacity, as one layer, and ends the change;
    // an override that fades calls stateChangeComplete at the end of the fade, all others at once.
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
