// A picture that bullets draw: a small text file below assets/Data/Paint, one character for each place, "*" for a
// bullet. Lines that begin with "#" are comments. In templates it is the file's name without its ending.
//
//     # a heart
//     .*.*.
//     *****
//     .***.
//     ..*..
//
// The lowest row flies first, so the picture keeps its orientation on the way down. Each column is a direction.
#pragma once

#include "engine/data/Fields.h"

class PaintPicture
{
public:
    struct Row
    {
        int width = 0;
        std::vector<int> bullets; // columns from the left
    };

    PaintPicture() = default;
    explicit PaintPicture(std::string text) : m_Text(std::move(text)) {}

    bool IsEmpty() const { return m_Text.empty(); }
    std::vector<Row> Rows() const; // the lowest first
    // Where the left column flies, counter-clockwise from up, when the picture's middle flies at `center`. Pictures of
    // an even width are off by one column.
    static float FirstAngle(const std::vector<Row>& rows, float center, float between);

private:
    std::string m_Text;
};

template <>
struct FieldTraits<PaintPicture> : PlainFieldTraits<PaintPicture>
{
    static std::string Expects() { return "the name of a picture below assets/Data/Paint"; }
    static bool Read(const DataNode& node, PaintPicture& value, FieldReader& reader);
};
