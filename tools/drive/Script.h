// A script: one step a line. Words are parted by blanks; "several words" are one; # begins a comment.
#pragma once

#include "Steps.h"

struct ScriptLine
{
    int number;
    std::string text;
    const Step* step;
    Arguments arguments;
};

struct Script
{
    std::string name;
    std::vector<ScriptLine> lines;

    // False, and the reason on the error stream, when the file can't be read or a line is no step.
    bool Read(const std::string& path); // "-" is the standard input
    std::string Where(const ScriptLine& line) const { return name + ":" + std::to_string(line.number); }
};
