#include "RemoveFromDocument.h"

#include <unordered_map>

#include "LifeCycleObject.h"
#include "ZORFeature.h"

namespace {

using Features = std::vector<ZORFeature*>;

// Puts features behind those of them that they refer to as inputs. What has its father among them goes with
// it, and so counts for nothing.
class RemovalOrder {
 public:
  explicit RemovalOrder(const Features& features) {
    for (ZORFeature* feature : features) m_states.emplace(feature, State::New);
    for (ZORFeature* feature : features) {
      if (!HasFatherAmongThem(*feature)) Enter(*feature);
    }
  }
  // Each outlives the others' removal.
  std::vector<ZORISpecObject_var> Get() const { return {m_ordered.begin(), m_ordered.end()}; }

 private:
  enum class State { New, Open, Done };

  bool HasFatherAmongThem(const ZORFeature& feature) const {
    for (ZORFeature* father = feature.GetFather(); father; father = father->GetFather()) {
      if (m_states.contains(father)) return true;
    }
    return false;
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
        ZORFeature& input = reference.Target();
        const auto known = m_states.find(&input);
        const bool held = input.GetHolder() == &reference;
        if (!held && known != m_states.end() && known->second == State::New && !HasFatherAmongThem(input))
          open.push_back(&input);
      });
    }
  }

  std::unordered_map<const ZORFeature*, State> m_states;
  Features m_ordered;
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
  for (const ZORISpecObject_var& feature : ordered) RemoveFromDocument(feature);
  return static_cast<int>(features.size());
}
