// Popups with rankings: a list of players, the best on top, and below it the player's own row. Some have two lists, which tabs
// switch. What they list comes from the rankings in the cloud; see FirebaseDB.
#pragma once

#include "framework/UICanvas.h"
#include "online/RankingRow.h"

class DuelStanding;
class Picture;
class Text;
class Toggle;

class RankingBoard : public UICanvas
{
public:
    virtual void Setup();    // before it is shown
    void ShowList(int list); // 0, 1: a tab

    void OnCreate() override { Init(false); }
    void Describe(Fields& fields) override;

protected:
    void Open(Toggle& tab, int list);
    // The answer may come late. It is dropped when the board is gone by then, or shows the other list.
    using Answer = std::function<void(std::vector<RankingEntry>)>;
    virtual void Load(int list, const Answer& answer) = 0;
    virtual void Show(int list, std::vector<RankingEntry> players); // those who came
    virtual RankingEntry Own() const = 0;
    void Fill(std::vector<RankingEntry> entries);      // in any order
    int Place() const { return m_Place; }              // the player's own; 0: not in the list
    std::int64_t Highest() const { return m_Highest; } // value in the list; 0: it is empty

private:
    Ref<Object> m_Rows, m_Row, m_Empty;
    Ref<RankingRow> m_OwnRow;
    Ref<Toggle> m_First; // its tab
    int m_List = 0, m_Place = 0;
    std::int64_t m_Highest = 0;
};

// By the points of online duels: the player's league, and all.
class PopupRankingBoard : public RankingBoard
{
public:
    void Describe(Fields& fields) override;

protected:
    void Load(int list, const Answer& answer) override;
    void Show(int list, std::vector<RankingEntry> players) override;
    RankingEntry Own() const override;

private:
    std::string Comparison() const; // with the others

    Ref<DuelStanding> m_Standing;
    Ref<Text> PvPTopRankText;
};

// By the stars of the campaign, then by the best endless flight: the player's country, and all.
class PopupGameRankingBoard : public RankingBoard
{
public:
    // Whoever has an account and a name, and lives in this country.
    static bool IsListed(const RankingEntry& player, const std::string& country);

    void Setup() override; // it begins with all
    void Describe(Fields& fields) override;

protected:
    void Load(int list, const Answer& answer) override;
    void Show(int list, std::vector<RankingEntry> players) override;
    RankingEntry Own() const override;

private:
    Ref<Picture> NationTitleImage;
    Ref<Text> NationTitleText;
    Ref<Toggle> m_Second; // its tab
};

// By the damage to the boss of the event.
class PopupBossRank : public RankingBoard
{
protected:
    void Load(int list, const Answer& answer) override;
    RankingEntry Own() const override;
};
