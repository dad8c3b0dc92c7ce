// No ranking comes from the cloud, so nobody would see a list that lets the wrong players in, or an answer that comes late.
#include "../RunningGame.h"

#include "engine/scene/World.h"
#include "screens/online/RankingBoard.h"

TEST(GameRanking, ListsWhoHasAnAccountANameAndTheRightCountry)
{
    const auto player = [](const char* id, const char* name, const char* country) {
        return RankingEntry{.id = id, .name = name, .countryCode = country};
    };
    struct Case
    {
        RankingEntry player;
        bool inCountry, inAll;
    };
    for (const Case& one : {
             Case{player("aB3dE5gH7j", "Ada", "DE"), true, true},
             Case{player("aB3dE5gH7j", "Bo", "CN"), false, true},
             Case{player("aB3dE5gH7j", "Cy", ""), false, true},
             Case{player("-1", "Di", "DE"), false, false},
             Case{player("", "Ed", "DE"), false, false},
             Case{player("aB3dE5gH7j", "", "DE"), false, false},
             Case{player("aB3dE5gH7j", "Need to login Facebook", "DE"), false, false},
         }) {
        EXPECT_EQ(PopupGameRankingBoard::IsListed(one.player, "DE"), one.inCountry) << one.player.name;
        EXPECT_EQ(PopupGameRankingBoard::IsListed(one.player, ""), one.inAll) << one.player.name;
    }
}

namespace {
// Its answers come when the test says so.
struct SlowBoard : RankingBoard
{
    void Load(int, const Answer& answer) override { s_Answers.push_back(answer); }
    RankingEntry Own() const override { return {}; }
    static inline std::vector<Answer> s_Answers;
};
REGISTER_COMPONENT(SlowBoard);
} // namespace

TEST_F(RunningGame, ALateRankingFillsOnlyTheListThatAskedForIt)
{
    Templates::Add(DataNode::Parse(R"({ "Name": "SlowBoard", "Base": "RankingBoard",
        "SlowBoard": { "Id": "RANKING_BOARD", "Rows": "Content/Players/Rows", "Row": "@RankingRow" } })",
                                   "ranking.json"));
    GoHome();
    Object& popup = *Instantiate("SlowBoard", {.parent = Screens().GetMainCanvas()});
    const Object& rows = *popup.Find("Content/Players/Rows");
    auto& board = *popup.Get<SlowBoard>();
    auto& answers = SlowBoard::s_Answers;
    answers.clear();
    board.Setup();
    board.ShowList(1);
    ASSERT_EQ(answers.size(), 2u);
    answers[0](std::vector<RankingEntry>(3));
    RunFrames(1);
    EXPECT_EQ(rows.ChildCount(), 0) << "the other tab's";
    answers[1](std::vector<RankingEntry>(2));
    RunFrames(1);
    EXPECT_EQ(rows.ChildCount(), 2);
    GoHome(); // he has left
    answers[1](std::vector<RankingEntry>(2));
}
