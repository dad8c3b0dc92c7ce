// Reads all content of the game as the game does, and tells every slip with its file and line. Needs no display. Takes the
// folder "assets" that lies beside or above it, or the one that it is told.
#include "Checks.h"

#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/draw/Screen.h"

#include <algorithm>
#include <cstdio>
#include <filesystem>
#include <map>
#include <set>

int main(int count, char** words)
{
    const std::string_view word = count > 1 ? words[1] : "";
    if (count > 2 || word.starts_with("-")) {
        std::puts(
            "check_content [FOLDER]\n"
            "\n"
            "Reads all content of the game as the game does, and tells every slip with its file and line.\n"
            "It ends with 1 when there is one.\n"
            "\n"
            "  FOLDER   in place of \"assets\", which lies beside or above the program");
        return word == "--help" || word == "-h" ? 0 : 2;
    }
    if (!word.empty())
        Files::SetAssetFolder(std::string(word));
    if (!std::filesystem::is_directory(Files::Asset("sprites"))) {
        std::fprintf(stderr, "There is no folder %s; give the one with the game's content\n",
                     Files::Asset("sprites").c_str());
        return 2;
    }
    int slips = 0;
    std::set<std::string, std::less<>> told; // several checks read the same files
    constexpr int kEnough = 3;
    std::map<std::string, int> places; // by what is wrong there
    std::string seen;
    {
        const Log::Capture capture([&](LogLevel level, std::string_view line) {
            if (level == LogLevel::Info || !told.emplace(line).second)
                return;
            slips += level == LogLevel::Error;
            if (++places[std::string(line.substr(std::min(line.find(": "), line.size())))] <= kEnough)
                std::fprintf(stderr, "%.*s\n", static_cast<int>(line.size()), line.data());
        });
        const auto screen = Screen::WithoutWindow();
        for (const Stage stage : {Stage::Files, Stage::Tables, Stage::Contents}) {
            if (slips > 0)
                break;
            for (const Check& check : AddCheck::All())
                if (check.stage == stage)
                    seen += (seen.empty() ? "" : ", ") + std::to_string(check.look()) + " " + check.what;
        }
    }
    for (const auto& [slip, count] : places)
        if (count > kEnough)
            std::fprintf(stderr, "%d more places%s\n", count - kEnough, slip.c_str());
    std::printf("%s: %d slips\n", seen.c_str(), slips);
    return slips == 0 ? 0 : 1;
}
