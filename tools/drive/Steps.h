// The steps that a script may take and the conditions that it may expect. Every subsystem adds its own in a
// file of this folder; the usage line is the grammar too, with what the script fills in written in capitals:
//
//     static const AddStep s_Gold("profile gold AMOUNT", "gives the player this much gold",
//                                 [](Drive&, const Arguments& given) { Profile().SetGold(ToInt(given[0]));
//                                 });
//
//     static const AddCondition s_HasGold("gold AMOUNT", "the player has this much gold",
//                                         [](Drive&, const Arguments& given) {
//                                             return Unless(Profile().Gold() == ToInt(given[0]), "it is
//                                             less");
//                                         });
//
// A condition serves as `expect gold 5000` and as `wait until gold 5000 within 3`.
#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

class Drive;
using Arguments = std::vector<std::string>;

// Thrown by a step that can't be done: the script has failed.
struct StepFailed
{
    std::string why;
};

struct Step
{
    std::string usage, help;
    std::function<void(Drive&, const Arguments&)> run;
};

struct AddStep
{
    AddStep(std::string usage, std::string help, std::function<void(Drive&, const Arguments&)> run);
};

struct AddCondition
{
    // What is the matter instead, or none when the condition holds.
    using Test = std::function<std::optional<std::string>(Drive&, const Arguments&)>;
    AddCondition(const std::string& usage, const std::string& help, Test test);
};

// For the end of a condition.
inline std::optional<std::string> Unless(bool holds, std::string matter)
{
    return holds ? std::nullopt : std::optional(std::move(matter));
}

// The numbers of a script; anything else fails it.
float ToNumber(const std::string& word);
int ToInt(const std::string& word);

// The game starts, if it hasn't, and comes to its title: for whoever wants its screens or a match.
void AwaitTitle(Drive& drive);

namespace Steps {

std::vector<Step>& All();
// The step that these words call for, and what they fill in; none when there is no such step.
const Step* Find(const std::vector<std::string>& words, Arguments& arguments);
void PrintHelp();

} // namespace Steps
