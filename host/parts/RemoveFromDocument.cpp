#include "RemoveFromDocument.h"

#include <ranges>
#include <unordered_map>

#include "LifeCycleObject.h"
#include "ZORFeature.h"
#include "ZORSpecLifeCycleObjectExt.h"

namespace {

using Features = std::vector<ZORFeature*>;
using Handle = ZORHandle<ZORFeature>;

// Orders features for their removal, inputs first. A feature inside another one that is removed isn't listed,
// as it goes with that one.
class RemovalOrder {
 public:
  explicit RemovalOrder(const Features& features) {
    for (ZORFeature* feature : features) m_states.emplace(feature, State::New);
    for (ZORFeature* feature : features) {
      if (FindOutermostRemoved(*feature) == feature) EnterAfterInputs(*feature);
    }
  }
  // Returns handles, which stay valid when the removal of one feature deletes others.
  std::vector<ZORISpecObject_var> Get() const { return {m_ordered.begin(), m_ordered.end()}; }

 private:
  enum class State { New, Open, Done };

  // Looks for features to be removed among the given feature and its fathers, and returns the outermost. Null
  // when there is none.
  ZORFeature* FindOutermostRemoved(ZORFeature& feature) const {
    ZORFeature* outermost = nullptr;
    for (ZORFeature* each = &feature; each; each = each->GetFather()) {
      if (m_states.contains(each)) outermost = each;
    }
    return outermost;
  }

  // Enters the feature into the order, after its inputs. This works without recursion, as contributions form
  // chains of thousands.
  void EnterAfterInputs(ZORFeature& first) {
    Features pendingFeatures{&first};
    while (!pendingFeatures.empty()) {
      ZORFeature* const feature = pendingFeatures.back();
      State& state = m_states.at(feature);
      if (state == State::New) {
        state = State::Open;
        AddInputs(*feature, pendingFeatures);
        continue;
      }
      pendingFeatures.pop_back();
      // A feature may be pending twice, but is entered once.
      if (std::exchange(state, State::Done) != State::Done) m_ordered.push_back(feature);
    }
  }

  // Adds the inputs of the feature that are to be removed, too. When an input lies inside other features to
  // be removed, it adds the outermost of these instead. What the given feature holds itself is left out, as
  // it goes with that feature.
  void AddInputs(const ZORFeature& feature, Features& pendingFeatures) const {
    for (ZORFeature::Slot slot = 0; slot < feature.GetSlotCount(); ++slot) {
      if (feature.GetQuality(slot) != sp_IN) continue;
      feature.ForEachReference(slot, [&](const ZORReference& reference) {
        if (reference.Target().GetHolder() == &reference) return;
        ZORFeature* const input = FindOutermostRemoved(reference.Target());
        if (input && m_states.at(input) == State::New) pendingFeatures.push_back(input);
      });
    }
  }

  std::unordered_map<const ZORFeature*, State> m_states;
  Features m_ordered;
};

// Announces the removals before anything goes, since listeners may copy a feature, refuse its removal, or
// remove others. When this object is destroyed, features that have stayed can be announced again.
class Announcement {
 public:
  // Takes the announcements back, the last one first, since a feature that moved during the announcement may
  // have been announced twice.
  ~Announcement() {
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
  const auto orderedFeatures = RemovalOrder(features).Get();
  Announcement announcement;
  for (const ZORISpecObject_var& feature : orderedFeatures) announcement.Tell(ZORFeature::Behind(feature));
  for (const ZORISpecObject_var& feature : orderedFeatures) RemoveFromDocument(feature);
  return static_cast<int>(features.size());
}
