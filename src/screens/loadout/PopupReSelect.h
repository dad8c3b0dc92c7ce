// The chooser of ships: the player's squadron flies above, and below it lie all main ships, wing ships and power cores,
// with a light around those that he flies. A tap on one that he owns is his choice at once; there is no way back but
// another tap.
#pragma once

#include "config/GameTypes.h"
#include "framework/UICanvas.h"

#include <array>

class ShipPreviews;

class PopupReSelect : public UICanvas
{
public:
    void Setup(); // before or after it is shown: the next match counts as one with chosen ships

    // A tap on the card of this id.
    void OnSelectShip(int id) { Select(0, id); }
    void OnSelectSubShip(int id) { Select(1, id); }
    void OnSelectCorePower(int id) { Select(2, id); }

    void OnClose() override;
    void OnCreate() override { Init(false); }
    void OnEnable() override;
    void Describe(Fields& fields) override;

private:
    struct Row
    {
        PartType type;
        Ref<Object> content; // the cards, in the order of the ids
        Ref<Object> cursor;
    };
    void Select(int row, int id);
    void ShowRow(const Row& row);
    void PlaceCursor(const Row& row, int id);

    std::array<Row, 3> m_Rows{{{PartType::MAIN}, {PartType::SUB}, {PartType::COREPOWER}}};
    Ref<ShipPreviews> m_ShipPreviews;
};
