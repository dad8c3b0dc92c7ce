// What there is to see.
#include "Drive.h"
#include "Tree.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widgets.h"

#include <cstdio>

namespace {
std::string TextOf(Drive& drive, const std::string& widget)
{
    if (const Text* text = drive.Get(widget).GetInChildren<Text>())
        return text->m_Text;
    throw StepFailed{"\"" + widget + "\" has no text"};
}

const AddStep s_Picture("picture FILE.png", "writes what is to be seen now",
                        [](Drive& drive, const Arguments& given) {
                            if (!drive.Game().SavePicture(given[0]))
                                throw StepFailed{"the picture can't be written"};
                        });
const AddStep s_Film("film FOLDER EVERY", "from now on writes a picture every so many seconds; 0 ends it",
                     [](Drive& drive, const Arguments& given) { drive.Film(given[0], ToNumber(given[1])); });
const AddStep s_Tree("tree", "prints all objects, one below the other; (off) are the inactive ones",
                     [](Drive& drive, const Arguments&) {
                         drive.Game();
                         PrintTree();
                     });
const AddStep s_TreeOf("tree WIDGET", "",
                       [](Drive& drive, const Arguments& given) { PrintTree(drive.Get(given[0])); });
const AddStep s_Text("text WIDGET", "prints its text", [](Drive& drive, const Arguments& given) {
    std::puts(TextOf(drive, given[0]).c_str());
});

bool IsShown(Drive& drive, const std::string& widget)
{
    drive.Game();
    return Widgets::Find(widget).shown;
}

const AddCondition s_IsShown("shown WIDGET", "a player sees it", [](Drive& drive, const Arguments& given) {
    return Unless(IsShown(drive, given[0]), "it is not");
});
const AddCondition s_IsHidden("hidden WIDGET", "it is not there, inactive, transparent or off the screen",
                              [](Drive& drive, const Arguments& given) {
                                  return Unless(!IsShown(drive, given[0]), "it is shown");
                              });
const AddCondition s_HasText("text WIDGET TEXT", "its text is this",
                             [](Drive& drive, const Arguments& given) {
                                 const std::string text = TextOf(drive, given[0]);
                                 return Unless(text == given[1], "it is \"" + text + "\"");
                             });
} // namespace
