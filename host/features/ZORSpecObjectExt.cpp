#include "ZORSpecObjectExt.h"

#include "FeatureNames.h"
#include "LifeCycleObject.h"
#include "OwnBuilds.h"
#include "ZORAttributeKey.h"
#include "ZORFeatureCatalog.h"
#include "ZORFeatureContainer.h"
#include "ZORIBuild.h"
#include "ZORIMechanicalProperties.h"
#include "ZORLastError.h"
#include "ZORMbiErrUpdate.h"
#include "ZORMfErrUpdateCycle.h"
#include "ZORSpecCycleError.h"
#include "ZORSpecPointing.h"
#include "ZORUpdateRun.h"

namespace {

ZORISpecObject_var AsSpecObject(ZORFeature* feature) { return ZORISpecObject_var(feature); }

// Called for a feature whose update the error has stopped. If the error tells of an update cycle, the first
// feature of the cycle keeps it as update error, and the others only pass it on. Returns false for any other
// error.
bool KeepCycleError(ZORFeature& feature, ZORError* error) {
  auto* const cycle = dynamic_cast<ZORSpecCycleError*>(error);
  if (!cycle) return false;
  // Positions count from 1.
  cycle->SetLooped(feature.IsEqual(cycle->GetCycle()[1]));
  if (cycle->IsLooped()) {
    const auto kept = ZORHandle<ZORMfErrUpdate>::Adopt(
        ZORMbiErrorServices::CreateUpdateCycleError(&feature, cycle->GetCycle()));
    ZORMbiErrorServices::SetUpdateError(&feature, kept);
  }
  return true;
}

// Whether the error is already kept on the feature that it concerns. That needn't be the feature that was
// built: it may be one that the designer sees in its place.
bool StandsWhereItBelongs(ZORMfErrUpdate* error) {
  const ZORISpecObject_var concerned = error->GetAssociatedFeature();
  return concerned && ZORMbiErrorServices::GetUpdateError(concerned) == error;
}

// Returns the error to raise after `error` has ended a build. That is `error` itself if it is an update error
// or tells of an update cycle, else a new update error, which the feature keeps. The feature also keeps a
// given update error, unless the feature has one already, or the build has put `error` on the feature that
// the error concerns.
ZORError* KeepAsUpdateError(ZORFeature& feature, ZORError* error) {
  if (KeepCycleError(feature, error)) return error;
  if (ZORMfErrUpdate* const updateError = ZORMbiErrorServices::CastToZORMfErrUpdate(error)) {
    if (!ZORMbiErrorServices::HasUpdateError(&feature) && !StandsWhereItBelongs(updateError)) {
      ZORMbiErrorServices::SetUpdateError(&feature, updateError);
    }
    return error;
  }
  ZORMfErrUpdate* const newError =
      ZORMbiErrorServices::CreateUpdateError(&feature, error, ZORMbiErrorMngtType_New);
  if (!newError) return error;
  error->Flush();
  return newError;
}

// Called when the class that builds this type isn't loaded. Built like its supertype, the feature would
// become something else. So it keeps its last shape, and fails.
[[noreturn]] void RaiseMissingBuild(ZORFeature& feature, const ZORFeatureType& type) {
  auto* const error = new ZORMbiErrUpdate("ZORMbiERR_0303", "HostErrors");
  error->SetNLSParameters(3, NameInMessage(&feature), ZORUnicodeString(type.GetName()),
                          ZORUnicodeString(type.GetCatalog()));
  ZORError::Throw(error, __FILE__, __LINE__);
}

// Whether the feature is off. Then it makes no shape of its own, and can mostly do without the class that
// builds its type.
bool IsOff(ZORFeature& feature) {
  const ZORIMechanicalProperties_var activity(&feature);
  return activity && activity->IsInactive();
}

// Builds a feature that has no ZORIBuild by its own Build. `typeWithoutClass` is null, unless the class that
// builds the type isn't loaded. In that case the feature is off, and its Build may succeed all the same. If
// it fails, the error tells of the missing class.
void BuildWithoutClass(ZORFeature& feature, ZORISpecObject& object, const ZORFeatureType* typeWithoutClass) {
  try {
    object.Build();
  } catch (ZORError* error) {
    if (!typeWithoutClass) throw;
    error->Flush();
    RaiseMissingBuild(feature, *typeWithoutClass);
  }
}

void RunBuild(ZORFeature& feature, ZORISpecObject& object) {
  const ZORFeatureType* const typeWithoutClass = FindMissingBuild(feature.GetType());
  if (typeWithoutClass && !IsOff(feature)) RaiseMissingBuild(feature, *typeWithoutClass);
  const ZORIBuild_var build(&feature);
  if (!build) {
    BuildWithoutClass(feature, object, typeWithoutClass);
    return;
  }
  if (Succeeded(build->Build())) return;
  ZORError* const error = ZORLastError::Latest().Detach();
  ZORError::Throw(error ? error : new ZORMbiErrUpdate, __FILE__, __LINE__);
}

// Marks the results of the feature as updated. Those with a build of their own are left out.
void MarkResults(ZORFeature& feature) {
  std::vector<ZORHandle<ZORFeature>> results;
  feature.ForEachResult([&](const ZORReference& made) {
    if (!made.IsAttributeLink()) results.emplace_back(&made.Target());
  });
  for (const ZORHandle<ZORFeature>& result : results) {
    if (!feature.IsMarkedUpToDate()) return;  // a callback has marked it again
    if (ZORIBuild_var(result)) continue;
    ZORMbiErrorServices::RazUpdateError(result);
    result->MarkUpdated();
  }
}

}  // namespace

HRESULT ZORSpecObjectExt::GetFather(ZORISpecObject*& father) {
  auto found = AsSpecObject(Feature() ? Feature()->GetFather() : nullptr);
  return HandOut(found, father);
}

HRESULT ZORSpecObjectExt::GetStartUp(ZORISpecObject*& startup) {
  auto found = AsSpecObject(Feature() ? ZORFeatureCatalog::FindStartup(Feature()->GetType()) : nullptr);
  return HandOut(found, startup);
}

// No feature of this host follows a reference feature.
HRESULT ZORSpecObjectExt::GetReference(ZORISpecObject*& reference) {
  reference = nullptr;
  return S_FALSE;
}

HRESULT ZORSpecObjectExt::GetFeatContainer(ZORIContainer*& container) {
  ZORIContainer_var found(Feature() ? Feature()->GetContainer() : nullptr);
  return HandOut(found, container);
}

ZORUnicodeString ZORSpecObjectExt::GetName() const {
  return Feature() ? ZORUnicodeString(Feature()->GetName()) : ZORUnicodeString();
}

ZORUnicodeString ZORSpecObjectExt::GetDisplayName() const {
  if (!Feature()) return {};
  if (ZORFeatureCatalog::FindStartup(Feature()->GetType()) == Feature())
    return ZORFeatureCatalog::GetDisplayName(Feature()->GetType());
  return Feature()->GetShownName();
}

ZORBoolean ZORSpecObjectExt::IsSubTypeOf(const char* lateType) {
  return Feature() ? Feature()->IsAKindOf(lateType) : FALSE;
}

ZORISpecObject* ZORSpecObjectExt::Instanciate(const ZORUnicodeString& name,
                                              const ZORIContainer_var& container, unsigned char) {
  ZORFeatureContainer* const target = ZORFeatureContainer::Behind(container);
  if (!Feature() || Feature()->IsNull() || !target) return nullptr;
  return AsSpecObject(&target->Make(Feature()->GetType(), name.GetText())).Detach();
}

int ZORSpecObjectExt::ChangeFather(const ZORUnicodeString&, const ZORISpecObject_var& newFather,
                                   const ZORUnicodeString& newAttribute) {
  if (!Feature() || Feature()->IsNull()) return 0;
  if (!newFather) {
    Feature()->LeaveFather();
    return 1;
  }
  const ZORISpecAttrAccess_var access(newFather);
  ZORISpecAttrKey_var key;
  if (access) access->GetAttrKey(newAttribute, key.Receive());
  if (!key) return 0;
  const bool holds = ZORAttributeKey::Of(*key).GetDeclaration().HoldsFeatures();
  return holds && Succeeded(access->SetSpecObject(key, this)) ? 1 : 0;
}

void ZORSpecObjectExt::Remove(const ZORBaseUnknown_var& component, int forCloseContext) {
  const LifeCycleObject_var lifeCycle(component);
  if (lifeCycle) lifeCycle->remove(forCloseContext);
}

void ZORSpecObjectExt::RemoveComponent(ZORISpecObject* component) {
  ZORFeature* const held = ZORFeature::Behind(component);
  if (held && held->GetFather() == Feature()) held->LeaveFather();
}

HRESULT ZORSpecObjectExt::ListComponents(ZORListValZORISpecObject_var& components) {
  if (!Feature()) return E_FAIL;
  for (ZORFeature* component : Feature()->GetComponents()) components.Append(AsSpecObject(component));
  return S_OK;
}

HRESULT ZORSpecObjectExt::ListPointing(ZORListPtrZORSpecPointing& records) {
  if (!Feature()) return E_FAIL;
  for (const ZORReference* pointing = Feature()->GetFirstPointing(); pointing; pointing = pointing->Next()) {
    ZORFeature& owner = pointing->Owner();
    const auto key =
        ZORISpecAttrKey_var::Adopt(new ZORAttributeKey(&owner, *owner.GetDeclaration(pointing->OwnerSlot())));
    records.Append(new ZORSpecPointing(ZORISpecAttrAccess_var(&owner), key));
  }
  return S_OK;
}

HRESULT ZORSpecObjectExt::AddAttribute(const ZORUnicodeString& name, TCKind kind, TCKind elementKind,
                                       ZORAttrInOut quality, ZORISpecAttribute*& attribute) {
  attribute = nullptr;
  const ZORAttributeDeclaration declaration{ZORInternAttributeName(name.GetText()), kind,
                                            kind == tk_list ? elementKind : tk_none, quality};
  if (!Feature() || name.IsEmpty() || !declaration.IsValid()) return E_FAIL;
  if (Feature()->AddAttribute(declaration) == ZORFeature::NoSlot) return E_FAIL;
  attribute = new ZORAttributeKey(Feature(), declaration, ZORAttributeKey::Role::Attribute);
  return S_OK;
}

HRESULT ZORSpecObjectExt::AddAttribute(const ZORUnicodeString& name, TCKind kind, ZORAttrInOut quality,
                                       ZORISpecAttribute*& attribute) {
  return AddAttribute(name, kind, tk_none, quality, attribute);
}

HRESULT ZORSpecObjectExt::GetAttribute(const ZORUnicodeString& name, ZORISpecAttribute*& attribute) {
  attribute = nullptr;
  if (!Feature()) return E_FAIL;
  const ZORFeature::Slot slot = Feature()->FindSlot(ZORInternAttributeName(name.GetText()));
  if (slot == ZORFeature::NoSlot) return S_FALSE;
  attribute =
      new ZORAttributeKey(Feature(), *Feature()->GetDeclaration(slot), ZORAttributeKey::Role::Attribute);
  return S_OK;
}

void ZORSpecObjectExt::RemoveAttribute(ZORISpecAttribute* attribute) {
  if (!Feature() || !attribute) return;
  const ZORFeature::Slot slot = Feature()->FindSlot(ZORInternAttributeName(attribute->GetName().GetText()));
  if (slot != ZORFeature::NoSlot) Feature()->RemoveAttribute(slot);
}

int ZORSpecObjectExt::Update(ZORBaseUnknown_var context) {
  if (!Feature() || Feature()->IsNull()) return 1;
  ZORFeature& feature = *Feature();
  // While a body is built as others see it (see ZORAllShown.h), updates build its features in the same way.
  if (ZORAllShown::IsBuilding() && ZORAllShown::Includes(&feature)) return ZORAllShown::Fails(&feature);
  const ZORBaseUnknown_var alive(&feature);
  ZORUpdateRun run(feature);
  ZORMbiErrorServices::RazUpdateError(&feature);
  try {
    run.Update([&] { return feature.GetLateInputs(); }, context);
  } catch (ZORError* error) {
    KeepCycleError(feature, error);
    throw;
  }
  if (feature.IsNull() || ZORUpdateRun::IsUpToDate(feature)) return 0;
  try {
    RunBuild(feature, *this);
  } catch (ZORError* error) {
    throw KeepAsUpdateError(feature, error);
  }
  feature.MarkUpdated();
  MarkResults(feature);
  return 0;
}

void ZORSpecObjectExt::Build() {}

ZORBoolean ZORSpecObjectExt::IsUpToDate(const ZORBaseUnknown_var&) {
  return Feature() && Feature()->IsMarkedUpToDate() ? TRUE : FALSE;
}

bool ZORSpecObjectExt::IsItsTurnToCome() const { return Feature() && ZORUpdateRun::IsComingTo(*Feature()); }

bool ZORSpecObjectExt::ComesRound() const { return Feature() && ZORUpdateRun::ComesRound(*Feature()); }

void ZORSpecObjectExt::SetUpToDate(int state) {
  if (!Feature() || Feature()->IsNull()) return;
  if (state) {
    Feature()->MarkUpToDate();
  } else {
    Feature()->MarkNotUpToDate();
  }
}

int ZORSpecObjectExt::GetUpdateStamp() { return Feature() ? Feature()->GetUpdateStamp() : 0; }

ZORTime ZORSpecObjectExt::GetTimeStamp() const { return Feature() ? Feature()->GetTimeStamp() : ZORTime(); }

void ZORSpecObjectExt::SetAutoNameFather(ZORISpecObject* father) {
  if (Feature() && !Feature()->IsNull()) Feature()->SetAutoNameFather(ZORFeature::Behind(father));
}

// Nothing to do: all objects are loaded with their document.
void ZORSpecObjectExt::SendRequest(int) {}
