// Cuts triangles whose texture points lie beyond the picture into pieces that each show a part of it: the
// drawing device doesn't repeat pictures, and those on shared pages couldn't be repeated anyway.
#pragma once

#include "engine/draw/DrawList.h"

bool RepeatsPicture(std::span<const DrawVertex> vertices);
void RepeatMesh(std::span<const DrawVertex> vertices, std::span<const std::uint16_t> indices,
                std::vector<DrawVertex>& repeated, std::vector<std::uint16_t>& repeatedIndices);
