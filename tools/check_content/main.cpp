// Reads all content of the game as the game does, and tells every slip with its file and line. Needs no display.
#include "Checks.h"

#include "engine/core/Log.h"
#include "engine/draw/Screen.h"

#include <cstdio>

int main()
{
    int slips = 0;
    std::string seen;
    {
        const Log::Capture capture([&slips](LogLevel level, std::string_view line) {
            slips += level == LogLevel::Error;
            if (level != LogLevel::Info)
                std::fprintf(stderr, "%.*s\n", static_cast<int>(line.size()), line.data());
        });
        const auto screen = Screen::WithoutWindow();
        for (const Check& check : AddCheck::All())
            seen += (seen.empty() ? "" : ", ") + std::to_string(check.look()) + " " + check.what;
    }
    std::printf("%s: %d slips\n", seen.c_str(), slips);
    return slips == 0 ? 0 : 1;
}
