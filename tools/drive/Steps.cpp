#include "Steps.h"

#include "Drive.h"
#include "engine/core/Text.h"
#include "engine/scene/Scenes.h"
#include "profile/ProfileManager.h"

#include <algorithm>
#include <array>
#include <cstdio>
#include <sstream>

namespace {
bool IsArgument(std::string_view usageWord)
{
    return usageWord.front() >= 'A' && usageWord.front() <= 'Z';
}

std::vector<std::string> Split(const std::string& usage)
{
    std::istringstream stream(usage);
    std::vector<std::string> words;
    for (std::string word; stream >> word;)
        words.push_back(word);
    return words;
}

template <class T>
T Parsed(const std::string& word, bool (*parse)(std::string_view, T&), const char* expected)
{
    T value{};
    if (!parse(word, value))
        throw StepFailed{"expected " + std::string(expected) + ", not \"" + word + "\""};
    return value;
}

constexpr float kLongestStart = 10.f; // seconds

// The game starts for whoever wants to change the player.
void AwaitPlayer(Drive& drive)
{
    const auto isThere = [] { return ProfileManager::Instance != nullptr; };
    drive.Game();
    if (!isThere())
        drive.RunUntil(isThere, kLongestStart);
    if (!isThere())
        throw StepFailed{"there is no player in this scene"};
}
} // namespace

AddStep::AddStep(std::string usage, std::string help, std::function<void(Drive&, const Arguments&)> run)
{
    if (usage.starts_with("profile "))
        run = [run = std::move(run)](Drive& drive, const Arguments& given) {
            AwaitPlayer(drive);
            run(drive, given);
        };
    Steps::All().push_back({std::move(usage), std::move(help), std::move(run)});
}

AddCondition::AddCondition(const std::string& usage, const std::string& help, Test test)
{
    AddStep("expect " + usage, help, [test](Drive& drive, const Arguments& given) {
        if (const auto matter = test(drive, given))
            throw StepFailed{*matter};
    });
    AddStep("wait until " + usage + " within SECONDS", "", [test](Drive& drive, Arguments given) {
        const float seconds = ToNumber(given.back());
        given.pop_back();
        std::optional<std::string> matter;
        drive.RunUntil([&] { return !(matter = test(drive, given)); }, seconds);
        if (matter)
            throw StepFailed{"still not after " + ToText(seconds) + " s: " + *matter};
    });
}

void AwaitTitle(Drive& drive)
{
    AwaitPlayer(drive);
    const auto isThere = [] {
        return std::ranges::count(std::array{"Splash", "Managers", "InitScene"}, Scenes::Active()) == 0;
    };
    if (!isThere())
        drive.RunUntil(isThere, kLongestStart);
}

float ToNumber(const std::string& word)
{
    return Parsed(word, &ParseFloat, "a number");
}
int ToInt(const std::string& word)
{
    return Parsed(word, &ParseInt, "a whole number");
}

namespace Steps {

std::vector<Step>& All()
{
    static std::vector<Step> steps;
    return steps;
}

const Step* Find(const std::vector<std::string>& words, Arguments& arguments)
{
    const Step* best = nullptr;
    for (const Step& step : All()) {
        const std::vector<std::string> usage = Split(step.usage);
        if (usage.size() != words.size())
            continue;
        Arguments filledIn;
        bool fits = true;
        for (std::size_t i = 0; i < usage.size(); ++i) {
            if (IsArgument(usage[i]))
                filledIn.push_back(words[i]);
            else
                fits &= usage[i] == words[i];
        }
        // Of several, the one that leaves the least open.
        if (fits && (!best || filledIn.size() < arguments.size())) {
            best = &step;
            arguments = std::move(filledIn);
        }
    }
    return best;
}

void PrintHelp()
{
    for (const bool conditions : {false, true})
        for (const Step& step : All())
            if (!step.help.empty() && step.usage.starts_with("expect ") == conditions)
                std::printf("  %-30s %s\n", step.usage.c_str(), step.help.c_str());
}

} // namespace Steps
