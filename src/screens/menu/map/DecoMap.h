// What decorates one page of the campaign's map: which pieces, and where. It is kept as a JSON text.
#pragma once

#include "engine/core/Vector.h"

#include <string>
#include <vector>

struct DecoMap
{
    // Places are kept as texts; after reading a record, call ReloadPosition.
    std::string m_Name;
    std::vector<int> m_MapIDs;
    std::vector<std::string> m_MapLocalPositionsX, m_MapLocalPositionsY;

    void SetName(std::string name) { m_Name = std::move(name); }
    void AddDeco(int id, Vector3 pos);
    void ReloadPosition();
    const std::vector<Vector3>& GetLocalPosition() const { return m_MapLocalPosition; }

    std::string ToJsonString() const;
    // False when it can't be written.
    bool SaveDataToLocal(const std::string& path) const { return SaveDataToJsonFile(path, ToJsonString()); }
    static bool SaveDataToJsonFile(const std::string& path, const std::string& jsonString);

private:
    std::vector<Vector3> m_MapLocalPosition;
};
