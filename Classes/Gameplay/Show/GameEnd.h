// The game is lost: its results go to the player's progress, then the scene leaves.
#pragma once

class Game;

void goToGameOver(Game& game, int revives);

// While the hero lies on the floor and another life is offered, the app may end. What he has won so far is
// kept until the offer is decided; if it never is, the next start pays it.
void keepResults(const Game& game);
void forgetResults();
void payKeptResults();
