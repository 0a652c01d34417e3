/*
 * Hands each request on to the create function of a layer class and returns the result as a plain
 * Node, so that the header names no screen class.
 */
#include "GameScreens.h"

#include "Gameplay/GameLayer.h"
#include "Screens/AppTitleLayer.h"
#include "Screens/GameOver/GameOverLayer.h"
#include "Screens/LoadingLayer.h"
#include "Screens/Map/Map.h"
#include "Screens/Menu/MainMenuLayer.h"
#include "Screens/Missions/GoalLayer.h"
#include "Screens/UILoadingLayer.h"
#include "Shops/Box.h"
#include "Shops/SelectionLayer.h"
#include "Shops/ShopLayer.h"

Ref<Node> GameScreens::appTitle() { return AppTitleLayer::create(); }
Ref<Node> GameScreens::mainMenu() { return MainMenuLayer::create(); }
// The opener is dropped: the map is built from its form alone.
Ref<Node> GameScreens::map(MapForm form, ScreenId) { return Map::create(form); }
Ref<Node> GameScreens::loadout() { return SelectionLayer::create(); }
Ref<Node> GameScreens::loading() { return LoadingLayer::create(); }
Ref<Node> GameScreens::goals(int board) { return GoalLayer::create(board); }
Ref<Node> GameScreens::game() { return GameLayer::create(); }
Ref<Node> GameScreens::uiLoading(LoadingForm form) { return UILoadingLayer::create(form); }
// The three shops are one class, told apart by the ScreenId; decor goes by BoostersShop.
Ref<Node> GameScreens::costumes(int board) { return ShopLayer::create(ScreenId::CostumesShop, board); }
Ref<Node> GameScreens::powerUps(int board) { return ShopLayer::create(ScreenId::PowerUpShop, board); }
Ref<Node> GameScreens::decor(int board) { return ShopLayer::create(ScreenId::BoostersShop, board); }
// The box is told Gameplay here, whoever asks for it.
Ref<Node> GameScreens::box() { return Box::create(ScreenId::Gameplay); }
Ref<Node> GameScreens::gameOver() { return GameOverLayer::create(); }
