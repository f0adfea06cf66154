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
  int added = 1;
  for (ZORFeature* component : feature.GetComponents()) added += AddWithComponents(*component, boundary);
  return added;
}

// Adds the feature and all that it holds, except results that don't want to come along.
int ExtractWithComponents(ZORFeature& feature, Boundary& boundary, const Boundary* selection,
                          const ZORFormat* format) {
  if (boundary.Locate(&feature)) return 0;
  boundary.Append(&feature);
  int added = 1;
  for (ZORFeature* component : feature.GetComponents()) {
    const ZORICutAndPastable_var own(component);
    added += dynamic_cast<ZORMf3DGeometricalElementCCP*>(own.Get())
                 ? own->BoundaryExtract(boundary, selection, format)
                 : ExtractWithComponents(*component, boundary, selection, format);
  }
  return added;
}

// The value that a copy gets first: references are made once all copies exist. An attribute that follows
// another one keeps the value, in case that one isn't copied along.
ZORAttributeValue PlainCopy(const ZORFeature& source, ZORFeature::Slot slot) {
  return std::visit(
      [&](const auto& held) -> ZORAttributeValue {
        using Held = std::decay_t<decltype(held)>;
        if constexpr (std::is_same_v<Held, ZORReferenceBox>) {
          return source.GetLastingValue(slot);
        } else if constexpr (std::is_same_v<Held, ZORBox<ZORReferenceList>>) {
          return std::monostate();
        } else if constexpr (std::is_copy_constructible_v<Held>) {
          return held;
        } else {
          return std::make_unique<typename Held::element_type>(*held);
        }
      },
      source.GetOwnValue(slot));
}

ZORFeature& CopyInto(ZORFeatureContainer& container, const ZORFeature& source, const std::string& name) {
  ZORFeature& copy = container.Make(source.GetType(), name);
  for (ZORFeature::Slot slot = 0; slot < source.GetSlotCount(); ++slot) {
    const ZORAttributeDeclaration* const attribute = source.GetDeclaration(slot);
    if (!attribute) continue;
    const ZORFeature::Slot place = source.IsAdded(slot) ? copy.AddAttribute(*attribute) : slot;
    copy.SetQuality(place, source.GetQuality(slot));
    copy.SetValue(place, PlainCopy(source, slot));
  }
  ZORMbiErrorServices::Unmark(&copy);  // it hasn't failed yet
  copy.EditProperties() = source.GetProperties();
  if (container.GetDocument()) ZORRestoreActivity(copy);
  return copy;
}

enum class Links { HeldMarks, Held, All };

// Whether the attribute lists what belongs to the feature: its results, or a list that it doesn't depend on.
bool ListsOwn(const ZORFeature& feature, ZORFeature::Slot slot) {
  const ZORAttrInOut quality = feature.GetQuality(slot);
  return quality == sp_OUT || (quality == sp_NEUTRAL && feature.GetDeclaration(slot)->kind == tk_list);
}

// The copy refers to copies where there are any. What the source holds or lists as its own is not shared:
// only its copy is. What stays behind in another document is left out.
void CopyReferences(const ZORFeature& source, ZORFeature& copy,
                    const ZORBaseUnknown_Associations& associations, Links links) {
  const ZORISpecAttrAccess_var access(&copy);
  for (ZORFeature::Slot slot = 0; slot < source.GetSlotCount(); ++slot) {
    const ZORAttributeDeclaration* const attribute = source.GetDeclaration(slot);
    if (!attribute || (links != Links::All && !attribute->HoldsFeatures())) continue;
    const ZORFeature::Slot place = copy.FindSlot(attribute->name);
    if (place == ZORFeature::NoSlot) continue;  // added to the source, whose copy is an empty one of its type
    const ZORISpecAttrKey_var key = ZORISpecAttrKey_var::Adopt(new ZORAttributeKey(&copy, *attribute));
    source.ForEachReference(slot, [&](const ZORReference& reference) {
      ZORFeature& target = reference.Target();
      if (links == Links::HeldMarks && !ZORIMfBRep_var(&target)) return;
      ZORBaseUnknown* const copied = associations.IsAssociatedTo(&target);
      const bool owned = target.GetHolder() == &reference || ListsOwn(source, slot);
      const ZORISpecObject_var referred(copied || owned ? copied : &target);
      if (!referred || !copy.CanReferTo(*ZORFeature::Behind(referred), place)) return;
      if (attribute->HoldsFeatures() && ZORFeature::Behind(referred)->GetFather()) return;
      if (reference.IsAttributeLink()) {
        const ZORAttributeKey linked(&target, *target.GetDeclaration(reference.TargetSlot()));
        access->SetValuatingAttribute(key, referred, &linked);
      } else {
        access->SetSpecObject(key, referred);
      }
    });
  }
}

void Link(const ZORFeature& source, ZORFeature& copy, const ZORBaseUnknown_Associations& associations) {
  CopyReferences(source, copy, associations, Links::All);
  if (ZORIMfBRep_var(&copy)) ZORMfBRep::FollowCopies(copy, source, associations);
}

}  // namespace

// As result, a feature is copied without what it holds.
int ObjectCCP_SPEC::BoundaryExtract(Boundary& boundary, const Boundary* selection, const ZORFormat* format) {
  if (!Feature() || Feature()->IsNull()) return 0;
  const bool asResult =
      format && (format->IsNamed(ZORFormat::AsResult) || format->IsNamed(ZORFormat::AsResultWithoutLink));
  if (!asResult) return ExtractWithComponents(*Feature(), boundary, selection, format);
  if (boundary.Locate(Feature())) return 0;
  boundary.Append(Feature());
  return 1;
}

int ObjectCCP_SPEC::BoundaryRemove(Boundary& boundary, const Boundary*, const ZORFormat*) {
  return Feature() && !Feature()->IsNull() ? AddWithComponents(*Feature(), boundary) : 0;
}

// The copy goes into the container that is paired with the source's own, else into that one itself.
int ObjectCCP_SPEC::Create(ZORBaseUnknown_Associations& associations, const ZORFormat*) {
  if (!Feature() || Feature()->IsNull()) return 0;
  ZORFeatureContainer* const own = Feature()->GetContainer();
  ZORFeatureContainer* const other = ZORFeatureContainer::Behind(associations.IsAssociatedTo(own));
  associations.AddAssociation(Feature(), &CopyInto(other ? *other : *own, *Feature(), ""));
  return 1;
}

int ObjectCCP_SPEC::Update(ZORBaseUnknown_Associations& associations, const ZORFormat*, Boundary*) {
  const ZORFeature* const source = ZORFeature::Behind(associations.WasAssociatedTo(Feature()));
  if (!source || Feature()->IsNull()) return 0;
  if (Feature()->GetContainer()->GetDocument() && associations.StartLinks(Feature()))
    Link(*source, *Feature(), associations);
  return 1;
}

void ObjectCCP_SPEC::LinkWithInside(ZORBaseUnknown* copy, ZORBaseUnknown_Associations& associations) {
  const ZORFeature* const source = ZORFeature::Behind(associations.WasAssociatedTo(copy));
  ZORFeature* const feature = ZORFeature::Behind(copy);
  if (!source || !feature) return;
  if (associations.StartLinks(feature)) Link(*source, *feature, associations);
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
      Link(*source, *copy, associations);
    } else {
      const bool isInside = associations.IsAssociatedTo(source->GetFather());
      CopyReferences(*source, *copy, associations, isInside ? Links::HeldMarks : Links::Held);
    }
  }
}

const ZORListPtrZORFormat& ObjectCCP_SPEC::ListPasteFormats() {
  static const ZORListPtrZORFormat none;
  return none;
}

int ObjectCCP_SPEC::Remove(Boundary& boundary, const ZORFormat*) { return RemoveFromDocument(boundary); }

ZOR_REGISTER_BOA(ZORICutAndPastable, ObjectCCP_SPEC)

// A plain copy: what features do when they are pasted doesn't matter here.
ZORISpecObject_var InstanciateForCopy(ZORISpecObject* feature, const ZORUnicodeString& name,
                                      ZORIContainer* container, const char*, void*) {
  ZORFeature* const source = ZORFeature::Behind(feature);
  ZORFeatureContainer* const target = ZORFeatureContainer::Behind(container);
  if (!source || !target) return {};

  ZORBaseUnknown_Associations associations;
  associations.AddAssociation(source->GetContainer(), target);
  ZORFeature& copy = CopyInto(*target, *source, name.GetText());
  associations.AddAssociation(source, &copy);
  Boundary components;
  for (ZORFeature* component : source->GetComponents()) AddWithComponents(*component, components);
  for (const ZORBaseUnknown_var& component : components)
    associations.AddAssociation(component, &CopyInto(*target, *ZORFeature::Behind(component), ""));
  ObjectCCP_SPEC::LinkCopies(associations, 2, true);
  return &copy;
}
