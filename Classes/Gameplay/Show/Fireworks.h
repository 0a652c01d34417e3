// The four fireworks over the stage: quiet ones greet the hero, loud ones a round that he won.
#pragma once

class Game;

enum class Occasion { Entry, Victory };

// 0 to 3.
void playFirework(Game& game, int firework, Occasion occasion);
