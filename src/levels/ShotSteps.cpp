#include "levels/ShotSteps.h"

#include "combat/PartSprite.h"
#include "engine/anim/SkeletonAnimation.h"
#include "engine/core/Random.h"
#include "engine/core/Text.h"
#include "engine/scene/Object.h"

#include <cmath>
#include <optional>

namespace {
std::string_view Trim(std::string_view text)
{
    const auto first = text.find_first_not_of(' ');
    return first == text.npos ? "" : text.substr(first, text.find_last_not_of(' ') - first + 1);
}

// Cuts the text up to the next separator off its front.
std::string_view NextPart(std::string_view& text, char separator)
{
    const auto end = text.find(separator);
    const std::string_view part = text.substr(0, end);
    text = end == text.npos ? "" : text.substr(end + 1);
    return Trim(part);
}

constexpr std::pair<std::string_view, ShotStep::Kind> kVerbs[] = {
    {"fire", ShotStep::Kind::Fire},   {"wait", ShotStep::Kind::Wait},
    {"pre", ShotStep::Kind::Prefire}, {"stop-pre", ShotStep::Kind::StopPrefire},
    {"anim", ShotStep::Kind::Anim},   {"gun-anim", ShotStep::Kind::GunAnim}};

bool ReadGuns(std::string_view text, std::vector<int>& guns)
{
    do {
        int gun = -1;
        if (!ParseInt(NextPart(text, '+'), gun) || gun < 0)
            return false;
        guns.push_back(gun);
    } while (!text.empty());
    return true;
}

bool ReadWait(std::string_view text, ShotStep& step)
{
    if (text == "delay") {
        step.isDelay = true;
        return true;
    }
    if (text.starts_with("gun ")) {
        text.remove_prefix(4);
        const std::string_view gun = NextPart(text, '/');
        const bool hasParts = !text.empty();
        return ParseInt(gun, step.reloadOf) && step.reloadOf >= 0 &&
               (!hasParts || (ParseFloat(Trim(text), step.reloadParts) && step.reloadParts > 0.f));
    }
    if (text.starts_with("shot "))
        return ReadGuns(text.substr(5), step.guns);
    if (text.starts_with('T')) {
        step.addsFireRate = text.ends_with("+F");
        text.remove_suffix(step.addsFireRate ? 2 : 0);
        return ParseInt(text.substr(1), step.timeAttack) && step.timeAttack > 0;
    }
    const auto dots = text.find("..");
    step.seconds.isWhole = false;
    if (!ParseFloat(text.substr(0, dots), step.seconds.low))
        return false;
    step.seconds.high = step.seconds.low;
    return dots == text.npos || ParseFloat(text.substr(dots + 2), step.seconds.high);
}

std::optional<ShotStep> ReadStep(std::string_view text)
{
    const std::string_view verb = NextPart(text, ' ');
    text = Trim(text);
    for (const auto& [name, kind] : kVerbs) {
        if (verb != name)
            continue;
        ShotStep step{.kind = kind};
        bool isGood = !text.empty();
        if (kind == ShotStep::Kind::Wait)
            isGood = isGood && ReadWait(text, step);
        else if (kind == ShotStep::Kind::Anim || kind == ShotStep::Kind::GunAnim)
            step.anim = text;
        else
            isGood = isGood && ReadGuns(text, step.guns);
        return isGood ? std::optional(step) : std::nullopt;
    }
    return std::nullopt;
}

// The pictures' own references aren't known yet when a template is read, but its objects are: first the ship's, then those of
// its guns.
bool HasAnimation(const Object& enemy, const ShotStep& step)
{
    std::vector<PartSprite*> pictures = enemy.GetAllInChildren<PartSprite>();
    if (step.kind == ShotStep::Kind::GunAnim && !pictures.empty())
        pictures.erase(pictures.begin());
    else
        pictures.resize(std::min<std::size_t>(pictures.size(), 1));
    return std::ranges::any_of(pictures, [&step](const PartSprite* picture) {
        const auto* skeleton = picture->GetObject().GetInChildren<SkeletonAnimation>();
        return skeleton && skeleton->HasAnimation(step.anim);
    });
}
} // namespace

float RandomNumber::Get() const
{
    if (isWhole)
        return static_cast<float>(Random::Range(static_cast<int>(low), static_cast<int>(high) + 1));
    return Random::Range(low, high);
}

std::string ShotSteps::Parse(std::string_view text)
{
    steps.clear();
    while (!Trim(text).empty()) {
        const std::string_view part = NextPart(text, ',');
        if (const auto step = ReadStep(part))
            steps.push_back(*step);
        else
            return "\"" + std::string(part) + "\" is no step";
    }
    return {};
}

bool FieldTraits<RandomNumber>::Read(const DataNode& node, RandomNumber& value, FieldReader&)
{
    const bool isRange = node.IsList() && node.Items().size() == 2;
    const DataNode &low = isRange ? node.Items()[0] : node, &high = isRange ? node.Items()[1] : node;
    int whole = 0;
    value.isWhole = ParseInt(low.AsText(), whole) && ParseInt(high.AsText(), whole);
    return ParseFloat(low.AsText(), value.low) && ParseFloat(high.AsText(), value.high);
}

bool FieldTraits<ShotSteps>::Read(const DataNode& node, ShotSteps& value, FieldReader& reader)
{
    if (!node.IsText())
        return false;
    const std::string problem = value.Parse(node.AsText());
    if (!problem.empty())
        FieldReader::Problem(node, problem);
    for (const ShotStep& step : value.steps)
        if (!step.anim.empty() && reader.later)
            reader.later->push_back([&node, step, enemy = reader.object] {
                if (!HasAnimation(*enemy, step))
                    FieldReader::Problem(node, "its picture has no animation \"" + step.anim + "\"");
            });
    return problem.empty();
}
