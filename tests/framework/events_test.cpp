// The notice board and the observers.
#include "framework/EventManager.h"
#include "framework/Observer.h"

#include <gtest/gtest.h>

#include <memory>

enum class MissionTargetID
{
    Any
};

namespace {
struct Panel : Trackable
{
    void Refresh() { ++count; }
    int count = 0;
};

struct Quest : Observer
{
    void OnNotify(MissionTargetID, const std::string& info) override
    {
        heard += info;
        if (const auto call = std::exchange(answer, nullptr))
            call();
    }
    std::string heard;
    std::function<void()> answer;
};
} // namespace

TEST(EventManagerTest, ListenersLiveAsLongAsTheirOwners)
{
    auto panel = std::make_unique<Panel>();
    Panel other;
    std::string order;
    EventManager::TriggerEvent("UpdateGold");
    EventManager::StopListening("UpdateGold", panel.get());
    EventManager::StartListening("UpdateGold", panel.get(), &Panel::Refresh);
    EventManager::StartListening("UpdateGold", panel.get(), &Panel::Refresh);
    EventManager::StartListening("UpdateGold", &other, [&] { order += "2"; });
    EventManager::StartListening("UpdateGold", [&] { order += "3"; });
    EventManager::TriggerEvent("UpdateGold");
    EventManager::TriggerEvent("PingGold");
    EXPECT_EQ(panel->count, 2) << "added twice, called twice";
    EXPECT_EQ(order, "23");

    EventManager::StopListening("UpdateGold", panel.get());
    EventManager::TriggerEvent("UpdateGold");
    EXPECT_EQ(panel->count, 2);

    EventManager::StartListening("UpdateGold", panel.get(), [&] { order += "!"; });
    panel.reset();
    order.clear();
    EventManager::TriggerEvent("UpdateGold");
    EXPECT_EQ(order, "23");
    EventManager::Clear();
    EventManager::TriggerEvent("UpdateGold");
    EXPECT_EQ(order, "23");
}

TEST(SubjectTest, TellsThoseWhoWereThereWhenItBegan)
{
    Subject subject;
    Quest first, late;
    auto shortLived = std::make_unique<Quest>();
    subject.AddObserver(&first);
    subject.AddObserver(&first);
    subject.AddObserver(shortLived.get());
    first.answer = [&] {
        subject.AddObserver(&late);
        shortLived.reset();
    };
    subject.Notify(MissionTargetID::Any, "a");
    EXPECT_EQ(first.heard, "aa");
    EXPECT_EQ(late.heard, "");
    subject.RemoveObserver(&first);
    subject.Notify(MissionTargetID::Any, "b");
    EXPECT_EQ(first.heard, "aab");
    EXPECT_EQ(late.heard, "b");
}
