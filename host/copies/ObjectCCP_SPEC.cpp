#include "ObjectCCP_SPEC.h"

#include "InstanciateForCopy.h"
#include "RemoveFromDocument.h"
#include "ZORAttributeKey.h"
#include "ZORBaseUnknown_Associations.h"
#include "ZORFeature.h"
#include "ZORFeatureContainer.h"
#include "ZORFormat.h"
#include "ZORISpecAttrAccess.h"
#include "ZORMbiErrorServices.h"
#include "ZORMf3DGeometricalElementCCP.h"
#include "ZORMfBRep.h"
#include "ZORRestoreParameters.h"

namespace {

using Boundary = ZORListValZORBaseUnknown_var;

int AddWithComponents(ZORFeature& feature, Boundary& boundary) {
  if (boundary.Locate(&feature)) return 0;
  boundary.Append(&feature);
  int addedCount = 1;
  for (ZORFeature* component : feature.GetComponents()) addedCount += AddWithComponents(*component, boundary);
  return addedCount;
}

// Adds the feature and all that it holds. Results inside it decide themselves whether they come along.
int ExtractWithComponents(ZORFeature& feature, Boundary& boundary, const Boundary* selection,
                          const ZORFormat* format) {
  if (boundary.Locate(&feature)) return 0;
  boundary.Append(&feature);
  int addedCount = 1;
  for (ZORFeature* component : feature.GetComponents()) {
    const ZORICutAndPastable_var pastable(component);
    addedCount += dynamic_cast<ZORMf3DGeometricalElementCCP*>(pastable.Get())
                      ? pastable->BoundaryExtract(boundary, selection, format)
                      : ExtractWithComponents(*component, boundary, selection, format);
  }
  return addedCount;
}

// The value that an attribute of a copy gets first. References (ZORReference) are made later, once all copies
// exist. Where the source takes a number or text from another attribute, the copy gets this value itself, as
// it may get no link to that attribute.
ZORAttributeValue PlainCopy(const ZORFeature& source, ZORFeature::Slot slot) {
  return std::visit(
      [&](const auto& heldValue) -> ZORAttributeValue {
        using Held = std::decay_t<decltype(heldValue)>;
        if constexpr (std::is_same_v<Held, ZORReferenceBox>) {
          return source.GetLastingValue(slot);
        } else if constexpr (std::is_same_v<Held, ZORBox<ZORReferenceList>>) {
          return std::monostate();
        } else if constexpr (std::is_copy_constructible_v<Held>) {
          return heldValue;
        } else {
          return std::make_unique<typename Held::element_type>(*heldValue);
        }
      },
      source.GetOwnValue(slot));
}

// Makes a copy without references to other features. CopyReferences adds them later.
ZORFeature& MakePlainCopy(ZORFeatureContainer& container, const ZORFeature& source, const std::string& name) {
  ZORFeature& copy = container.Make(source.GetType(), name);
  for (ZORFeature::Slot slot = 0; slot < source.GetSlotCount(); ++slot) {
    const ZORAttributeDeclaration* const attribute = source.GetDeclaration(slot);
    if (!attribute) continue;
    const ZORFeature::Slot copySlot = source.IsAdded(slot) ? copy.AddAttribute(*attribute) : slot;
    copy.SetQuality(copySlot, source.GetQuality(slot));
    copy.SetValue(copySlot, PlainCopy(source, slot));
  }
  ZORMbiErrorServices::Unmark(&copy);  // the copy hasn't failed yet
  copy.EditProperties() = source.GetProperties();
  if (container.GetDocument()) ZORRestoreActivity(copy);
  return copy;
}

// Which links of a copy are made: to the BRep features that it holds, to all that it holds, or all.
enum class LinkKinds { HeldBReps, Held, All };

// Whether what the attribute refers to belongs to the feature: its results, or the elements of a neutral
// list.
bool ListsOwn(const ZORFeature& feature, ZORFeature::Slot slot) {
  const ZORAttrInOut quality = feature.GetQuality(slot);
  return quality == sp_OUT || (quality == sp_NEUTRAL && feature.GetDeclaration(slot)->kind == tk_list);
}

// Makes the references of a copy. They lead to copies where there are any, else to the same features as those
// of the source. But the copy gets no reference to features that belong to the source, nor one to another
// document if the attribute can't have it (CanReferTo).
void CopyReferences(const ZORFeature& source, ZORFeature& copy,
                    const ZORBaseUnknown_Associations& associations, LinkKinds kinds) {
  const ZORISpecAttrAccess_var access(&copy);
  for (ZORFeature::Slot slot = 0; slot < source.GetSlotCount(); ++slot) {
    const ZORAttributeDeclaration* const attribute = source.GetDeclaration(slot);
    if (!attribute || (kinds != LinkKinds::All && !attribute->HoldsFeatures())) continue;
    const ZORFeature::Slot copySlot = copy.FindSlot(attribute->name);
    // An attribute that was added to the source may be missing in the copy: some copies are made as new,
    // empty features of the type.
    if (copySlot == ZORFeature::NoSlot) continue;
    const ZORISpecAttrKey_var key = ZORISpecAttrKey_var::Adopt(new ZORAttributeKey(&copy, *attribute));
    source.ForEachReference(slot, [&](const ZORReference& reference) {
      ZORFeature& target = reference.Target();
      if (kinds == LinkKinds::HeldBReps && !ZORIMfBRep_var(&target)) return;
      ZORBaseUnknown* const copiedTarget = associations.IsAssociatedTo(&target);
      const bool isOwned = target.GetHolder() == &reference || ListsOwn(source, slot);
      const ZORISpecObject_var newTarget(copiedTarget || isOwned ? copiedTarget : &target);
      if (!newTarget || !copy.CanReferTo(*ZORFeature::Behind(newTarget), copySlot)) return;
      // A feature that already lies in another one stays there.
      if (attribute->HoldsFeatures() && ZORFeature::Behind(newTarget)->GetFather()) return;
      if (reference.IsAttributeLink()) {
        const ZORAttributeKey linked(&target, *target.GetDeclaration(reference.TargetSlot()));
        access->SetValuatingAttribute(key, newTarget, &linked);
      } else {
        access->SetSpecObject(key, newTarget);
      }
    });
  }
}

void LinkCopy(const ZORFeature& source, ZORFeature& copy, const ZORBaseUnknown_Associations& associations) {
  CopyReferences(source, copy, associations, LinkKinds::All);
  if (ZORIMfBRep_var(&copy)) ZORMfBRep::FollowCopies(copy, source, associations);
}

}  // namespace

// A feature that is copied as result leaves behind what it holds.
int ObjectCCP_SPEC::BoundaryExtract(Boundary& boundary, const Boundary* selection, const ZORFormat* format) {
  if (!Feature() || Feature()->IsNull()) return 0;
  const bool isResultFormat =
      format && (format->IsNamed(ZORFormat::AsResult) || format->IsNamed(ZORFormat::AsResultWithoutLink));
  if (!isResultFormat) return ExtractWithComponents(*Feature(), boundary, selection, format);
  if (boundary.Locate(Feature())) return 0;
  boundary.Append(Feature());
  return 1;
}

int ObjectCCP_SPEC::BoundaryRemove(Boundary& boundary, const Boundary*, const ZORFormat*) {
  return Feature() && !Feature()->IsNull() ? AddWithComponents(*Feature(), boundary) : 0;
}

// Makes the copy in the container that `associations` pairs with the container of the source. Without such a
// pair, the copy is made in the source's container.
int ObjectCCP_SPEC::Create(ZORBaseUnknown_Associations& associations, const ZORFormat*) {
  if (!Feature() || Feature()->IsNull()) return 0;
  ZORFeatureContainer* const own = Feature()->GetContainer();
  ZORFeatureContainer* const other = ZORFeatureContainer::Behind(associations.IsAssociatedTo(own));
  associations.AddAssociation(Feature(), &MakePlainCopy(other ? *other : *own, *Feature(), ""));
  return 1;
}

int ObjectCCP_SPEC::Update(ZORBaseUnknown_Associations& associations, const ZORFormat*, Boundary*) {
  const ZORFeature* const source = ZORFeature::Behind(associations.WasAssociatedTo(Feature()));
  if (!source || Feature()->IsNull()) return 0;
  // Copies in the clipboard have all their links already (see LinkCopies).
  if (Feature()->GetContainer()->GetDocument() && associations.StartLinks(Feature()))
    LinkCopy(*source, *Feature(), associations);
  return 1;
}

void ObjectCCP_SPEC::LinkWithInside(ZORBaseUnknown* copy, ZORBaseUnknown_Associations& associations) {
  const ZORFeature* const source = ZORFeature::Behind(associations.WasAssociatedTo(copy));
  ZORFeature* const feature = ZORFeature::Behind(copy);
  if (!source || !feature) return;
  if (associations.StartLinks(feature)) LinkCopy(*source, *feature, associations);
  if (!associations.StartLinks(feature, true)) return;
  for (ZORFeature* component : feature->GetComponents()) LinkWithInside(component, associations);
}

void ObjectCCP_SPEC::LinkCopies(const ZORBaseUnknown_Associations& associations, int firstPair,
                                bool completely) {
  for (int pair = firstPair; pair <= associations.Size(); ++pair) {
    const ZORFeature* const source = ZORFeature::Behind(associations.WasAssociatedTo(pair));
    ZORFeature* const copy = ZORFeature::Behind(associations.IsAssociatedTo(pair));
    if (!source || !copy) continue;
    if (completely) {
      LinkCopy(*source, *copy, associations);
    } else {
      const bool isInside = associations.IsAssociatedTo(source->GetFather());
      CopyReferences(*source, *copy, associations, isInside ? LinkKinds::HeldBReps : LinkKinds::Held);
    }
  }
}

const ZORListPtrZORFormat& ObjectCCP_SPEC::ListPasteFormats() {
  static const ZORListPtrZORFormat none;
  return none;
}

int ObjectCCP_SPEC::Remove(Boundary& boundary, const ZORFormat*) { return RemoveFromDocument(boundary); }

ZOR_REGISTER_BOA(ZORICutAndPastable, ObjectCCP_SPEC)

// Copies without asking the classes by which features react to copy and paste.
ZORISpecObject_var InstanciateForCopy(ZORISpecObject* feature, const ZORUnicodeString& name,
                                      ZORIContainer* container, const char*, void*) {
  ZORFeature* const source = ZORFeature::Behind(feature);
  ZORFeatureContainer* const target = ZORFeatureContainer::Behind(container);
  if (!source || !target) return {};

  ZORBaseUnknown_Associations associations;
  associations.AddAssociation(source->GetContainer(), target);
  ZORFeature& copy = MakePlainCopy(*target, *source, name.GetText());
  associations.AddAssociation(source, &copy);
  Boundary components;
  for (ZORFeature* component : source->GetComponents()) AddWithComponents(*component, components);
  for (const ZORBaseUnknown_var& component : components)
    associations.AddAssociation(component, &MakePlainCopy(*target, *ZORFeature::Behind(component), ""));
  // The first pair is that of the containers.
  ObjectCCP_SPEC::LinkCopies(associations, 2, true);
  return &copy;
}
