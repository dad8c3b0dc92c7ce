#include "screens/menu/map/DecoMap.h"

#include "engine/core/Files.h"
#include "engine/core/Text.h"
#include "profile/SavedText.h"

template <class Visit, SavedAs<DecoMap> Record>
void Members(Visit& visit, Record& page)
{
    visit("m_Name", page.m_Name);
    visit("m_MapIDs", page.m_MapIDs);
    visit("m_MapLocalPositionsX", page.m_MapLocalPositionsX);
    visit("m_MapLocalPositionsY", page.m_MapLocalPositionsY);
}

void DecoMap::AddDeco(int id, Vector3 pos)
{
    m_MapIDs.push_back(id);
    m_MapLocalPositionsX.push_back(ToText(pos.x));
    m_MapLocalPositionsY.push_back(ToText(pos.y));
    m_MapLocalPosition.push_back(pos);
}

// A text that is no number counts as 0.
void DecoMap::ReloadPosition()
{
    m_MapLocalPosition.clear();
    const std::size_t count = std::min(m_MapLocalPositionsX.size(), m_MapLocalPositionsY.size());
    for (std::size_t i = 0; i < count; ++i) {
        Vector3& place = m_MapLocalPosition.emplace_back();
        ParseFloat(m_MapLocalPositionsX[i], place.x);
        ParseFloat(m_MapLocalPositionsY[i], place.y);
    }
}

std::string DecoMap::ToJsonString() const
{
    SavedWriter writer;
    writer.Write(*this);
    return writer.Take();
}

bool DecoMap::SaveDataToJsonFile(const std::string& path, const std::string& jsonString)
{
    return Files::Write(path, jsonString);
}
