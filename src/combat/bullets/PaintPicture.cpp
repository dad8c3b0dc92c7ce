/*
 * Turns the text of a picture into rows of bullet columns and works out the angle of its left
 * column. Read loads the named file into a PaintPicture, and Rows parses that text anew on each
 * call, so callers should keep the result.
 */
#include "combat/bullets/PaintPicture.h"

#include "engine/core/Files.h"

std::vector<PaintPicture::Row> PaintPicture::Rows() const
{
    std::vector<Row> rows;
    constexpr std::string_view kLineEnds = "\r\n";
    // Runs of line ends are skipped whole, so blank lines add no row and front() below has a
    // character to read.
    for (std::size_t from = 0; (from = m_Text.find_first_not_of(kLineEnds, from)) != std::string::npos;) {
        const std::string line = m_Text.substr(from, m_Text.find_first_of(kLineEnds, from) - from);
        from += line.size();
        if (line.front() == '#')
            continue;
        Row& row = rows.emplace_back();
        row.width = static_cast<int>(line.size());
        for (int column = 0; column < row.width; ++column)
            if (line[column] == '*')
                row.bullets.push_back(column);
    }
    std::reverse(rows.begin(), rows.end());
    return rows;
}

float PaintPicture::FirstAngle(const std::vector<Row>& rows, float center, float between)
{
    if (rows.empty())
        return center;
    const int width = rows.front().width;
    // Five columns 2 degrees apart around 180 start at 180 - 2 * 2 = 176.
    const float half = static_cast<float>(width / 2);
    return center - between * (width % 2 == 0 ? half + 0.5f : half);
}

bool FieldTraits<PaintPicture>::Read(const DataNode& node, PaintPicture& value, FieldReader&)
{
    const auto text = Files::Read(Files::Asset("Data/Paint/" + node.AsText() + ".txt"));
    if (text)
        value = PaintPicture(*text);
    return text.has_value();
}
