// Random changes of features that need each other. The rule is plain: after an update nothing is left that
// was built before what it needs, though the engine looks only at what is marked.
#include <algorithm>
#include <cstdlib>
#include <map>
#include <random>
#include <tuple>

#include "TestFeatures.h"
#include "ZORFeature.h"

namespace {

class UpdateWalk {
 public:
  explicit UpdateWalk(unsigned int seed) : m_random(seed) {
    for (int i = 0; i < 4; ++i) Add();
  }

  void Step() {
    const int first = Below(m_names.size()), second = Below(m_names.size());
    const Feature needed = Find(std::min(first, second)), user = Find(std::max(first, second));
    if (first == second || !needed.object || !user.object) return Add();
    switch (Below(10)) {
      case 0:
        user.Point("Input", needed);
        break;
      case 1:
        user.Point("Inputs", needed);
        break;
      case 2:
        user.Follow("Input", needed, Below(2) ? "Input" : "Result");
        break;
      case 3: {
        const Feature result = m_part->Make("", "TestOther");
        needed.Point("Result", result);
        user.Point("Inputs", result);
        break;
      }
      case 4:
        user.access->UnsetValue(user.Key(Below(2) ? "Input" : "Inputs"));
        break;
      case 5:
        user.Point("Note", needed);
        break;
      case 6:
        needed.Fail(Below(2) ? "no" : "");
        break;
      case 7:
        ErrorOf(user);
        break;
      case 8:
        Below(3) ? Reopen() : m_part->body->Remove(needed.object, 0);
        break;
      default:
        needed.access->SetDouble(needed.Key("Size"), ++m_count);
    }
  }

  // Empty when the rule holds.
  std::string Update() {
    const std::string error = m_part->UpdateError();
    if (error.empty() != m_part->part.IsUpToDate()) return "The update ends with '" + error + "'.";
    for (const std::string& name : m_names) {
      const Feature feature = m_part->Find(name.c_str());
      if (!feature.object || !feature.IsUpToDate()) continue;
      const Build build{feature->GetUpdateStamp(), NeedsOf(feature)};
      const Build before = std::exchange(m_builds[name], build);
      if (before.stamp == build.stamp && before.needs != build.needs) return name + " missed a change.";
    }
    return "";
  }

 private:
  using Needs = std::map<unsigned int, int>;  // update stamps; the feature's own size stands first
  struct Build {
    int stamp = 0;
    Needs needs;
  };

  int Below(std::size_t count) { return static_cast<int>(m_random() % count); }
  Feature Find(int place) const { return m_part->Find(m_names[static_cast<std::size_t>(place)].c_str()); }
  void Add() {
    m_names.push_back("f" + std::to_string(++m_count));
    m_part->Add(m_names.back().c_str());
  }
  static Needs NeedsOf(const Feature& feature) {
    Needs needs{{0, static_cast<int>(feature.access->GetDouble(feature.Key("Size")))}};
    for (const ZORFeature* input : ZORFeature::Behind(feature.object)->GetInputs())
      needs[input->GetIdentifier()] = input->GetUpdateStamp();
    return needs;
  }
  void Reopen() {
    const std::string path = TestFolder() / "walk.doc";
    ZORUnicodeString reason;
    ZORDocument* opened = nullptr;
    EXPECT_EQ(m_part->document->SaveAs(path, reason), S_OK) << reason.GetText();
    m_part = nullptr;
    EXPECT_EQ(ZORDocument::Open(path, opened, reason), S_OK) << reason.GetText();
    m_part = std::make_unique<Part>(opened);
  }

  std::mt19937 m_random;
  std::unique_ptr<Part> m_part = std::make_unique<Part>();
  std::vector<std::string> m_names;  // each needs only earlier ones
  std::map<std::string, Build> m_builds;
  int m_count = 0;
};

}  // namespace

// WALKS=5000 in the environment looks for more.
TEST(Update, MissesNoChange) {
  const char* const walks = std::getenv("WALKS");
  const unsigned int count = walks ? static_cast<unsigned int>(std::atoi(walks)) : 100;
  for (unsigned int seed = 1; seed <= count; ++seed) {
    UpdateWalk walk(seed);
    for (int step = 1; step <= 40; ++step) {
      walk.Step();
      if (step % 3) continue;  // some changes wait for the next one
      ASSERT_EQ(walk.Update(), "") << "walk " << seed << ", step " << step;
    }
  }
}
