#include "Script.h"

#include <cstdio>
#include <fstream>
#include <iostream>

namespace {
std::vector<std::string> Words(const std::string& line)
{
    std::vector<std::string> words;
    for (std::size_t at = line.find_first_not_of(" \t\r"); at < line.size() && line[at] != '#';
         at = line.find_first_not_of(" \t\r", at)) {
        const bool quoted = line[at] == '"';
        const std::size_t end =
            std::min(line.size(), quoted ? line.find('"', at + 1) : line.find_first_of(" \t\r", at));
        words.push_back(line.substr(at + quoted, end - at - quoted));
        at = end + quoted;
    }
    return words;
}
} // namespace

bool Script::Read(const std::string& path)
{
    name = path == "-" ? "standard input" : path;
    std::ifstream file;
    if (path != "-") {
        file.open(path);
        if (!file) {
            std::fprintf(stderr, "can't read the script %s\n", path.c_str());
            return false;
        }
    }
    std::istream& input = path == "-" ? std::cin : file;
    bool sound = true;
    int number = 0;
    for (std::string text; std::getline(input, text);) {
        ++number;
        const std::vector<std::string> words = Words(text);
        if (words.empty())
            continue;
        ScriptLine line{number, text, nullptr, {}};
        line.step = Steps::Find(words, line.arguments);
        if (!line.step) {
            std::fprintf(stderr, "%s: no such step: %s (drive --help lists them; quote what has blanks)\n",
                         Where(line).c_str(), text.c_str());
            sound = false;
        }
        lines.push_back(std::move(line));
    }
    return sound;
}
