// A control without a look of its own: its skin, named by the style "skinClass", draws it and lays out its parts.
//
// The control declares its parts as SkinPart fields. Its setters store their values and pass them to a part that
// exists; `partAdded` passes the stored values to a part that is created later.
#pragma once

#include "stage/Component.h"
#include "stage/SkinPart.h"

namespace stage {

class Skin;

class SkinnableComponent : public Component {
public:
    ~SkinnableComponent() override;

    Skin* skin() const { return mSkin.get(); }  // null before the first display
    void invalidateSkinState();                 // the next properties step asks `skinState`
    void setEnabled(bool enabled) override;

protected:
    // An override calls these of its base.
    void createChildren() override;
    void commitProperties() override;
    void measure() override;
    void updateDisplayList(double width, double height) override;
    void styleChanged(std::string_view name) override;

    virtual std::string skinState() const;
    virtual void partAdded(const SkinPartBase&) {}
    virtual void partRemoved(const SkinPartBase&) {}  // the part can still be used

private:
    friend class SkinPartBase;
    friend class Skin;

    void attachSkin(Factory factory);
    void detachSkin();
    SkinPartBase* findPart(std::string_view name) const;
    template <class Offer>
    void takePart(std::string_view name, const Offer& offer);
    void dropPart(std::string_view name);

    std::vector<SkinPartBase*> mParts;
    std::shared_ptr<Skin> mSkin;
    Factory mSkinFactory;
    bool mStateMarked = true;
};

}  // namespace stage
