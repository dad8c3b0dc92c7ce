// What the content checker looks at. Every subsystem adds its own checks in a file of this folder; a slip is whatever
// the game itself logs as an error while it reads the content.
#pragma once

#include "engine/data/DataNode.h"

#include <functional>
#include <string>
#include <vector>

// Slips of one stage end the check: those of the next would only be their consequences.
enum class Stage
{
    Files,   // can be read
    Tables,  // have their columns, and each row once
    Contents // fit together
};

struct Check
{
    Stage stage;
    std::string what;          // "templates"
    std::function<int()> look; // answers how many it has seen
};

struct AddCheck
{
    AddCheck(std::string what, std::function<int()> look, Stage stage = Stage::Contents)
    {
        All().push_back({stage, std::move(what), std::move(look)});
    }
    static std::vector<Check>& All()
    {
        static std::vector<Check> checks;
        return checks;
    }
};

// The names of all templates but those that others are based on: these may lack what each of the others adds.
std::vector<std::string> WholeTemplates();

// Hands over each source file of the game, by its name and text; none where the code isn't there.
void ReadCode(const std::function<void(const std::string& file, const std::string& text)>& read);

// The rows of a table, with their lines, and a cell of one; the empty text when it has none.
DataNode Rows(const std::string& table);
std::string Cell(const DataNode& row, std::string_view column);
