// The catalogue as the shops and popups ask for it: one item of any category, described as a dictionary
// with the texts already translated and the player's progress looked up. Code that knows what kind of
// item it deals with reads the rows of PowerUps.h, Designs.h and Packs.h directly.
#pragma once

#include "App/GameTypes.h"
#include "base/Shared.h"
#include "files/PropertyList.h"

class UICommon {
public:
    static UICommon& sharedUICommon() { return shared<UICommon>(); }

    // A snapshot; an empty text in place of a dictionary when there is no such item. Map themes have
    // rows of their own and no entry here.
    PropertyValue getDetail(int item, ItemCategory category) const;
    // Of a punch or head gear, parts 1 to 5: "PartName", "partIconName" and "part_state".
    PropertyValue getPartDetail(int item, int part) const;
};
