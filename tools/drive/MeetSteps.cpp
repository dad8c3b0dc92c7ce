// Scripts that play beside each other wait for one another here, however quick each one's game runs. A mark is a file; whoever
// waited for it takes it away.
#include "Drive.h"

#include <chrono>
#include <filesystem>
#include <fstream>
#include <thread>

namespace {
std::filesystem::path MarkOf(const std::string& name)
{
    return std::filesystem::temp_directory_path() / ("drive-mark-" + name);
}

const AddStep s_Reach("reach NAME", "tells a script that plays beside this one that it has come so far",
                      [](Drive&, const Arguments& given) { std::ofstream(MarkOf(given[0])); });

const AddStep s_Await("await NAME", "until the other one has reached that; meanwhile this game stands still",
                      [](Drive&, const Arguments& given) {
                          constexpr auto kMost = std::chrono::minutes(2);
                          const auto end = std::chrono::steady_clock::now() + kMost;
                          while (!std::filesystem::remove(MarkOf(given[0]))) {
                              if (std::chrono::steady_clock::now() > end)
                                  throw StepFailed{"nobody has reached it in two minutes"};
                              std::this_thread::sleep_for(std::chrono::milliseconds(5));
                          }
                      });
} // namespace
