#include "Store/StoreSheets.h"

#include "App/Sheets.h"

// The missions' sheet stays: the game's own popups show it too.
static constexpr const char* ownSheets[] = {"UIBankLayer-hd", "UIPopUpLayer-hd"};

void bringStoreSheets(ScreenId opener) {
    if (opener != ScreenId::Gameplay) return;
    for (const char* sheet : ownSheets) addSheet(sheet);
    addSheet("PauseLayer-hd");
}

void dropStoreSheets(ScreenId opener) {
    if (opener != ScreenId::Gameplay) return;
    for (const char* sheet : ownSheets) dropSheet(sheet);
}
