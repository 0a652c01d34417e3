#include "GameScreens.h"

#include "Gameplay/GameLayer.h"
#include "Missions/GoalLayer.h"
#include "Screens/AppTitleLayer.h"
#include "Screens/GameOverLayer.h"
#include "Screens/LoadingLayer.h"
#include "Screens/MainMenuLayer.h"
#include "Screens/Map.h"
#include "Screens/UILoadingLayer.h"
#include "Shops/Box.h"
#include "Shops/CostumesLayer.h"
#include "Shops/DecorLayer.h"
#include "Shops/PowerUpLayer.h"
#include "Shops/SelectionLayer.h"

Ref<Node> GameScreens::appTitle() { return AppTitleLayer::create(); }
Ref<Node> GameScreens::mainMenu() { return MainMenuLayer::create(); }
Ref<Node> GameScreens::map(MapForm, ScreenId) { return Map::create(); }
Ref<Node> GameScreens::loadout() { return SelectionLayer::create(); }
Ref<Node> GameScreens::loading() { return LoadingLayer::create(); }
Ref<Node> GameScreens::goals(int) { return GoalLayer::create(); }
Ref<Node> GameScreens::game() { return GameLayer::create(); }
Ref<Node> GameScreens::uiLoading(LoadingForm form) { return UILoadingLayer::create(form); }
Ref<Node> GameScreens::costumes(int) { return CostumesLayer::create(); }
Ref<Node> GameScreens::powerUps(int) { return PowerUpLayer::create(); }
Ref<Node> GameScreens::decor(int) { return DecorLayer::create(); }
Ref<Node> GameScreens::box() { return Box::create(); }
Ref<Node> GameScreens::gameOver() { return GameOverLayer::create(); }
