#pragma once
#include <string>
#include <vector>

// Starts the game, with a server at its side that ends when the game does, however that ends. The game
// takes this process's place, so that whoever started it sees the game alone.
class Launcher
{
public:
    // The program and its options. Of these, `--backend URL` names another server, and `--backend none`
    // none at all.
    [[noreturn]] static void Play(std::vector<std::string> game);
};
