// Accesses of cells: made, compared, forgotten, and found again on results to connect and in copies.
#include <unordered_map>

#include "ArgumentError.h"
#include "FeatureSet.h"
#include "ForEach.h"
#include "HostFrame.h"
#include "NamingReferences.h"
#include "OwnedList.h"
#include "PlaceInPart.h"
#include "ResultsToConnect.h"
#include "TrevalonBRepServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonContributionInternalServices.h"
#include "TrevalonFRTCInternalServices.h"
#include "TrevalonFRTCServices.h"
#include "TrevalonFunctionalSpecificationInternalServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonGNServices.h"
#include "TrevalonNamingReferenceServices.h"
#include "TrevalonServices.h"
#include "ZORBRepDecode.h"
#include "ZORBody.h"
#include "ZORBrpObject.h"
#include "ZORBrpScope.h"
#include "ZORCell.h"
#include "ZORFmManageContribution.h"
#include "ZORIBRepAccess.h"
#include "ZORIBRepAccessFactory.h"
#include "ZORIContainer.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIGeometricalElement.h"
#include "ZORIMfBRep.h"
#include "ZORIMfGeometryAccess.h"
#include "ZORMfBRepServices.h"
#include "ZORMfGNServices.h"

namespace {

using Accesses = ZORListValZORBaseUnknown_var;

constexpr int NamedCell = 2;  // as the type of an access

// The host hands out accesses with a reference on each.
Accesses FollowedOn(const ZORISpecObject_var& feature, const ZORIBRepAccess_var& access, int mode) {
  ZORListPtrZORIBRepAccess given;
  InHostFrame([&] { return access->GetFollowedBRepAccesses(feature, given, mode); });
  Accesses followed;
  for (ZORIBRepAccess* each : given) followed.Append(ZORIBRepAccess_var::Adopt(each));
  return followed;
}

bool HasSameLabel(const ZORBaseUnknown_var& entry, ZORBaseUnknown* object) {
  const ZORIBRepAccess_var access(entry);
  if (const ZORIBRepAccess_var other(object); access && other) {
    return FromHost([&] { return access->HasSameLabel(other, 5); });
  }
  const ZORIMfBRep_var kept(access ? object : entry.Get());
  return kept && FromHost([&] { return kept->HasSameLabel(access ? entry.Get() : object); });
}

// Appends accesses, but of those with equal labels only the first. Labels are compared only where the names
// read alike.
class WithoutDoubles {
 public:
  explicit WithoutDoubles(Accesses& accesses) : m_accesses(accesses) {}

  void Add(const ZORBaseUnknown_var& access) {
    if (!access) return;
    Accesses& alike = m_byName[NameOf(access)];
    if (TrevalonGNServices::AlreadySameLabelInList(access, alike, FALSE)) return;
    alike.Append(access);
    m_accesses.Append(access);
  }

 private:
  static std::string NameOf(const ZORBaseUnknown_var& access) {
    const ZORIBRepAccess_var selection(access);
    ZORNamingReference_var name;
    if (selection) InHostFrame([&] { return selection->GetNamingReference(name.Receive()); });
    return name ? name->GetPrintable().GetPrintable().GetText() : std::string();
  }

  Accesses& m_accesses;
  std::unordered_map<std::string, Accesses> m_byName;
};

// The container itself, or the one that holds the BRep features of the element.
ZORIBRepAccessFactory_var FactoryFor(ZORBaseUnknown* element, ZORBaseUnknown* container) {
  if (const ZORIBRepAccessFactory_var given(container); given) return given;
  const ZORISpecObject_var feature(element), other(container);
  if (!feature && !other) return {};
  return FromHost([&] {
    return ZORIBRepAccessFactory_var(TrevalonBRepServices::GetBRepContainer(feature ? feature : other));
  });
}

// The access itself, or the first one of a BRep feature.
ZORIBRepAccess_var AsAccess(ZORBaseUnknown* brep) {
  if (const ZORIBRepAccess_var access(brep); access) return access;
  const ZORIMfBRep_var kept(brep);
  Accesses accesses;
  if (kept) InHostFrame([&] { return kept->GetBRepAccesses({}, accesses); });
  return accesses.Size() ? accesses[1] : nullptr;
}

// What an element of the combining shape shows for the operand of the feature.
ZORISpecObject_var ShownForOperandOf(ZORBaseUnknown* feature) {
  ZORUnicodeString operand;
  ZORBaseUnknown_var cfe;
  if (Failed(TrevalonServices::GetOperandName(feature, operand, &cfe.Receive())) || !cfe) return nullptr;
  return TrevalonBasicServices::GetResultOut(cfe, TRUE);
}

ZORISpecObject_var ScopeForImport(ZORBaseUnknown* feature, const ZORFmImportType& importType) {
  if (importType == ZORFmImportType_FunctionalBody) return ShownForOperandOf(feature);
  return importType == ZORFmImportType_FunctionalSpecification ? feature : nullptr;
}

bool IsAContribution(ZORBaseUnknown* feature, HRESULT& code) {
  ZORBoolean is = FALSE;
  code = TrevalonContributionInternalServices::IsAContribution(feature, is, ZORFmResultType_Any);
  return is;
}

// Whether the source's scope is the one that names the cells, so that nothing else has to be looked for.
bool NamesItsCells(ZORISpecObject* source) {
  HRESULT code = S_OK;
  if (IsAContribution(source, code) || Failed(code)) return true;
  const ZORISpecObject_var master = TrevalonBasicServices::GetMasterFeature(source, ZORMfMasterType_Owner);
  return master && (IsAContribution(master, code) || Failed(code));
}

// The feature whose scope stands for that of the creating feature, seen from the source. Null: the source's
// own.
ZORISpecObject_var CreatingScopeBehind(ZORISpecObject* source, ZORISpecObject* creatingFeature,
                                       const ZORFmImportType& importType) {
  const ZORIFunctionalSpecification_var specification = SpecificationOf(source);
  if (specification) {
    ZORBoolean is = FALSE;
    if (Failed(TrevalonFunctionalSpecificationInternalServices::IsAFunctionalSpecification(
            specification, is, ZORFmResultType_Test)) ||
        !is) {
      return nullptr;
    }
  }
  ZORISpecObject_var scope;
  TrevalonGNServices::GetSourceCreatingScope(specification, creatingFeature, importType, &scope.Receive());
  return scope;
}

HRESULT HandOutBoth(ZORISpecObject_var source, ZORISpecObject_var copy, ZORISpecObject** sourceScope,
                    ZORISpecObject** copyScope) {
  HandOut(source, sourceScope);
  return HandOut(copy, copyScope);
}

}  // namespace

// ---- Made and compared

HRESULT TrevalonGNServices::DecodeBRepAccess(ZORBaseUnknown* cellOrNode, ZORBaseUnknown* holder,
                                             ZORIBRepAccess** access, ZORBaseUnknown* owner) {
  if (access) *access = nullptr;
  if (!cellOrNode || !holder || !access) return ArgumentError();
  ZORBaseUnknown_var decoded;
  if (auto* const cell = dynamic_cast<ZORCell*>(cellOrNode)) {
    if (auto* const body = dynamic_cast<ZORBody*>(holder)) {
      decoded = FromHost([&] {
        if (!owner) return ZORBRepDecodeCellInBody(cell, body);
        const ZORIContainer_var container = TrevalonBRepServices::GetBRepContainer(ZORISpecObject_var(owner));
        return container ? ZORBRepDecode(container, cell, body, 0, 0) : ZORBaseUnknown_var();
      });
    } else if (const ZORIGeometricalElement_var geometry(holder); geometry) {
      decoded = FromHost([&] { return ZORBRepDecode(cell, geometry); });
    }
  } else if (CastToNode(cellOrNode) && CastToScope(holder)) {
    decoded = FromHost([&] { return ZORBRepDecode(CastToNode(cellOrNode), CastToScope(holder)); });
  }
  ZORIBRepAccess_var found(decoded);
  return found ? HandOut(found, access) : E_FAIL;
}

HRESULT TrevalonGNServices::CreateAllFollowedBRepAccess(ZORBaseUnknown* feature,
                                                        ZORListValZORBaseUnknown_var& accesses,
                                                        ZORBaseUnknown* context, const IID&,
                                                        ZORMbiSelectObject select) {
  if (!feature) return ArgumentError();
  Accesses all;
  const ZORIMfGeometryAccess_var geometry(feature);
  if (geometry) {
    const bool own = !context || feature->IsEqual(context);
    if (Failed(InHostFrame([&] {
          own ? geometry->GetBReps(all, ZORMfBRepSelectInitMode_Faces)
              : geometry->GetBReps(ZORIGeometricalElement_var(context), all, ZORMfBRepSelectInitMode_Faces);
          return S_OK;
        }))) {
      return E_FAIL;
    }
  } else {
    ZORBrpScope* scope = nullptr;
    GetScope(feature, &scope);
    if (!scope) return E_FAIL;
    for (int index = 1; index <= scope->GetNbNodes(0); ++index) {
      ZORIBRepAccess_var access;
      DecodeBRepAccess(scope->GetNode(index), scope, &access.Receive(), nullptr);
      if (access) all.Append(access);
    }
  }
  if (select != ZORMbiSelectObject_DropEqualLabels) {
    accesses.Append(all);
    return S_OK;
  }
  WithoutDoubles kept(accesses);
  const int size = all.Size();
  for (int i = 1; i <= size; ++i) kept.Add(all[geometry ? size + 1 - i : i]);
  return S_OK;
}

ZORBoolean TrevalonGNServices::AlreadySameLabelInList(ZORBaseUnknown* object, const Accesses& accesses,
                                                      ZORBoolean strict) {
  if (!ZORIBRepAccess_var(object) && !ZORIMfBRep_var(object)) return FALSE;
  return std::ranges::any_of(accesses, [&](const ZORBaseUnknown_var& entry) {
    if (!entry) return false;
    return object->IsEqual(entry) ? !strict : HasSameLabel(entry, object);
  });
}

// ---- Forgotten

HRESULT TrevalonGNServices::UnsetAllBRepAccess(ZORBaseUnknown* element, ZORBaseUnknown* container,
                                               ZORBoolean all) {
  if (!element) return ArgumentError();
  const ZORIBRepAccessFactory_var factory = FactoryFor(element, container);
  if (!factory) return E_FAIL;
  if (all) return InHostFrame([&] { return factory->UnsetAllBRepAccess(); });

  if (ZORIFunctionalSpecification_var(element)) {
    std::vector<ResultToConnect> results;
    if (Failed(ReadResultsToConnect(element, ZORFmManageContribution_All, results))) return E_FAIL;
    bool unset = true;
    for (const ResultToConnect& result : results) {
      unset &= Succeeded(UnsetAllBRepAccess(result.frtc, factory, FALSE));
    }
    return unset ? S_OK : E_FAIL;
  }
  auto* root = dynamic_cast<ZORBrpRoot*>(element);
  if (!root) {
    ZORBrpScope* scope = nullptr;
    GetScope(element, &scope);
    root = scope;
  }
  return root ? InHostFrame([&] { return factory->UnsetBRepAccesses(root); }) : E_FAIL;
}

// ---- Results to connect

HRESULT TrevalonGNServices::GetListOfBRepAccessAppuisOnFRTC(ZORIMfBRep* brep, Accesses& accesses,
                                                            Accesses& features) {
  if (!brep) return ArgumentError();
  Accesses references;
  for (int support = 1; support <= brep->GetNumberOfSupports(); ++support) {
    Accesses given, faces;
    InHostFrame([&] { return brep->GetSupportReferences(support, given); });
    for (const ZORIBRepAccess_var cell : given) {
      if (cell) InHostFrame([&] { return cell->GetInitialCells(faces); });
    }
    for (const ZORBaseUnknown_var& face : faces) {
      if (!AlreadySameLabelInList(face, references, FALSE)) references.Append(face);
    }
  }
  const int before = accesses.Size();
  const HRESULT code = ForEach(references, [&](ZORBaseUnknown& reference) {
    const ZORIBRepAccess_var selection(&reference);
    ZORISpecObject_var feature;
    InHostFrame([&] { return selection->GetSelectingFeature(feature.Receive()); });
    // A face of an edge between two results was selected on neither.
    if (!feature) InHostFrame([&] { return selection->GetInitialFeature_New(feature.Receive()); });
    return ForEach(FollowedOn(feature, selection, 2), [&](ZORBaseUnknown& access) {
      if (AlreadySameLabelInList(&access, accesses, FALSE)) return S_OK;
      accesses.Append(&access);
      features.Append(feature);
      return S_OK;
    });
  });
  if (Failed(code)) return code;
  return accesses.Size() > before ? S_OK : S_FALSE;
}

HRESULT TrevalonGNServices::GetListOfNodeBRepAccessOnFRTC(ZORIMfBRep* brep, const Accesses& candidates,
                                                          Accesses& accesses, Accesses& frtcs) {
  if (!brep) return ArgumentError();
  using References = TrevalonNamingReferenceServices;
  Accesses known, features;
  NamingReferences knownNodes, nodes;
  if (Failed(GetListOfBRepAccessAppuisOnFRTC(brep, known, features)) || known.Size() != features.Size() ||
      Failed(References::GetListOfNodeNamingReference(known, knownNodes.list)) ||
      knownNodes.list.Size() != known.Size() ||
      Failed(References::GetListOfNodeNamingReference(brep, nodes.list))) {
    return E_FAIL;
  }
  bool all = true;
  for (ZORNamingReference* node : nodes.list) {
    ZORBaseUnknown_var frtc;
    ZORIBRepAccess_var access;
    References::CreateOrRetrieveBRepAccessOnFRTC(node, known, knownNodes.list, features, candidates,
                                                 &frtc.Receive(), &access.Receive());
    if (!frtc || !access) {
      all = false;
      continue;
    }
    accesses.Append(access);
    frtcs.Append(frtc);
  }
  return all ? S_OK : E_FAIL;
}

// ---- Copies

HRESULT TrevalonGNServices::FindCorrespBRepInCopy(ZORBaseUnknown* source, ZORBaseUnknown* brep,
                                                  ZORBaseUnknown* copy, const ZORFmImportType& importType,
                                                  ZORIBRepAccess** access) {
  if (access) *access = nullptr;
  if (!source || !brep || !copy || !access) return ArgumentError();
  const ZORIBRepAccess_var selection = AsAccess(brep);
  if (!selection || FromHost([&] { return selection->GetType(); }) != NamedCell) return E_FAIL;

  const ZORISpecObject_var sourceFeature(source), copyFeature(copy);
  ZORISpecObject_var sourceScope, copyScope;
  if (!sourceFeature || !copyFeature ||
      Failed(GetCreatingScopes(sourceFeature, copyFeature, selection, importType, &sourceScope.Receive(),
                               &copyScope.Receive()))) {
    return E_FAIL;
  }
  ZORBoolean sourceHas = FALSE, copyHas = FALSE;
  HasAScope(sourceScope, sourceHas);
  HasAScope(copyScope, copyHas);
  if (!sourceHas || !copyHas) return E_FAIL;
  // An access says nothing about another scope than its own; a BRep feature is resolved there.
  if (!(sourceScope == sourceFeature) && !ZORIMfBRep_var(brep)) return E_FAIL;
  return FindCorrespBRepInCopy_Face(sourceScope, copyScope, selection, access);
}

HRESULT TrevalonGNServices::FindCorrespBRepInCopy_Face(ZORBaseUnknown* source, ZORBaseUnknown* copy,
                                                       ZORIBRepAccess* access, ZORIBRepAccess** copied) {
  if (copied) *copied = nullptr;
  if (!source || !copy || !access || !copied) return ArgumentError();
  const ZORISpecObject_var from(source), to(copy);
  ZORIBRepAccess_var found(
      FromHost([&] { return ZORMfBRepServices::FindCorrespBRepInCopy(from, to, access); }));
  if (found) return HandOut(found, copied);
  ZORBoolean same = FALSE;
  SameGraph(source, copy, same);
  if (!same) return E_FAIL;
  const Accesses followed = FollowedOn(to, access, 1);
  if (followed.Size()) found = followed[1];
  return HandOut(found, copied);
}

HRESULT TrevalonGNServices::GetCreatingScopes(ZORISpecObject* source, ZORISpecObject* copy,
                                              ZORIBRepAccess* access, const ZORFmImportType& importType,
                                              ZORISpecObject** sourceScope, ZORISpecObject** copyScope) {
  if (sourceScope) *sourceScope = nullptr;
  if (copyScope) *copyScope = nullptr;
  if (!source || !copy || !access || !sourceScope || !copyScope) return ArgumentError();
  int type = NamedCell + 1;
  InHostFrame([&] {
    type = access->GetType();
    return S_OK;
  });
  if (type > NamedCell) return E_FAIL;
  if (type < NamedCell) return HandOutBoth(source, copy, sourceScope, copyScope);

  ZORISpecObject_var feature;
  InHostFrame([&] { return access->GetSelectingFeature(feature.Receive()); });
  if (!feature) return E_FAIL;
  if (source->IsEqual(feature) || NamesItsCells(source)) {
    return HandOutBoth(source, copy, sourceScope, copyScope);
  }
  const ZORISpecObject_var creating = CreatingScopeBehind(source, feature, importType);
  if (!creating) return HandOutBoth(source, copy, sourceScope, copyScope);

  ZORBoolean isFRTC = FALSE;
  if (Failed(TrevalonFRTCInternalServices::IsAFunctionalResultToConnect(copy, isFRTC, ZORFmResultType_Any))) {
    return E_FAIL;
  }
  ZORISpecObject_var onCopy = copy;
  unsigned int status = 0;
  if (isFRTC &&
      (Failed(TrevalonFRTCServices::GetFunctionalResultToConnect(copy, &onCopy.Receive(), status, FALSE)) ||
       !onCopy)) {
    return E_FAIL;
  }
  return HandOutBoth(creating, onCopy, sourceScope, copyScope);
}

HRESULT TrevalonGNServices::GetSourceCreatingScope(ZORBaseUnknown* specification,
                                                   ZORBaseUnknown* creatingFeature,
                                                   const ZORFmImportType& importType,
                                                   ZORISpecObject** scopeFeature) {
  if (scopeFeature) *scopeFeature = nullptr;
  if (!creatingFeature || !scopeFeature) return ArgumentError();
  ZORBoolean isFRTC = FALSE;
  if (Failed(TrevalonFRTCInternalServices::IsAFunctionalResultToConnect(creatingFeature, isFRTC,
                                                                        ZORFmResultType_Any))) {
    return E_FAIL;
  }
  ZORBaseUnknown_var pointing = creatingFeature;
  if (!isFRTC) {
    Accesses generators;
    OwnedList<Accesses> pointingElements;
    if (!specification ||
        Failed(TrevalonFunctionalSpecificationServices::GetAllInternalGeneratorFeature(
            specification, generators, &pointingElements.Receive())) ||
        pointingElements.Size() != generators.Size()) {
      return E_FAIL;
    }
    const int position = generators.Locate(creatingFeature);
    if (!position) return E_FAIL;
    pointing = pointingElements[position];
  }
  ZORISpecObject_var found = ScopeForImport(pointing, importType);
  return found ? HandOut(found, scopeFeature) : E_FAIL;
}

// ---- Naming nodes

HRESULT TrevalonGNServices::GetAllGeneratorFeatures(ZORBaseUnknown* feature, Accesses& generators,
                                                    ZORMfNodeReportType type) {
  generators.RemoveAll();
  if (!feature) return ArgumentError();
  ZORBrpScope* scope = nullptr;
  GetScope(feature, &scope);
  const int size = scope ? scope->GetNbNodes(0) : 0;
  bool all = size > 0;
  FeatureSet met;
  for (int index = 1; index <= size; ++index) {
    const ZORISpecObject_var generator = FromHost([&] {
      return ZORMfGNServices::GetInitialFeature(scope->GetNode(index), type, MfFathersOrSons_InitialOnly);
    });
    if (!generator) all = false;
    if (generator && met.Add(generator)) generators.Append(generator);
  }
  return all ? S_OK : E_FAIL;
}

HRESULT TrevalonGNServices::ApplyFuncSpecModificationOnTRNodes(ZORBaseUnknown* feature,
                                                               const ZORListPtrZORBrpObject& nodes,
                                                               ZORListPtrZORBrpObject& modified,
                                                               ZORMfNodeReportType type) {
  if (!feature || nodes.Size() == 0) return ArgumentError();
  ZORBrpScope* scope = nullptr;
  GetScope(feature, &scope);
  if (!scope) return E_FAIL;
  for (ZORBrpObject* node : nodes) {
    InHostFrame([&] { return ZORMfGNServices::UnGroup(node, scope, type, modified); });
  }
  modified.RemoveDuplicates();
  return modified.Size() ? S_OK : E_FAIL;
}
