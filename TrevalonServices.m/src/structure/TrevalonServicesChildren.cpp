// Lists, adds and removes elements in the functional tree. Functional bodies and sets hold specifications
// there, and these their internal features; ordinary bodies and geometrical sets lie among them.
#include "Ancestors.h"
#include "ArgumentError.h"
#include "CallersList.h"
#include "Features.h"
#include "HostFrame.h"
#include "OptionalStep.h"
#include "PlaceInPart.h"
#include "Pointed.h"
#include "ReturnNewError.h"
#include "StepOutcome.h"
#include "TakesIn.h"
#include "TrevalonBaseUIServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonParameterBasicServices.h"
#include "TrevalonServices.h"
#include "ZORIDescendants.h"
#include "ZORIFmInputHandle.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalSet.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIFunctionalSpecificationDescription.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"
#include "ZORISpecObject.h"

namespace {

// One walk down the tree, which gathers the elements of one kind.
class FunctionalWalk {
 public:
  // With `stopAtFirst`, the walk leaves each level of the tree at the first element that it finds there.
  FunctionalWalk(const char* interfaceName, ZORFmFuncElemType type, bool stopAtFirst)
      : m_interfaceName(interfaceName), m_type(type), m_stopAtFirst(stopAtFirst) {}

  const Features& GetFound() const { return m_found; }

  HRESULT GatherFrom(ZORBaseUnknown* father) {
    Level level;
    if (Failed(ReadLevel(father, level))) return E_FAIL;
    bool allVisited = true;
    for (const ZORBaseUnknown_var& child : level.children) {
      if (!child) continue;
      const int foundBefore = m_found.Size();
      bool enter = false;
      if (Failed(Visit(level, child, enter))) allVisited = false;
      if (m_stopAtFirst && m_found.Size() > foundBefore) return S_OK;
      if (enter && Failed(GatherFrom(child))) allVisited = false;
    }
    return allVisited ? S_OK : E_FAIL;
  }

 private:
  struct Level {
    bool isInSpecification = false;
    Features children;
    // The attributes that designers see as parameters, with their owners.
    ZORListValZORISpecAttrKey_var exposedKeys;
    Features exposedOwners;
  };

  HRESULT ReadLevel(ZORBaseUnknown* father, Level& level) const {
    const ZORIDescendants_var descendants(father);
    if (!descendants) return E_FAIL;
    level.isInSpecification = ZORIFunctionalSpecification_var(father);
    if (level.isInSpecification && Failed(AddFromDescription(father, level))) return E_FAIL;
    ZORListValZORISpecObject_var children;
    descendants->GetDirectChildren(ZORISpecObject::ClassName(), children);
    for (const ZORISpecObject_var& child : children) level.children.Append(child);
    return S_OK;
  }

  // Adds the children that the specification tells in its description. They come before those that it holds.
  // If the walk looks for parameters, too (OtherInSpec19), also reads which attributes are shown as
  // parameters.
  HRESULT AddFromDescription(ZORBaseUnknown* specification, Level& level) const {
    const ZORIFunctionalSpecificationDescription_var description(specification);
    const bool isAsked = m_type == ZORFmFuncElemType_All ||
                         (m_type >= ZORFmFuncElemType_InSpec && m_type <= ZORFmFuncElemType_OtherInSpec19);
    if (!description || !isAsked) return S_OK;
    Features contextual;
    if (!IsDone(description->GetContextualChildren(contextual))) return E_FAIL;
    for (const ZORBaseUnknown_var& child : contextual) {
      ZORBoolean valid = FALSE;
      if (child && Succeeded(Test(child, valid))) level.children.Append(child);
    }
    return m_type != ZORFmFuncElemType_OtherInSpec19 ||
                   IsDone(description->GetAllExposedAttrKeys(level.exposedKeys, level.exposedOwners))
               ? S_OK
               : E_FAIL;
  }

  // Adds the child if it is asked for, and tells whether the walk enters it.
  HRESULT Visit(const Level& level, const ZORBaseUnknown_var& child, bool& enter) {
    if (ZORIFunctionalSpecification_var(child)) {
      enter = m_type >= ZORFmFuncElemType_All && m_type <= ZORFmFuncElemType_OtherInSpec19;
      if (AddIfValid(child) && enter) m_body = BodyOf(child);
      return S_OK;
    }
    const bool isBody = ZORIFunctionalBody_var(child);
    if (isBody || ZORIFunctionalSet_var(child)) {
      AddIfValid(child);
      // Once it has found and entered a specification, the walk enters no further main sets with result.
      enter = !(isBody && m_body && ZORIFunctionalSet_var(child));
      return S_OK;
    }
    ZORBoolean parametersShown = FALSE;
    if (TrevalonBasicServices::IsVisibleFeature(child, parametersShown)) {
      AddIfValid(child);
      enter = !level.isInSpecification && IsEntered(child);
      return S_OK;
    }
    // The child is hidden, but its father shows its parameters all the same.
    if (parametersShown) {
      if (m_type == ZORFmFuncElemType_OtherInSpec18 || m_type == ZORFmFuncElemType_OtherInSpec19) {
        m_found.Append(child);
      }
      return S_OK;
    }
    return m_type == ZORFmFuncElemType_OtherInSpec19 ? AddIfEditable(level, child) : S_OK;
  }

  HRESULT Test(ZORBaseUnknown* child, ZORBoolean& valid) const {
    return TrevalonServices::IsAValidFuncElem(child, m_type, valid, nullptr, m_interfaceName);
  }
  bool AddIfValid(const ZORBaseUnknown_var& child) {
    ZORBoolean valid = FALSE;
    if (Failed(Test(child, valid)) || !valid) return false;
    m_found.Append(child);
    return true;
  }

  // Outside of specifications, the walk enters unordered geometrical sets. It also enters plain bodies there,
  // until it has found and entered a specification.
  bool IsEntered(ZORBaseUnknown* child) const {
    return (!m_body && Says(&TrevalonBasicServices::IsAMechanicalTool, child)) ||
           Says(&TrevalonBasicServices::IsAGeometricalSet, child);
  }

  // Adds the parameter if it shows an exposed attribute whose owner lets it be edited.
  HRESULT AddIfEditable(const Level& level, const ZORBaseUnknown_var& child) {
    ZORBoolean isParameter = FALSE;
    if (Failed(TrevalonParameterBasicServices::IsAOrviParameterForEdition(child, isParameter))) return E_FAIL;
    ZORISpecAttrKey_var key;
    ZORISpecAttrAccess_var access;
    if (isParameter) {
      TrevalonParameterBasicServices::GetOrviParameterPointedAttrKey(child, &key.Receive(),
                                                                     &access.Receive());
    }
    for (int position = 1; key && access && position <= level.exposedKeys.Size(); ++position) {
      const ZORBaseUnknown_var owner = level.exposedOwners[position];
      if (!(level.exposedKeys[position] == key) || !(access == owner)) continue;
      ZORBoolean valid = FALSE;
      const HRESULT told = IsEditable(owner, child, key, valid);
      if (!IsDone(told)) return E_FAIL;
      if (told != E_NOTIMPL && valid) m_found.Append(child);
      return S_OK;
    }
    return S_OK;
  }
  static HRESULT IsEditable(const ZORBaseUnknown_var& owner, ZORBaseUnknown* parameter, ZORISpecAttrKey* key,
                            ZORBoolean& valid) {
    if (const ZORIFunctionalSpecificationDescription_var description(owner); description) {
      return description->IsValidOrviParameterForEdition(parameter, key, valid);
    }
    const ZORIFmInputHandle_var handle(owner);
    return handle ? handle->IsValidOrviParameterForEdition(parameter, key, valid) : E_NOTIMPL;
  }

  const char* m_interfaceName;
  ZORFmFuncElemType m_type;
  bool m_stopAtFirst;
  Features m_found;
  ZORIFunctionalBody_var m_body;  // functional body of the last specification that was found and entered
};

// Refuses the child with a general error, unless a step before has left one that tells more.
HRESULT TellRefusal(ZORBaseUnknown* father, ZORBaseUnknown* child) {
  if (ZORMbiErrorServices::ExistLastError(__FILE__, __LINE__, E_FAIL)) return E_FAIL;
  return ReturnNewError(&TrevalonErrorObjServices::NewError_0038_ImpossibleAggregation, father, child, "");
}

// Puts the child at this position, or behind all others for -1.
HRESULT InsertAt(const ZORIDescendants_var& destination, const ZORISpecObject_var& child, int position) {
  ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
  if (!TakesIn(destination, child, [&](ZORIDescendants& children) { children.Append(child); })) {
    return TellRefusal(destination, child);
  }
  if (position != -1) destination->ChangePosition(child, position);
  return ZORMbiErrorServices::ExistLastError(__FILE__, __LINE__, E_FAIL) ? E_FAIL : S_OK;
}

}  // namespace

HRESULT TrevalonServices::ListAllFunctionalChildren(ZORBaseUnknown* father, Features*& children,
                                                    const char* interfaceName,
                                                    const ZORFmFuncElemType& type) {
  if (!father) return ArgumentError();
  FunctionalWalk walk(interfaceName, type, false);
  const HRESULT result = walk.GatherFrom(father);
  if (Succeeded(result) && walk.GetFound().Size()) CallersList(children).Append(walk.GetFound());
  return result;
}

HRESULT TrevalonServices::ExistsAtLeastOneElement(ZORBaseUnknown* father, ZORBoolean& exists,
                                                  const char* interfaceName, const ZORFmFuncElemType& type) {
  exists = FALSE;
  if (!father) return ArgumentError();
  FunctionalWalk walk(interfaceName, type, true);
  const HRESULT result = walk.GatherFrom(father);
  exists = Succeeded(result) && walk.GetFound().Size() ? TRUE : FALSE;
  return result;
}

HRESULT TrevalonServices::ListDirectFunctionalChildren(ZORBaseUnknown* father, Features*& children,
                                                       const char* interfaceName,
                                                       const ZORFmFuncElemType& type) {
  if (!father) return ArgumentError();
  const ZORIDescendants_var descendants(father);
  if (!descendants) return E_FAIL;
  ZORListValZORISpecObject_var direct;
  if (Failed(InHostFrame([&] {
        descendants->GetDirectChildren(interfaceName, direct);
        return S_OK;
      }))) {
    return E_FAIL;
  }
  if (!direct.Size()) return S_OK;
  Features& list = CallersList(children);
  bool allTested = true;
  for (const ZORISpecObject_var& child : direct) {
    ZORBoolean valid = FALSE;
    if (!child || Failed(IsAValidFuncElem(child, type, valid))) allTested = false;
    if (valid) list.Append(child);
  }
  return allTested ? S_OK : E_FAIL;
}

HRESULT TrevalonServices::SplitSpecsList(Features& toSplit, Features& valid, Features& others,
                                         ZORFmFuncElemType type, const char* interfaceName) {
  if (!toSplit.Size()) return ArgumentError();
  if (interfaceName && !TrevalonBasicServices::GetIIDFromClassId(interfaceName)) return E_FAIL;
  const int expected = toSplit.Size();
  Features unjudged;
  for (const ZORBaseUnknown_var& element : toSplit) {
    ZORBoolean isValid = FALSE;
    if (!element || Failed(IsAValidFuncElem(element, type, isValid, nullptr, interfaceName))) {
      unjudged.Append(element);
    } else {
      (isValid ? valid : others).Append(element);
    }
  }
  toSplit = unjudged;
  return !unjudged.Size() && valid.Size() + others.Size() == expected ? S_OK : E_FAIL;
}

HRESULT TrevalonServices::AddFunctionalChild(ZORBaseUnknown* target, ZORBaseUnknown* child,
                                             ZORBaseUnknown* selection, const ZORBoolean& selectionFirst) {
  if (!target || !child) return ArgumentError();
  ZORBaseUnknown_var destination;
  ZORBoolean setFromPath = FALSE, rootSet = FALSE;
  int position = -1;
  ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
  if (Failed(GetValidTargetDestination(target, child, AsPath(selection), selectionFirst,
                                       &destination.Receive(), setFromPath, rootSet, position)) ||
      !destination) {
    return TellRefusal(target, child);
  }
  const ZORIDescendants_var descendants(destination);
  const ZORISpecObject_var feature(child);
  const StepOutcome insertion(descendants && feature ? InsertAt(descendants, feature, position) : S_OK);
  return Failed(TrevalonBaseUIServices::RedrawNode(target)) ? E_FAIL : insertion.PassUp();
}

HRESULT TrevalonServices::RemoveFunctionalChild(ZORBaseUnknown* father, ZORBaseUnknown* child) {
  if (!child) return ArgumentError();
  const ZORIDescendants_var descendants(father);
  const ZORISpecObject_var feature(child);
  if (!descendants || !feature) return E_FAIL;
  descendants->RemoveChild(feature);
  TrevalonBaseUIServices::RedrawNode(father);
  return S_OK;
}
