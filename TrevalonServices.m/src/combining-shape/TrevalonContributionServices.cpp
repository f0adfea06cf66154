// Finds contributions: those of a specification by the links to the attributes that hold its results, those
// of a combining shape in its tree.
#include "TrevalonContributionServices.h"

#include <utility>
#include <vector>

#include "Ancestors.h"
#include "ArgumentError.h"
#include "FeatureSet.h"
#include "Features.h"
#include "Flags.h"
#include "HostFrame.h"
#include "LateTypes.h"
#include "OwnedList.h"
#include "OwnerOfResult.h"
#include "Says.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCFEInternalServices.h"
#include "TrevalonCFEServices.h"
#include "TrevalonCFSServices.h"
#include "TrevalonContributionInternalServices.h"
#include "TrevalonEFSInternalServices.h"
#include "TrevalonElementaryImportServices.h"
#include "TrevalonFRTCServices.h"
#include "TrevalonFunctionalSpecificationInternalServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonImportServices.h"
#include "TrevalonServices.h"
#include "ZORFmManageContribution.h"
#include "ZORFmSearch.h"
#include "ZORICFS.h"
#include "ZORIContribution.h"
#include "ZORIDescendants.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFunctionalResultToConnect.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIFunctionalSpecificationDescription.h"
#include "ZORIMfBRep.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"

namespace {

using Basic = TrevalonBasicServices;
using Description = ZORIFunctionalSpecificationDescription_var;
using EFS = ZORIElementaryFunctionalSpecification_var;
using Specification = ZORIFunctionalSpecification_var;

// ---- From the specification

// Lists the contributions that point at the attribute or at the result in it. Without key, it lists those
// that point at the feature itself.
Features ContributionsPointingAt(ZORISpecAttrAccess* access, const ZORISpecAttrKey* key) {
  OwnedList<Features> found;
  access->ListPointingFeatures(key, ZORIContribution::ClassName(), found.Receive());
  return *found;
}

// A contribution, and the attribute that holds the result which it brings.
struct LinkedContribution {
  ZORISpecObject_var contribution;
  ZORISpecObject_var owner;
  ZORISpecAttrKey_var key;  // null in old documents, where the contribution points at the owner itself
};

// Lists what may have results: the specification, its pieces and its elementary specifications, as the mode
// selects them.
Features ListResultOwners(ZORBaseUnknown* specification, unsigned int manageMode) {
  Features owners;
  OwnedList<Features> held;
  if (Says(&TrevalonContributionServices::HasBasicContributionToManage, specification, manageMode))
    owners.Append(specification);
  const bool wantsAll = HasFlags(manageMode, ZORFmManageContribution_All);
  if (wantsAll || HasFlags(manageMode, ZORFmManageContribution_InternalFunctionalElement)) {
    TrevalonFunctionalSpecificationInternalServices::GetListOfInternalFunctionalElements(specification,
                                                                                         held.Receive());
    owners.Append(*held);
  }
  if (wantsAll || HasFlags(manageMode, ZORFmManageContribution_DressupEFS)) {
    TrevalonEFSInternalServices::GetListOfElementaryFuncSpecs(specification, held.Receive());
    owners.Append(*held);
  }
  return owners;
}

// Whether results may also lie in attributes that aren't `out`, as in imports of the old kind.
bool HoldsResultsAnywhere(ZORBaseUnknown* owner) {
  ZORAttrInOut quality = sp_OUT;
  // When `owner` is neither an import nor inside one, this fails, and `quality` stays sp_OUT.
  TrevalonImportServices::GetShapeAttributQuality(owner, quality);
  return quality != sp_OUT;
}

// Finds contributions by their links to attributes that may hold results, without asking the application for
// results. So it also finds contributions whose result is gone. It finds none in other documents.
std::vector<LinkedContribution> ContributionsOf(ZORBaseUnknown* specification, unsigned int manageMode) {
  std::vector<LinkedContribution> linked;
  const Features owners = specification ? ListResultOwners(specification, manageMode) : Features();
  for (const ZORISpecAttrAccess_var access : owners) {
    if (!access) continue;
    ZORListValZORISpecAttrKey_var keys;
    access->ListAttrKeys(keys);
    const bool anywhere = HoldsResultsAnywhere(access);
    for (const ZORISpecAttrKey_var& key : keys) {
      if (!anywhere && access->GetQuality(key) != sp_OUT) continue;
      for (const ZORBaseUnknown_var& contribution : ContributionsPointingAt(access, key)) {
        if (Basic::IsInSameSpecContainer(contribution, specification))
          linked.push_back({contribution, access, key});
      }
    }
  }
  return linked;
}

// In old documents, contributions are linked to the specification itself instead of an attribute.
std::vector<LinkedContribution> OldContributionsOf(ZORBaseUnknown* specification) {
  std::vector<LinkedContribution> linked;
  const ZORISpecAttrAccess_var access(specification);
  if (!access || !Specification(specification)) return linked;
  for (const ZORBaseUnknown_var& contribution : ContributionsPointingAt(access, nullptr)) {
    if (Basic::IsInSameSpecContainer(contribution, specification)) {
      linked.push_back({contribution, specification, nullptr});
    }
  }
  return linked;
}

// The result that the contribution brings. Null when it is missing or lies in another document.
ZORISpecObject_var BroughtResultOf(const LinkedContribution& linked) {
  ZORISpecObject_var frtc;
  unsigned int status = 0;
  if (linked.key) {
    ZORISpecAttrAccess_var(linked.owner)->GetSpecObject(linked.key, 0, frtc.Receive());
  } else {
    TrevalonFRTCServices::GetFunctionalResultToConnect(linked.contribution, &frtc.Receive(), status, FALSE);
  }
  return frtc && Basic::IsInSameSpecContainer(frtc, linked.owner) ? frtc : ZORISpecObject_var();
}

// Finds the manage mode that selects what the search asks for.
unsigned int ManageModeOf(unsigned int searchMode) {
  constexpr std::pair<unsigned int, unsigned int> modes[] = {
      {ZORFmSearch_OnlyBasic, ZORFmManageContribution_Basic},
      {ZORFmSearch_OnlyDressup, ZORFmManageContribution_DressupEFS},
      {ZORFmSearch_OnlyBasicOrDressup, ZORFmManageContribution_Basic | ZORFmManageContribution_DressupEFS},
      {ZORFmSearch_OnlyInternal, ZORFmManageContribution_InternalFunctionalElement}};
  for (const auto& [search, manage] : modes) {
    if (HasFlags(searchMode, search)) return manage | ZORFmManageContribution_Unknown;
  }
  return ZORFmManageContribution_All | ZORFmManageContribution_Unknown;
}

// Lists with one entry for each contribution: the contribution, the feature that has the result,
// and this result.
struct ContributionLists {
  ZORListValZORISpecObject_var& contributions;
  ZORListValZORISpecObject_var* owners;
  ZORListValZORISpecObject_var* frtcs;

  bool AreAllGiven() const { return owners && frtcs; }
  void Append(const ZORISpecObject_var& contribution, const ZORISpecObject_var& owner,
              const ZORISpecObject_var& frtc) {
    contributions.Append(contribution);
    owners->Append(owner);
    frtcs->Append(frtc);
  }
};

HRESULT AppendContributionsOf(ZORBaseUnknown* specification, unsigned int searchMode,
                              ContributionLists lists) {
  std::vector<LinkedContribution> found = ContributionsOf(specification, ManageModeOf(searchMode));
  if (found.empty()) found = OldContributionsOf(specification);
  for (const LinkedContribution& linked : found) {
    if (lists.AreAllGiven()) {
      lists.Append(linked.contribution, linked.owner, BroughtResultOf(linked));
    } else {
      lists.contributions.Append(linked.contribution);
    }
  }
  return S_OK;
}

HRESULT AppendContributionOfResult(const ZORIFunctionalResultToConnect_var& frtc, ContributionLists lists) {
  ZORIContribution_var contribution;
  if (Failed(frtc->GetContribution(&contribution.Receive())) || !contribution) return E_FAIL;
  if (!lists.AreAllGiven()) {
    lists.contributions.Append(contribution);
    return S_OK;
  }
  const ZORISpecObject_var owner = OwnerOfResult(*frtc);
  if (!owner) return E_FAIL;
  lists.Append(contribution, owner, frtc);
  return S_OK;
}

// ---- For one operand

ZORISpecObject_var ContributionToOperand(const std::vector<LinkedContribution>& candidates,
                                         const ZORUnicodeString& operand) {
  for (const LinkedContribution& linked : candidates) {
    ZORUnicodeString name;
    TrevalonServices::GetOperandName(linked.contribution, name);
    if (name == operand) return linked.contribution;
  }
  return nullptr;
}

// Lets `choose` take one of the specification's contributions. First `choose` gets those of the specification
// itself. If it takes none of them, it also gets those of the pieces inside, which may be many in an import.
// Last come contributions that are linked as in old documents.
template <class Choose>
ZORISpecObject_var ChooseContribution(ZORBaseUnknown* specification, Choose&& choose) {
  for (const unsigned int mode : {ZORFmManageContribution_Basic, ZORFmManageContribution_All}) {
    if (const ZORISpecObject_var found = choose(ContributionsOf(specification, mode))) return found;
  }
  return choose(OldContributionsOf(specification));
}

// The contribution that brings this result to the operand; others may feed the same operand. Without operand,
// a contribution to the result's own operand is preferred.
ZORISpecObject_var ContributionOfResult(ZORBaseUnknown* frtc, const Description& description,
                                        const ZORUnicodeString& operand) {
  return ChooseContribution(description, [&](std::vector<LinkedContribution> bringing) {
    std::erase_if(bringing,
                  [&](const LinkedContribution& linked) { return !(BroughtResultOf(linked) == frtc); });
    if (bringing.empty() || !operand.IsEmpty()) return ContributionToOperand(bringing, operand);
    ZORUnicodeString ownOperand;
    TrevalonServices::GetOperandName(frtc, ownOperand);
    const ZORISpecObject_var found = ContributionToOperand(bringing, ownOperand);
    return found ? found : bringing.front().contribution;
  });
}

// The contribution of an elementary specification to the operand. An elementary import may feed several
// operands, any other elementary specification feeds only its own.
ZORISpecObject_var ContributionOfEFS(ZORBaseUnknown* efs, const ZORUnicodeString& operand) {
  ZORBoolean isEFS = FALSE, isImported = FALSE;
  TrevalonEFSInternalServices::IsAElementaryFuncSpec(efs, isEFS, isImported);
  if (isImported) return ContributionToOperand(ContributionsOf(efs, ZORFmManageContribution_All), operand);

  ZORUnicodeString ownOperand;
  ZORISpecAttrKey_var key;
  const ZORISpecAttrAccess_var access(efs);
  TrevalonEFSInternalServices::GetElementaryFuncSpecOperandName(efs, ownOperand);
  TrevalonEFSInternalServices::GetElementaryFuncSpecFRTCAttrKey(efs, &key.Receive());
  if (!(ownOperand == operand) || !access || !key || !access->IsValued(key)) return nullptr;
  const Features pointing = ContributionsPointingAt(access, key);
  const ZORBaseUnknown_var& first = pointing[1];
  return first && Basic::IsInSameSpecContainer(first, efs) ? ZORISpecObject_var(first) : ZORISpecObject_var();
}

// ---- From the combining shape

// The element itself if it is a contribution, else the contribution whose result it is.
ZORISpecObject_var ContributionBehind(const ZORISpecObject_var& element) {
  if (ZORIContribution_var(element)) return element;
  const ZORISpecObject_var master = Basic::GetMasterFeature(element, ZORMfMasterType_Owner);
  return ZORIContribution_var(master) ? master : ZORISpecObject_var();
}

// Fills a caller's list with features, each one once.
class OnceList {
 public:
  explicit OnceList(ZORListValZORISpecObject_var& list) : m_list(list) {
    for (const ZORISpecObject_var& listed : list) m_met.Add(listed);
  }
  // Appends the feature, unless it is null or in the list already. Answers whether it was appended.
  bool Append(const ZORISpecObject_var& feature) {
    if (!feature || !m_met.Add(feature)) return false;
    m_list.Append(feature);
    return true;
  }

 private:
  ZORListValZORISpecObject_var& m_list;
  FeatureSet m_met;
};

// Lists the contributions below a combining shape, one of its elements or a boolean operation. From an
// operation, the walk goes on to its second operand. `operations` may be null.
class ShapeWalk {
 public:
  ShapeWalk(ZORListValZORISpecObject_var& contributions, ZORListValZORISpecObject_var* operations,
            unsigned int searchMode)
      : m_contributions(contributions),
        m_operations(operations ? *operations : m_unlistedOperations),
        m_listsOperations(operations != nullptr),
        m_searchMode(searchMode) {}

  HRESULT Visit(ZORBaseUnknown* element) {
    if (ZORICFS_var(element)) return VisitShape(element);
    return Says(&TrevalonCFEInternalServices::IsACFE, element, ZORFmResultType_Any) ? VisitElement(element)
                                                                                    : VisitOther(element);
  }

 private:
  HRESULT VisitShape(ZORBaseUnknown* cfs) {
    ZORListValZORISpecObject_var elements;
    if (Failed(TrevalonCFSServices::GetCFSTools(cfs, elements, m_searchMode))) return E_FAIL;
    bool all = true;
    for (const ZORISpecObject_var& element : elements) all = element && Succeeded(Visit(element)) && all;
    if (!all) return E_FAIL;
    // The boolean operations right under the combining shape only matter to those who list operations.
    if (!m_listsOperations) return S_OK;
    // VisitOperand passes over the children that are no boolean operations.
    for (const ZORISpecObject_var& child : ChildrenOf(cfs, false)) VisitOperand(child);
    return S_OK;
  }

  HRESULT VisitElement(ZORBaseUnknown* cfe) {
    if (!ZORIDescendants_var(cfe)) return E_FAIL;
    const bool atAllDepths = HasFlags(m_searchMode, ZORFmSearch_AllChildrenInCFE) ||
                             HasFlags(m_searchMode, ZORFmSearch_FuncSpecPointedByContrib);
    bool all = true;
    for (const ZORISpecObject_var& child : ChildrenOf(cfe, atAllDepths)) {
      if (ZORIContribution_var(child)) {
        m_contributions.Append(child);
      } else if (atAllDepths) {
        const HRESULT visited = VisitOperand(child);
        // The child is no operation, but may be the result of a contribution. Then this contribution is
        // listed.
        if (visited == S_FALSE) m_contributions.Append(ContributionBehind(child));
        all = Succeeded(visited) && all;
      }
    }
    return all ? S_OK : E_FAIL;
  }

  // Visits a boolean operation, a contribution or the result of a contribution. E_FAIL for anything else.
  HRESULT VisitOther(const ZORISpecObject_var& element) {
    const HRESULT visited = VisitOperand(element);
    if (visited != S_FALSE) return visited;
    const ZORISpecObject_var contribution = ContributionBehind(element);
    if (!contribution) return E_FAIL;
    m_contributions.Append(contribution);
    return S_OK;
  }

  // Visits the second operand of a boolean operation, such as the element that it removes. Each operation is
  // followed only once. S_FALSE when the feature is no boolean operation.
  HRESULT VisitOperand(const ZORISpecObject_var& operation) {
    ZORBoolean isOperation = FALSE;
    ZORISpecObject_var operand;
    Basic::IsABooleanOperation(operation, isOperation, &operand.Receive());
    if (!isOperation) return S_FALSE;
    if (!m_operations.Append(operation)) return S_OK;
    return operand ? Visit(operand) : E_FAIL;
  }

  static ZORListValZORISpecObject_var ChildrenOf(ZORBaseUnknown* father, bool atAllDepths) {
    ZORListValZORISpecObject_var children;
    const ZORIDescendants_var descendants(father);
    if (!descendants) return children;
    if (atAllDepths) {
      descendants->GetAllChildren(ZORISpecObject::ClassName(), children);
    } else {
      descendants->GetDirectChildren(ZORISpecObject::ClassName(), children);
    }
    return children;
  }

  OnceList m_contributions;
  ZORListValZORISpecObject_var m_unlistedOperations;
  OnceList m_operations;
  const bool m_listsOperations;
  const unsigned int m_searchMode;
};

// ---- Where the contributions of an element go

// How the specification above another one is found: by the reference of the lower one, or as its ancestor in
// the tree.
enum class Above { Reference, Aggregator };

// Finds the specification that decides where the element's contributions go. This is `given`, if it isn't
// null. Otherwise, for an elementary specification it is the owner, for a functional one the specification
// above, which is looked for as `above` tells. If there is none above, `deciding` stays null, with S_OK.
// S_FALSE when `given` is no specification.
HRESULT FindDecidingSpecification(ZORBaseUnknown* element, ZORBaseUnknown* given, Above above,
                                  Specification& deciding) {
  if (given) {
    deciding = given;
    return deciding ? S_OK : S_FALSE;
  }
  if (EFS(element)) {
    return TrevalonFunctionalSpecificationServices::GetFunctionalSpecification(element, &deciding.Receive());
  }
  if (!Specification(element)) return S_OK;
  const ZORISpecObject_var feature(element);
  if (!feature) return E_FAIL;
  if (above == Above::Aggregator) {
    deciding = AncestorOf<ZORIFunctionalSpecification>(feature);
    return S_OK;
  }
  ZORISpecObject_var reference;
  feature->GetReference(reference.Receive());
  deciding = reference;
  return S_OK;
}

// Calls `ask` for the specification that decides where the element's contributions go (see
// FindDecidingSpecification), and hands it out as `owner`. If there is none, a functional specification is
// asked itself, and `owner` stays null.
HRESULT AskDecidingSpecification(ZORBaseUnknown* element, ZORBaseUnknown* given, Above above,
                                 HRESULT (*ask)(ZORBaseUnknown*, ZORBoolean&), ZORBoolean& has,
                                 ZORIFunctionalSpecification** owner) {
  has = FALSE;
  if (owner) *owner = nullptr;
  if (!element) return ArgumentError();
  Specification deciding;
  const HRESULT found = FindDecidingSpecification(element, given, above, deciding);
  if (found != S_OK) return found;
  if (!deciding && !Specification(element)) return S_FALSE;
  const HRESULT code = ask(deciding ? static_cast<ZORBaseUnknown*>(deciding) : element, has);
  if (owner) *owner = deciding.Detach();
  return code;
}

}  // namespace

HRESULT TrevalonContributionServices::GetAllContributions(ZORBaseUnknown* element,
                                                          ZORListValZORISpecObject_var& contributions,
                                                          unsigned int searchMode,
                                                          ZORListValZORISpecObject_var* owners,
                                                          ZORListValZORISpecObject_var* frtcs) {
  if (!element) return ArgumentError();
  const ContributionLists lists{contributions, owners, frtcs};
  if (Specification(element) || EFS(element)) {
    return InHostFrame([&] { return AppendContributionsOf(element, searchMode, lists); });
  }
  if (const ZORIFunctionalResultToConnect_var frtc(element); frtc)
    return AppendContributionOfResult(frtc, lists);

  const bool isOfAShape = Says(&TrevalonCFEServices::IsInternalCFE, element, nullptr) ||
                          ZORICFS_var(element) || AncestorOf<ZORICFS>(element);
  return isOfAShape ? GetContributionList(element, contributions, nullptr, searchMode) : S_OK;
}

HRESULT TrevalonContributionServices::GetContributionList(ZORBaseUnknown* element,
                                                          ZORListValZORISpecObject_var& contributions,
                                                          ZORListValZORISpecObject_var* booleanOperations,
                                                          unsigned int searchMode) {
  if (!element) return ArgumentError();
  return ShapeWalk(contributions, booleanOperations, searchMode).Visit(element);
}

HRESULT TrevalonContributionServices::GetContribution(ZORBaseUnknown* element,
                                                      const ZORUnicodeString& operand,
                                                      ZORISpecObject** contribution) {
  if (!element || !contribution) return ArgumentError();
  *contribution = nullptr;
  if (Specification(element)) {
    ZORISpecObject_var found =
        ChooseContribution(element, [&](const std::vector<LinkedContribution>& linked) {
          return ContributionToOperand(linked, operand);
        });
    HandOut(found, contribution);
    // A specification may have no such contribution, which is no failure.
    return S_OK;
  }
  if (EFS(element)) {
    ZORISpecObject_var found = ContributionOfEFS(element, operand);
    return found ? HandOut(found, contribution) : E_FAIL;
  }
  ZORBoolean isFRTC = FALSE;
  Description description;
  if (Failed(TrevalonFRTCServices::IsAFRTC(element, isFRTC, &description.Receive())) || !description) {
    return E_FAIL;
  }
  ZORISpecObject_var found = ContributionOfResult(element, description, operand);
  return found ? HandOut(found, contribution) : E_FAIL;
}

HRESULT TrevalonContributionServices::GetContribution(ZORBaseUnknown* element,
                                                      const ZORUnicodeString& operand,
                                                      ZORISpecObject** contribution,
                                                      ZORISpecObject** resultOut) {
  if (!element || !contribution || !resultOut) return ArgumentError();
  *resultOut = nullptr;
  const HRESULT code = GetContribution(element, operand, contribution);
  if (Failed(code) || !*contribution) return E_FAIL;
  return Failed(TrevalonContributionInternalServices::GetContributionResultOut(*contribution, resultOut))
             ? E_FAIL
             : code;
}

// The input context is the shape that the contribution starts from.
HRESULT TrevalonContributionServices::GetContributionInputContext(ZORIFunctionalSpecification* specification,
                                                                  ZORBaseUnknown* frtc,
                                                                  const ZORUnicodeString& operand,
                                                                  ZORISpecObject** context) {
  if (!specification || !frtc || !context) return ArgumentError();
  *context = nullptr;
  ZORBoolean isFRTC = FALSE;
  Description description;
  TrevalonFRTCServices::IsAFRTC(frtc, isFRTC, &description.Receive());
  if (!description || !(description == specification)) return E_FAIL;

  ZORBaseUnknown* const contributor = operand.IsEmpty() ? frtc : specification;
  ZORISpecObject_var contribution;
  if (Failed(GetContribution(contributor, operand, &contribution.Receive())) || !contribution) return E_FAIL;
  return Failed(Basic::GetResultIn(contribution, context)) || !*context ? S_FALSE : S_OK;
}

HRESULT TrevalonContributionServices::WhereAreTheContributions(ZORBaseUnknown* specification,
                                                               ZORListValZORUnicodeString& operands,
                                                               unsigned int manageMode,
                                                               ZORListValZORISpecObject_var* contributions) {
  if (!specification) return ArgumentError();
  ZORBoolean withInternal = FALSE;
  if (HasFlags(manageMode, ZORFmManageContribution_All) && Specification(specification)) {
    TrevalonCFEServices::WithInternalCFE(specification, withInternal);
  }
  // Only the specification's own contributions count if the mode has the bit InInternalCFE or Basic, or if it
  // has the bit All and the specification owns combining-shape elements.
  const bool onlyOwn = withInternal || HasFlags(manageMode, ZORFmManageContribution_InInternalCFE) ||
                       HasFlags(manageMode, ZORFmManageContribution_Basic);
  const auto append = [&](const LinkedContribution& linked, ZORListValZORISpecObject_var* list) {
    ZORUnicodeString operand;
    TrevalonServices::GetOperandName(linked.contribution, operand);
    if (operand.IsEmpty()) return;
    operands.Append(operand);
    if (list) list->Append(linked.contribution);
  };

  const int sizeBefore = operands.Size();
  for (const LinkedContribution& linked : ContributionsOf(specification, manageMode)) {
    if (!onlyOwn || linked.owner == specification) append(linked, contributions);
  }
  if (operands.Size() > sizeBefore) return S_OK;
  for (const LinkedContribution& linked : OldContributionsOf(specification)) append(linked, nullptr);
  return S_OK;
}

HRESULT TrevalonContributionServices::HasContribution(ZORBaseUnknown* element, ZORBoolean& has,
                                                      unsigned int searchMode) {
  has = FALSE;
  if (!element) return ArgumentError();
  ZORListValZORISpecObject_var contributions;
  const HRESULT code = GetContributionList(element, contributions, nullptr, searchMode);
  has = contributions.Size() > 0;
  return code;
}

HRESULT TrevalonContributionServices::HasContributionInCFS(ZORBaseUnknown* element,
                                                           ZORBaseUnknown* specification, ZORBoolean& has,
                                                           ZORIFunctionalSpecification** owner) {
  has = FALSE;
  if (owner) *owner = nullptr;
  if (!element) return ArgumentError();
  const bool isEFS = EFS(element);
  if (!isEFS && !Specification(element)) return S_FALSE;
  Specification deciding;
  const HRESULT found = FindDecidingSpecification(element, specification, Above::Reference, deciding);
  if (found != S_OK) return Failed(found) ? E_FAIL : S_FALSE;
  if (isEFS && !deciding) return S_FALSE;

  ZORBoolean isElementaryImport = FALSE, withInternal = FALSE;
  if (isEFS) TrevalonElementaryImportServices::IsAElementaryImport(element, isElementaryImport);
  // A dress-up always feeds the combining shape, even if its specification has internal elements.
  if (deciding && (!isEFS || isElementaryImport)) {
    TrevalonCFEServices::WithInternalCFE(deciding, withInternal);
  }
  has = !withInternal;
  if (owner) *owner = deciding.Detach();
  return S_OK;
}

HRESULT TrevalonContributionServices::HasContributionInDressupCFE(ZORBaseUnknown* element,
                                                                  ZORBaseUnknown* specification,
                                                                  ZORBoolean& has,
                                                                  ZORIFunctionalSpecification** owner) {
  return AskDecidingSpecification(element, specification, Above::Reference,
                                  &TrevalonCFEServices::WithDressupCFE, has, owner);
}

HRESULT TrevalonContributionServices::HasContributionInInternalCFE(ZORBaseUnknown* element,
                                                                   ZORBaseUnknown* specification,
                                                                   ZORBoolean& has,
                                                                   ZORIFunctionalSpecification** owner) {
  return AskDecidingSpecification(element, specification, Above::Aggregator,
                                  &TrevalonCFEServices::WithInternalCFE, has, owner);
}

HRESULT TrevalonContributionServices::HasBasicContributionToManage(ZORBaseUnknown* element,
                                                                   unsigned int manageMode, ZORBoolean& has) {
  has = FALSE;
  if (!element) return ArgumentError();
  if (HasFlags(manageMode,
               ZORFmManageContribution_InternalFunctionalElement | ZORFmManageContribution_InInternalCFE)) {
    return HasContributionInInternalCFE(element, nullptr, has);
  }
  has = HasFlags(manageMode, ZORFmManageContribution_All) ||
        HasFlags(manageMode, ZORFmManageContribution_Basic);
  return S_OK;
}

// Whether the contributions of the specifications inside this one are managed, too. Any mode asks for that,
// unless this one owns combining-shape elements: then the mode must ask both for these elements and for the
// specifications inside.
HRESULT TrevalonContributionServices::HasInternalFunctionalElementToManage(ZORBaseUnknown* specification,
                                                                           unsigned int manageMode,
                                                                           ZORBoolean& has) {
  has = FALSE;
  if (!specification) return ArgumentError();
  ZORBoolean withInternal = FALSE;
  if (Failed(TrevalonCFEServices::WithInternalCFE(specification, withInternal))) return E_FAIL;
  has = !withInternal || HasFlags(manageMode, ZORFmManageContribution_InternalFunctionalElement |
                                                  ZORFmManageContribution_InInternalCFE);
  return S_OK;
}

HRESULT TrevalonContributionServices::IsAValidElemToAggregateInContribution(ZORBaseUnknown* element,
                                                                            ZORBaseUnknown* contribution,
                                                                            ZORBoolean& valid) {
  valid = FALSE;
  if (!element || !contribution) return ArgumentError();
  const bool isSolid = IsAKindOf(contribution, "ShapeContribution");
  const bool isSurfacic = IsAKindOf(contribution, "QORGeomContribution");
  valid = (isSolid && IsAKindOf(element, "Solid")) || (isSurfacic && IsAKindOf(element, "QORGeom")) ||
          ((isSolid || isSurfacic) && ZORIMfBRep_var(element));
  return S_OK;
}
