// Random changes of features, some of which need others. After an update, no feature may count as up to date
// that was built on an older state of what it needs.
#include <map>
#include <tuple>

#include "RandomWalks.h"
#include "TestFeatures.h"
#include "ZORFeature.h"

namespace {

// Keeps one part through random steps and remembers, under each feature's name, the stamp and
// needs it had when last seen up to date. Check compares these records with the present state.
class UpdateWalk {
 public:
  explicit UpdateWalk(unsigned) {
    for (int i = 0; i < 4; ++i) Add();
  }

  std::string Step(Dice& dice) {
    // The later of the two drawn features becomes the user and the earlier one the needed, so
    // links run backwards only and no cycle can arise. At the start, draws 3 and 1 let f4 use f2.
    const int first = dice(m_names.size()), second = dice(m_names.size());
    const std::string name = m_names[static_cast<std::size_t>(std::max(first, second))],
                      other = m_names[static_cast<std::size_t>(std::min(first, second))];
    const Feature needed = m_part->Find(other.c_str()), user = m_part->Find(name.c_str());
    // Removed features keep their names in m_names, so a search may come back without an object.
    // Such a draw, or the same feature drawn twice, adds a feature instead.
    if (first == second || !needed.object || !user.object) return Add();
    switch (dice(10)) {
      case 0:
        user.Point("Input", needed);
        return name + " takes " + other;
      case 1:
        user.Point("Inputs", needed);
        return name + " takes " + other + " among others";
      case 2:
        user.Follow("Input", needed, dice(2) ? "Input" : "Result");
        return name + " follows " + other;
      case 3: {
        const Feature result = m_part->Make("", "TestOther");
        needed.Point("Result", result);
        user.Point("Inputs", result);
        return name + " takes a new result of " + other;
      }
      case 4:
        user.access->UnsetValue(user.Key(dice(2) ? "Input" : "Inputs"));
        return name + " lets go";
      case 5:
        user.Point("Note", needed);
        return name + " notes " + other;
      case 6:
        needed.Fail(dice(2) ? "no" : "");
        return other + " fails or not";
      case 7:
        ErrorOf(user);
        return name + " is updated alone";
      case 8:
        if (dice(3)) {
          Reopen();
          return "reopen";
        }
        m_part->body->Remove(needed.object, 0);
        return other + " goes";
      default:
        // The counter also numbers the names and only grows, so no size set here comes twice.
        // After the first four features, the first new size is 5.
        needed.access->SetDouble(needed.Key("Size"), ++m_count);
        return other + " gets another size";
    }
  }

  void Check() {
    const std::string error = m_part->UpdateError();
    if (error.empty() != m_part->part.IsUpToDate())
      throw std::runtime_error("The update ends with '" + error + "'.");
    for (const std::string& name : m_names) {
      const Feature feature = m_part->Find(name.c_str());
      if (!feature.object || !feature.IsUpToDate()) continue;
      const Build build{feature->GetUpdateStamp(), NeedsOf(feature)};
      // If a feature keeps stamp 5 while an input goes from stamp 3 to 4, the needs differ and the
      // walk stops. On the first look the former record has stamp 0 and no needs, so an up-to-date
      // feature must have another stamp.
      const Build before = std::exchange(m_builds[name], build);
      if (before.stamp == build.stamp && before.needs != build.needs)
        throw std::runtime_error(name + " missed a change.");
    }
  }

 private:
  // The update stamp of each input, by the input's identifier. Under 0 stands the feature's own size.
  using Needs = std::map<unsigned int, int>;
  struct Build {
    int stamp = 0;
    Needs needs;
  };

  std::string Add() {
    m_names.push_back("f" + std::to_string(++m_count));
    m_part->Add(m_names.back().c_str());
    return "new " + m_names.back();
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
    // The records in m_builds outlive the reopening. An input whose identifier or stamp comes back
    // different under an unchanged stamp of its user counts as a missed change.
    m_part = nullptr;
    EXPECT_EQ(ZORDocument::Open(path, opened, reason), S_OK) << reason.GetText();
    m_part = std::make_unique<Part>(opened);
  }

  std::unique_ptr<Part> m_part = std::make_unique<Part>();
  std::vector<std::string> m_names;  // each needs only earlier ones
  std::map<std::string, Build> m_builds;
  int m_count = 0;
};

}  // namespace

TEST(Update, MissesNoChange) { TakeWalks<UpdateWalk>(100, 40); }
