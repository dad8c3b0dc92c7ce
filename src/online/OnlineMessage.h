// Tells what went wrong with an online match, by the id of the text, and goes on once the player has read it.
#pragma once

#include <functional>

void ShowOnlineMessage(int text, std::function<void()> closed);
