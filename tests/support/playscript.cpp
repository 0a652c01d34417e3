// Plays a script through the play driver: `playscript FILE`, or `-` for standard input.
#include <cstdio>
#include <cstring>
#include <fstream>
#include <iostream>

#include "Script.h"

int main(int count, char** words) try {
    if (count != 2) {
        std::fputs("usage: playscript FILE (- for standard input)\n", stderr);
        return 1;
    }
    if (std::strcmp(words[1], "-") == 0) {
        playScript(std::cin, std::cout);
        return 0;
    }
    std::ifstream file(words[1]);
    if (!file) throw std::runtime_error(std::string(words[1]) + " can't be read");
    playScript(file, std::cout);
    return 0;
} catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
}
