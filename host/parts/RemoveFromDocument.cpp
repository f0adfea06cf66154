#include "RemoveFromDocument.h"

#include <ranges>
#include <unordered_map>

#include "LifeCycleObject.h"
#include "ZORFeature.h"
#include "ZORSpecLifeCycleObjectExt.h"

namespace {

using Features = std::vector<ZORFeature*>;
using Handle = ZORHandle<ZORFeature>;

// Orders features for their removal: each comes after those of them that are its inputs. One that lies in
// another of them isn't listed, as it goes with that.
class RemovalOrder {
 public:
  explicit RemovalOrder(const Features& features) {
    for (ZORFeature* feature : features) m_states.emplace(feature, State::New);
    for (ZORFeature* feature : features) {
      if (GoesWith(*feature) == feature) Enter(*feature);
    }
  }
  // Handles, so that each feature outlives the others' removal.
  std::vector<ZORISpecObject_var> Get() const { return {m_ordered.begin(), m_ordered.end()}; }

 private:
  enum class State { New, Open, Done };

  // The outermost of them that holds the feature, or is it; null when it stays.
  ZORFeature* GoesWith(ZORFeature& feature) const {
    ZORFeature* outermost = nullptr;
    for (ZORFeature* each = &feature; each; each = each->GetFather()) {
      if (m_states.contains(each)) outermost = each;
    }
    return outermost;
  }

  // Without recursion: contributions form chains of thousands.
  void Enter(ZORFeature& first) {
    Features open{&first};
    while (!open.empty()) {
      ZORFeature* const feature = open.back();
      State& state = m_states.at(feature);
      if (state == State::New) {
        state = State::Open;
        AddInputs(*feature, open);
        continue;
      }
      open.pop_back();
      if (std::exchange(state, State::Done) != State::Done) m_ordered.push_back(feature);
    }
  }

  void AddInputs(const ZORFeature& feature, Features& open) const {
    for (ZORFeature::Slot slot = 0; slot < feature.GetSlotCount(); ++slot) {
      if (feature.GetQuality(slot) != sp_IN) continue;
      feature.ForEachReference(slot, [&](const ZORReference& reference) {
        if (reference.Target().GetHolder() == &reference) return;
        ZORFeature* const input = GoesWith(reference.Target());
        if (input && m_states.at(input) == State::New) open.push_back(input);
      });
    }
  }

  std::unordered_map<const ZORFeature*, State> m_states;
  Features m_ordered;
};

// Tells those who listen before anything goes: they may copy or refuse that, or remove others. When it ends,
// what has stayed can be announced again.
class Announcement {
 public:
  ~Announcement() {  // what moved as it was told may have been told again, so the last goes first
    for (const auto& [feature, lastTold] : std::views::reverse(m_told)) feature->SetLastTold(lastTold);
  }
  void Tell(const Handle& feature) {
    if (!feature || feature->IsNull() || !ZORSpecLifeCycleObjectExt::MayGo(*feature)) return;
    m_told.emplace_back(feature, feature->AnnounceRemoval(*feature));
    const Features components = feature->GetComponents();
    for (const Handle& component : std::vector<Handle>(components.begin(), components.end())) Tell(component);
  }

 private:
  std::vector<std::pair<Handle, int>> m_told;
};

}  // namespace

void RemoveFromDocument(const ZORISpecObject_var& feature) {
  if (!feature || feature->IsNull()) return;
  ZORISpecObject_var father;
  feature->GetFather(father.Receive());
  if (father) {
    father->Remove(feature, 0);
  } else if (const LifeCycleObject_var lifeCycle(feature); lifeCycle) {
    lifeCycle->remove(0);
  }
}

int RemoveFromDocument(const ZORListValZORBaseUnknown_var& objects) {
  Features features;
  for (const ZORBaseUnknown_var& object : objects) {
    if (ZORFeature* const feature = ZORFeature::Behind(object)) features.push_back(feature);
  }
  const auto ordered = RemovalOrder(features).Get();
  Announcement announcement;
  for (const ZORISpecObject_var& feature : ordered) announcement.Tell(ZORFeature::Behind(feature));
  for (const ZORISpecObject_var& feature : ordered) RemoveFromDocument(feature);
  return static_cast<int>(features.size());
}
