// Host default of ZORIDescendants: the children in the attribute _FtrList.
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

// What a feature holds comes before it.
void AppendAllInside(const ZORFeature& father, const char* interfaceName,
                     ZORListValZORISpecObject_var& children) {
  std::vector<ZORFeature*> open = father.GetComponents(), inside;
  while (!open.empty()) {
    inside.push_back(open.back());
    open.pop_back();
    std::ranges::copy(inside.back()->GetComponents(), std::back_inserter(open));
  }
  for (ZORFeature* const each : std::views::reverse(inside)) AppendAnswering(*each, interfaceName, children);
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
    if (GetPosition(child)) ZORFeature::Behind(child)->LeaveFather();
  }

  void ChangePosition(const ZORISpecObject_var& child, int position) override {
    if (!GetPosition(child)) return;
    const ZORISpecAttrAccess_var access(Feature());
    access->MoveSpecObject(ZORKeySetMechMod::GetKeyMechanicalFeature_FtrList(access), child, position);
  }

  int GetPosition(const ZORISpecObject_var& child) override {
    const ZORFeature* const wanted = ZORFeature::Behind(child);
    if (!wanted || wanted->GetFather() != Feature()) return 0;
    const ZORReferenceList* const list = List();
    if (!list) return 0;
    const auto found = std::ranges::find(*list, wanted->GetHolder(), &ZORReferenceBox::get);
    return found == list->end() ? 0 : static_cast<int>(found - list->begin()) + 1;
  }

  ZORISpecObject_var GetChildAtPosition(int position) override {
    if (position < 1 || position > GetNumberOfChildren()) return nullptr;
    return ZORISpecObject_var(&(*List())[static_cast<std::size_t>(position - 1)]->Target());
  }

  int GetNumberOfChildren() override { return List() ? static_cast<int>(List()->size()) : 0; }

  void GetDirectChildren(const char* interfaceName, ZORListValZORISpecObject_var& children) override {
    for (const char* attribute : {ZORMbiAttribute_FtrList, ZORMbiAttribute_Components}) {
      const ZORReferenceList* const list = List(attribute);
      if (!list) continue;
      for (const ZORReferenceBox& child : *list) AppendAnswering(child->Target(), interfaceName, children);
    }
  }

  void GetAllChildren(const char* interfaceName, ZORListValZORISpecObject_var& children) override {
    if (Feature()) AppendAllInside(*Feature(), interfaceName, children);
  }

 private:
  const ZORReferenceList* List(const char* attribute = ZORMbiAttribute_FtrList) const {
    if (!Feature()) return nullptr;
    const ZORFeature::Slot slot = Feature()->FindSlot(ZORInternAttributeName(attribute));
    if (slot == ZORFeature::NoSlot) return nullptr;
    const auto* const list = std::get_if<ZORBox<ZORReferenceList>>(&Feature()->GetOwnValue(slot));
    return list ? list->get() : nullptr;
  }

  // The child has the last word on its father; one that refuses stays where it was.
  void TakeIn(const ZORISpecObject_var& child) {
    ZORFeature* const moved = ZORFeature::Behind(child);
    if (!moved || !Feature() || Feature()->IsNull()) return;
    const ZORReference* const holder = moved->GetHolder();
    const ZORUnicodeString from =
        holder ? ZORUnicodeString(*holder->Owner().GetDeclaration(holder->OwnerSlot())->name) : "";
    child->ChangeFather(from, ZORISpecObject_var(Feature()), ZORMbiAttribute_FtrList);
  }
};

ZOR_REGISTER_BOA(ZORIDescendants, ZORDescendantsExt)
