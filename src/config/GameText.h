// The text of this id in the chosen language; the empty text when there is none.
#pragma once

#include <string>

std::string GameText(int id);
