// The game is lost: its results go to the player's progress, then the scene leaves.
#pragma once

class Game;

void goToGameOver(Game& game, int revives);
