// The scene as text.
#pragma once

class Object;

void PrintTree();
void PrintTree(const Object& top);
