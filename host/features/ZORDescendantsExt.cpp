// Host default of ZORIDescendants. Children lie in the attribute _FtrList, and positions are places in it.
// GetDirectChildren also lists what the attribute Components holds, and GetAllChildren all that lies inside
// the feature.
#include <algorithm>
#include <ranges>

#include "Answers.h"
#include "ZORExtension.h"
#include "ZORFeature.h"
#include "ZORFeatureExtension.h"
#include "ZORIDescendants.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecObject.h"
#include "ZORKeySetMechMod.h"
#include "ZORMbiAttribute.h"

namespace {

void AppendAnswering(ZORFeature& feature, const char* interfaceName, ZORListValZORISpecObject_var& children) {
  if (!interfaceName || Answers(&feature, interfaceName)) children.Append(ZORISpecObject_var(&feature));
}

// Appends all features inside the father, at any depth, that have this interface; null stands for any
// interface. What a feature holds comes before the feature.
void AppendAllInside(const ZORFeature& father, const char* interfaceName,
                     ZORListValZORISpecObject_var& children) {
  std::vector<ZORFeature*> pendingFeatures = father.GetComponents(), featuresInside;
  while (!pendingFeatures.empty()) {
    featuresInside.push_back(pendingFeatures.back());
    pendingFeatures.pop_back();
    std::ranges::copy(featuresInside.back()->GetComponents(), std::back_inserter(pendingFeatures));
  }
  for (ZORFeature* const each : std::views::reverse(featuresInside))
    AppendAnswering(*each, interfaceName, children);
}

}  // namespace

class ZORDescendantsExt : public ZORExtension<ZORDescendantsExt, ZORFeatureExtension, ZORIDescendants> {
 public:
  static constexpr ZORClassInfo Info{4, ZORBaseUnknown::MetaObject, {"MechanicalFeature"}};

  void Append(const ZORISpecObject_var& child) override { TakeIn(child); }
  void Prepend(const ZORISpecObject_var& child) override { AddChild(child, 1); }

  void AddChild(const ZORISpecObject_var& child, int position) override {
    if (position < 1) return;
    TakeIn(child);
    ChangePosition(child, position);
  }

  void RemoveChild(const ZORISpecObject_var& child) override {
    if (GetPosition(child)) child->ChangeFather(ZORMbiAttribute_FtrList, nullptr, "");
    // The child's own ChangeFather may have refused. The child has to go all the same.
    if (GetPosition(child)) ZORFeature::Behind(child)->LeaveFather();
  }

  void ChangePosition(const ZORISpecObject_var& child, int position) override {
    if (!GetPosition(child)) return;
    const ZORISpecAttrAccess_var access(Feature());
    access->MoveSpecObject(ZORKeySetMechMod::GetKeyMechanicalFeature_FtrList(access), child, position);
  }

  int GetPosition(const ZORISpecObject_var& child) override {
    const ZORFeature* const childFeature = ZORFeature::Behind(child);
    if (!childFeature || childFeature->GetFather() != Feature()) return 0;
    const ZORReferenceList* const list = FindList();
    if (!list) return 0;
    const auto found = std::ranges::find(*list, childFeature->GetHolder(), &ZORReferenceBox::get);
    return found == list->end() ? 0 : static_cast<int>(found - list->begin()) + 1;
  }

  ZORISpecObject_var GetChildAtPosition(int position) override {
    if (position < 1 || position > GetNumberOfChildren()) return nullptr;
    return ZORISpecObject_var(&(*FindList())[static_cast<std::size_t>(position - 1)]->Target());
  }

  int GetNumberOfChildren() override { return FindList() ? static_cast<int>(FindList()->size()) : 0; }

  void GetDirectChildren(const char* interfaceName, ZORListValZORISpecObject_var& children) override {
    for (const char* attribute : {ZORMbiAttribute_FtrList, ZORMbiAttribute_Components}) {
      const ZORReferenceList* const list = FindList(attribute);
      if (!list) continue;
      for (const ZORReferenceBox& child : *list) AppendAnswering(child->Target(), interfaceName, children);
    }
  }

  void GetAllChildren(const char* interfaceName, ZORListValZORISpecObject_var& children) override {
    if (Feature()) AppendAllInside(*Feature(), interfaceName, children);
  }

 private:
  const ZORReferenceList* FindList(const char* attribute = ZORMbiAttribute_FtrList) const {
    if (!Feature()) return nullptr;
    const ZORFeature::Slot slot = Feature()->FindSlot(ZORInternAttributeName(attribute));
    if (slot == ZORFeature::NoSlot) return nullptr;
    const auto* const list = std::get_if<ZORBox<ZORReferenceList>>(&Feature()->GetOwnValue(slot));
    return list ? list->get() : nullptr;
  }

  // Makes the feature a child of this one. The child's own ChangeFather does that, and may refuse.
  void TakeIn(const ZORISpecObject_var& child) {
    ZORFeature* const childFeature = ZORFeature::Behind(child);
    if (!childFeature || !Feature() || Feature()->IsNull()) return;
    const ZORReference* const holder = childFeature->GetHolder();
    const ZORUnicodeString oldAttribute =
        holder ? ZORUnicodeString(*holder->Owner().GetDeclaration(holder->OwnerSlot())->name) : "";
    child->ChangeFather(oldAttribute, ZORISpecObject_var(Feature()), ZORMbiAttribute_FtrList);
  }
};

ZOR_REGISTER_BOA(ZORIDescendants, ZORDescendantsExt)
