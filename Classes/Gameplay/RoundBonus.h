// What a survived round pays: points when its boss is gone, a heart and coins as the next one opens.
#pragma once

class Game;

void displayRoundBonus(Game& game);
void giveWinningBonuses(Game& game);
