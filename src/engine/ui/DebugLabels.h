// Lines of text over everything, for developers. They show for one frame; whoever wants them to stay says
// them again each frame.
#pragma once

#include <string_view>

void ShowDebugLabel(std::string_view line);
