// Fills a list: one row for each item, in their order, in place of the rows that it had.
//
//     FillRows(*m_Rows, *m_Row, offers, [](Object& row, const Offer& offer) { row.Get<UIOffer>()->Setup(offer); });
//     m_List->ToStart();
#pragma once

#include "engine/scene/World.h"

template <class Items, class SetUp>
void FillRows(Object& rows, const Object& row, Items&& items, SetUp&& setUp)
{
    for (Object* old : rows.Children())
        old->Destroy();
    for (auto&& item : items)
        setUp(Instantiate(row, {.parent = &rows}), item);
}
