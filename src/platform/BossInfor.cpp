#include "platform/BossInfor.h"

#include "config/LanguageId.h"
#include "framework/GameBasics.h"

#include <nlohmann/json.hpp>

using nlohmann::json;

namespace {
constexpr const char* kMoment = "yyyy-MM-dd HH:mm:ss";
} // namespace

// A day alone begins at midnight.
std::optional<DateTime> BossInfor::ReadDate(const std::string& text)
{
    for (const char* form :
         {kMoment, "yyyy-MM-dd'T'HH:mm:ss", "yyyy-MM-dd HH:mm", "yyyy-MM-dd'T'HH:mm", "yyyy-MM-dd"})
        if (const auto date = DateTime::Parse(text, form))
            return date;
    return {};
}

std::shared_ptr<BossInfor> BossInfor::FromJsonString(const std::string& text)
{
    const json record = json::parse(text, nullptr, false);
    if (!record.is_object())
        return nullptr;
    const auto textOf = [&record](const char* key) {
        const auto found = record.find(key);
        return found != record.end() && found->is_string() ? found->get<std::string>() : std::string();
    };
    const auto isTrue = [&record](const char* key) { return record.value(key, json(false)) == json(true); };
    // Without dates it is no event: a web server in trouble may answer in the same form.
    if (!record.contains("mStartDate") && !record.contains("mEndDate"))
        return nullptr;
    // One that is missing was never: such an event isn't open.
    const auto dateOf = [&](const char* key) {
        return record.contains(key) ? ReadDate(textOf(key)) : std::optional(DateTime());
    };
    const auto start = dateOf("mStartDate"), end = dateOf("mEndDate");
    if (!start || !end)
        return nullptr;

    auto boss = std::make_shared<BossInfor>();
    if (const auto id = record.find("id"); id != record.end() && id->is_number_integer())
        boss->id = id->get<int>();
    boss->isRoomAvailable = isTrue("isRoomAvailable");
    boss->isDead = isTrue("isDead");
    boss->mEventName = textOf("mEventName");
    boss->mBossName = textOf("mBossName");
    boss->mBossLevel = textOf("mBossLevel");
    boss->mBossMaxHP = textOf("mBossMaxHP");
    boss->mHost = textOf("mHost");
    boss->mStartDate = *start;
    boss->mEndDate = *end;
    if (GameBasics::Instance && GameBasics::Instance->GetCurrentLanguage() == LANGUAGE_ID::CNS)
        for (const auto& [key, name] :
             {std::pair("mEventName_cn", &boss->mEventName), std::pair("mBossName_cn", &boss->mBossName)})
            if (const std::string chinese = textOf(key); !chinese.empty())
                *name = chinese;
    return boss;
}

std::string BossInfor::ToJsonString() const
{
    return json{{"id", id},
                {"isRoomAvailable", isRoomAvailable},
                {"mEventName", mEventName},
                {"mBossName", mBossName},
                {"mBossLevel", mBossLevel},
                {"mBossMaxHP", mBossMaxHP},
                {"mStartDate", mStartDate.Format(kMoment)},
                {"mEndDate", mEndDate.Format(kMoment)},
                {"isDead", isDead},
                {"mHost", mHost}}
        .dump(4, ' ', false, json::error_handler_t::replace);
}

bool BossInfor::IsOpen() const
{
    const DateTime now = Clock::Now();
    return isRoomAvailable && now >= mStartDate && now <= mEndDate;
}
