// Makes, compares and forgets accesses, and finds them again on results to connect and in copies.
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

constexpr int NamedCell = 2;  // the type that all accesses have in this host

// Lists the accesses on the feature's result that `access` has become or came from. Takes over the reference
// that the host hands out on each. This host doesn't read the mode.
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
    // 5 is a mode, which this host doesn't read.
    return FromHost([&] { return access->HasSameLabel(other, 5); });
  }
  // The entry or the object is a BRep feature, which compares itself with the other one.
  const ZORIMfBRep_var brepFeature(access ? object : entry.Get());
  return brepFeature && FromHost([&] { return brepFeature->HasSameLabel(access ? entry.Get() : object); });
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

// Returns `container` if it can forget accesses. Else finds the container that holds the BRep features of the
// element's part. When the element is a scope or graph, the part of `container` is taken in its place.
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
  const ZORIMfBRep_var brepFeature(brep);
  Accesses accesses;
  if (brepFeature) InHostFrame([&] { return brepFeature->GetBRepAccesses({}, accesses); });
  return accesses.Size() ? accesses[1] : nullptr;
}

// Returns what the combining shape makes of all that is contributed to the feature's operand.
ZORISpecObject_var ResultOfElementFor(ZORBaseUnknown* feature) {
  ZORUnicodeString operand;
  ZORBaseUnknown_var cfe;
  if (Failed(TrevalonServices::GetOperandName(feature, operand, &cfe.Receive())) || !cfe) return nullptr;
  return TrevalonBasicServices::GetResultOut(cfe, TRUE);
}

// Returns the feature in whose result an import of that type looks up the names of faces. When a body is
// imported, this is the result of the whole operand; when a specification is imported, it is `feature`
// itself. Null for other imports.
ZORISpecObject_var ScopeForImport(ZORBaseUnknown* feature, const ZORFmImportType& importType) {
  if (importType == ZORFmImportType_FunctionalBody) return ResultOfElementFor(feature);
  return importType == ZORFmImportType_FunctionalSpecification ? feature : nullptr;
}

bool IsAContribution(ZORBaseUnknown* feature, HRESULT& code) {
  ZORBoolean isContribution = FALSE;
  code = TrevalonContributionInternalServices::IsAContribution(feature, isContribution, ZORFmResultType_Any);
  return isContribution;
}

// Whether `source` is a contribution, or the result of one: then its own result names the faces. Yes also
// when this can't be told.
bool NamesItsCells(ZORISpecObject* source) {
  HRESULT code = S_OK;
  if (IsAContribution(source, code) || Failed(code)) return true;
  const ZORISpecObject_var master = TrevalonBasicServices::GetMasterFeature(source, ZORMfMasterType_Owner);
  return master && (IsAContribution(master, code) || Failed(code));
}

// Finds the feature whose result names a cell that was selected on `creatingFeature`. Null when there is
// none: then the source's own result names the cell.
ZORISpecObject_var CreatingScopeBehind(ZORISpecObject* source, ZORISpecObject* creatingFeature,
                                       const ZORFmImportType& importType) {
  const ZORIFunctionalSpecification_var specification = SpecificationOf(source);
  if (specification) {
    // Only specifications of the result type for tests may have another feature whose result names the faces.
    // For all others, the answer is null.
    ZORBoolean isOfType = FALSE;
    if (Failed(TrevalonFunctionalSpecificationInternalServices::IsAFunctionalSpecification(
            specification, isOfType, ZORFmResultType_Test)) ||
        !isOfType) {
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
  Accesses faces;
  const ZORIMfGeometryAccess_var geometry(feature);
  if (geometry) {
    const bool onOwnResult = !context || feature->IsEqual(context);
    if (Failed(InHostFrame([&] {
          onOwnResult
              ? geometry->GetBReps(faces, ZORMfBRepSelectInitMode_Faces)
              : geometry->GetBReps(ZORIGeometricalElement_var(context), faces, ZORMfBRepSelectInitMode_Faces);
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
      if (access) faces.Append(access);
    }
  }
  if (select != ZORMbiSelectObject_DropEqualLabels) {
    accesses.Append(faces);
    return S_OK;
  }
  // Of accesses with equal labels only one is appended: the last one that `geometry` has listed, or the first
  // one that was made from the scope's nodes.
  WithoutDoubles distinct(accesses);
  const int size = faces.Size();
  for (int i = 1; i <= size; ++i) distinct.Add(faces[geometry ? size + 1 - i : i]);
  return S_OK;
}

ZORBoolean TrevalonGNServices::AlreadySameLabelInList(ZORBaseUnknown* object, const Accesses& accesses,
                                                      ZORBoolean strict) {
  if (!ZORIBRepAccess_var(object) && !ZORIMfBRep_var(object)) return FALSE;
  return std::ranges::any_of(accesses, [&](const ZORBaseUnknown_var& entry) {
    if (!entry) return false;
    // With `strict`, the object itself doesn't count.
    return object->IsEqual(entry) ? !strict : HasSameLabel(entry, object);
  });
}

// ---- Forgotten

// Lets the host forget the accesses on the element or, with `all`, those of the whole container.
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
  // First come the faces that define the cell, as those that meet in an edge. Each one comes once.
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
  const int sizeBefore = accesses.Size();
  // Then each face is looked for on the result where it was selected.
  const HRESULT code = ForEach(references, [&](ZORBaseUnknown& reference) {
    const ZORIBRepAccess_var selection(&reference);
    ZORISpecObject_var feature;
    InHostFrame([&] { return selection->GetSelectingFeature(feature.Receive()); });
    // The faces of an edge between two results were selected on neither of them, so their maker is taken.
    if (!feature) InHostFrame([&] { return selection->GetInitialFeature_New(feature.Receive()); });
    return ForEach(FollowedOn(feature, selection, 2), [&](ZORBaseUnknown& access) {
      if (AlreadySameLabelInList(&access, accesses, FALSE)) return S_OK;
      accesses.Append(&access);
      features.Append(feature);
      return S_OK;
    });
  });
  if (Failed(code)) return code;
  return accesses.Size() > sizeBefore ? S_OK : S_FALSE;
}

HRESULT TrevalonGNServices::GetListOfNodeBRepAccessOnFRTC(ZORIMfBRep* brep, const Accesses& candidates,
                                                          Accesses& accesses, Accesses& frtcs) {
  if (!brep) return ArgumentError();
  using References = TrevalonNamingReferenceServices;
  Accesses knownAccesses, features;
  NamingReferences knownNodes, nodes;
  if (Failed(GetListOfBRepAccessAppuisOnFRTC(brep, knownAccesses, features)) ||
      knownAccesses.Size() != features.Size() ||
      Failed(References::GetListOfNodeNamingReference(knownAccesses, knownNodes.list)) ||
      knownNodes.list.Size() != knownAccesses.Size() ||
      Failed(References::GetListOfNodeNamingReference(brep, nodes.list))) {
    return E_FAIL;
  }
  // The accesses that are known already are tried first, then the faces of the candidates.
  bool all = true;
  for (ZORNamingReference* node : nodes.list) {
    ZORBaseUnknown_var frtc;
    ZORIBRepAccess_var access;
    References::CreateOrRetrieveBRepAccessOnFRTC(node, knownAccesses, knownNodes.list, features, candidates,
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

// Finds the selected cell of the source again in the copy, by its name. GetCreatingScopes tells whose results
// are compared.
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
  // When another feature's result names the cell, only a BRep feature is looked for, not an access.
  if (!(sourceScope == sourceFeature) && !ZORIMfBRep_var(brep)) return E_FAIL;
  return FindCorrespBRepInCopy_Face(sourceScope, copyScope, selection, access);
}

HRESULT TrevalonGNServices::FindCorrespBRepInCopy_Face(ZORBaseUnknown* source, ZORBaseUnknown* copy,
                                                       ZORIBRepAccess* access, ZORIBRepAccess** copied) {
  if (copied) *copied = nullptr;
  if (!source || !copy || !access || !copied) return ArgumentError();
  const ZORISpecObject_var from(source), to(copy);
  ZORIBRepAccess_var foundAccess(
      FromHost([&] { return ZORMfBRepServices::FindCorrespBRepInCopy(from, to, access); }));
  if (foundAccess) return HandOut(foundAccess, copied);
  // Within one document, the host can also follow the cell from one result to the other.
  ZORBoolean isSameGraph = FALSE;
  SameGraph(source, copy, isSameGraph);
  if (!isSameGraph) return E_FAIL;
  const Accesses followed = FollowedOn(to, access, 1);
  if (followed.Size()) foundAccess = followed[1];
  return HandOut(foundAccess, copied);
}

// Finds the features whose results name the selected cell in the source and in the copy. These are `source`
// and `copy` themselves, unless CreatingScopeBehind finds another feature.
HRESULT TrevalonGNServices::GetCreatingScopes(ZORISpecObject* source, ZORISpecObject* copy,
                                              ZORIBRepAccess* access, const ZORFmImportType& importType,
                                              ZORISpecObject** sourceScope, ZORISpecObject** copyScope) {
  if (sourceScope) *sourceScope = nullptr;
  if (copyScope) *copyScope = nullptr;
  if (!source || !copy || !access || !sourceScope || !copyScope) return ArgumentError();
  int type = NamedCell + 1;  // stays when the host raises an error, and is refused below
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
  ZORISpecObject_var copyResult = copy;
  unsigned int status = 0;
  if (isFRTC && (Failed(TrevalonFRTCServices::GetFunctionalResultToConnect(copy, &copyResult.Receive(),
                                                                           status, FALSE)) ||
                 !copyResult)) {
    return E_FAIL;
  }
  return HandOutBoth(creating, copyResult, sourceScope, copyScope);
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
  ZORBaseUnknown_var frtc = creatingFeature;
  // The feature may lie inside the specification and make one of its results (a generator). Then this result
  // is looked at instead.
  if (!isFRTC) {
    Accesses generators;
    OwnedList<Accesses> frtcs;
    if (!specification ||
        Failed(TrevalonFunctionalSpecificationServices::GetAllInternalGeneratorFeature(
            specification, generators, &frtcs.Receive())) ||
        frtcs.Size() != generators.Size()) {
      return E_FAIL;
    }
    const int position = generators.Locate(creatingFeature);
    if (!position) return E_FAIL;
    frtc = frtcs[position];
  }
  ZORISpecObject_var found = ScopeForImport(frtc, importType);
  return found ? HandOut(found, scopeFeature) : E_FAIL;
}

// ---- Naming nodes

// Lists the features that have made the faces of the result, each one once.
HRESULT TrevalonGNServices::GetAllGeneratorFeatures(ZORBaseUnknown* feature, Accesses& generators,
                                                    ZORMfNodeReportType type) {
  generators.RemoveAll();
  if (!feature) return ArgumentError();
  ZORBrpScope* scope = nullptr;
  GetScope(feature, &scope);
  const int size = scope ? scope->GetNbNodes(0) : 0;
  bool all = size > 0;
  FeatureSet metGenerators;
  for (int index = 1; index <= size; ++index) {
    const ZORISpecObject_var generator = FromHost([&] {
      return ZORMfGNServices::GetInitialFeature(scope->GetNode(index), type, MfFathersOrSons_InitialOnly);
    });
    if (!generator) all = false;
    if (generator && metGenerators.Add(generator)) generators.Append(generator);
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
    // Appends what the node has become in this result, or what it came from.
    InHostFrame([&] { return ZORMfGNServices::UnGroup(node, scope, type, modified); });
  }
  modified.RemoveDuplicates();
  return modified.Size() ? S_OK : E_FAIL;
}
