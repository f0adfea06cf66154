// Brings contributions in line with the operands that their specifications feed. A walk goes from an element
// down to its specifications and what these hold inside.
#include <algorithm>
#include <vector>

#include "Answers.h"
#include "ArgumentError.h"
#include "CombiningShapes.h"
#include "FeatureSet.h"
#include "Features.h"
#include "FedOperands.h"
#include "Flags.h"
#include "HostFrame.h"
#include "KeptLastError.h"
#include "OwnedList.h"
#include "ReturnNewError.h"
#include "Says.h"
#include "SpecificationsIn.h"
#include "TopicTrace.h"
#include "TrevalonBRepServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCFEServices.h"
#include "TrevalonContributionInternalServices.h"
#include "TrevalonContributionOptimLinkServices.h"
#include "TrevalonContributionServices.h"
#include "TrevalonEFSInternalServices.h"
#include "TrevalonErrorServices.h"
#include "TrevalonFunctionalSpecificationInternalServices.h"
#include "TrevalonGeometryServices.h"
#include "TrevalonImportDressupServices.h"
#include "TrevalonSynchronizableFuncSpecServices.h"
#include "ZORError.h"
#include "ZORFmManageContribution.h"
#include "ZORFmSearch.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalSet.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIFunctionalSpecificationDescription.h"
#include "ZORISpecAttrKey.h"
#include "ZORISpecObject.h"
#include "ZORMbiErrorServices.h"

namespace {

using Basic = TrevalonBasicServices;
using Contributions = TrevalonContributionServices;
using Description = ZORIFunctionalSpecificationDescription_var;
using EFS = ZORIElementaryFunctionalSpecification_var;
using Errors = TrevalonErrorObjServices;
using InternalContributions = TrevalonContributionInternalServices;
using InternalSpecs = TrevalonFunctionalSpecificationInternalServices;
using Names = ZORListValZORUnicodeString;
using Specification = ZORIFunctionalSpecification_var;

// ---- One specification in one place

// The operands that a specification should feed. The other lists tell for each of them how its contribution
// is made, and may be null.
struct WantedContributions {
  const Names* operands = nullptr;
  const ZORRawCollint* types = nullptr;
  const Names* catalogs = nullptr;
  const Names* startups = nullptr;
};

bool HasName(const Names* names, const ZORUnicodeString& name) { return names && names->Locate(name) != 0; }

// Where the contribution for an operand goes: into the combining shape or, when `cfes` are given, into the
// element for this operand.
ZORBaseUnknown_var ReceiverFor(const ZORUnicodeString& operand, ZORICFS* cfs, const Features* cfes) {
  if (!cfes) return ZORBaseUnknown_var(cfs);
  for (const ZORBaseUnknown_var& cfe : *cfes) {
    if (!operand.IsEmpty() && cfe && TrevalonCFEServices::GetCFEOperandName(cfe) == operand) return cfe;
  }
  return nullptr;
}

HRESULT AddWantedContribution(ZORBaseUnknown* specification, int position, const WantedContributions& wanted,
                              ZORICFS* cfs, const Features* cfes, unsigned int mode) {
  const ZORUnicodeString& operand = (*wanted.operands)[position];
  const ZORBaseUnknown_var receiver = ReceiverFor(operand, cfs, cfes);
  if (!receiver) return E_FAIL;
  const int type = wanted.types ? (*wanted.types)[position] : ZORFmContributionType_None;
  return Contributions::AddContribution(receiver, specification, operand, mode,
                                        static_cast<ZORFmContributionType>(type),
                                        wanted.catalogs ? &(*wanted.catalogs)[position] : nullptr,
                                        wanted.startups ? &(*wanted.startups)[position] : nullptr, cfs);
}

// Takes the contributions that the operand still needs out of `obsolete`. Answers whether none is missing:
// each result has a contribution or, if there are no results, the operand has any.
bool KeepContributionsTo(const FedOperands& fed, const ZORUnicodeString& operand,
                         std::vector<StandingContribution>& obsolete) {
  const std::vector<ResultToConnect> results = fed.GetResults(operand);
  FeatureSet feeding, served;
  for (const ResultToConnect& result : results) feeding.Add(result.frtc);
  // Without results it can't be told which contributions to the operand are obsolete, so all of them stay.
  const size_t keptCount = std::erase_if(obsolete, [&](const StandingContribution& each) {
    if (each.operand != operand || !(results.empty() || feeding.Has(each.frtc))) return false;
    served.Add(each.frtc);
    return true;
  });
  return keptCount && std::ranges::all_of(results, [&](const auto& each) { return served.Has(each.frtc); });
}

HRESULT RetireContributions(const std::vector<StandingContribution>& contributions) {
  bool all = true;
  for (const StandingContribution& each : contributions) {
    all = Succeeded(InternalContributions::RetireContribution(each.contribution)) && all;
  }
  return all ? S_OK : E_FAIL;
}

// Removes the contributions that have come since `kept` was read.
HRESULT RetireAllBut(const std::vector<StandingContribution>& kept, const FedOperands& fed) {
  std::vector<StandingContribution> standing;
  FeatureSet keptContributions;
  for (const StandingContribution& each : kept) keptContributions.Add(each.contribution);
  if (Failed(fed.ReadContributions(standing))) return E_FAIL;
  std::erase_if(standing,
                [&](const StandingContribution& each) { return keptContributions.Has(each.contribution); });
  return RetireContributions(standing);
}

// Adds the missing contributions first, then removes the obsolete ones: if a contribution can't be added, all
// of them stay as they were. Operands in `excluded` get no new contribution.
HRESULT ServeOperands(ZORBaseUnknown* specification, ZORICFS* cfs, const Features* cfes,
                      const Names* excluded, const WantedContributions& wanted, unsigned int mode) {
  const FedOperands fed(specification);
  std::vector<StandingContribution> standing;
  if (Failed(fed.ReadContributions(standing))) return E_FAIL;
  std::vector<StandingContribution> obsolete = standing;
  std::vector<int> missing;
  const int size = wanted.operands ? wanted.operands->Size() : 0;
  for (int i = 1; i <= size; ++i) {
    const ZORUnicodeString& operand = (*wanted.operands)[i];
    if (!KeepContributionsTo(fed, operand, obsolete) && !HasName(excluded, operand)) missing.push_back(i);
  }

  // An import doesn't always name the operands of its dress-ups. So the dress-ups keep their contributions.
  std::erase_if(obsolete, [&](const StandingContribution& each) { return fed.IsImportedDressup(each); });
  // Operands without result get no contribution yet. But if all operands are `missing`, and none of
  // them has a result, AddContribution is called all the same, and fails.
  std::vector<int> ready = missing;
  std::erase_if(ready, [&](int i) { return fed.HasNoResult((*wanted.operands)[i]); });
  if (!ready.empty() || std::ssize(missing) < size) missing = ready;

  for (const int i : missing) {
    const auto add = [&] { return AddWantedContribution(specification, i, wanted, cfs, cfes, mode); };
    if (Succeeded(InApplicationFrame(add))) continue;
    const KeptLastError reason;
    RetireAllBut(standing, fed);
    return E_FAIL;
  }
  const HRESULT retired = RetireContributions(obsolete);
  // The obsolete contributions have given their colours back to the results. For a functional specification,
  // the new contributions take them from there.
  if (!missing.empty() && !obsolete.empty())
    TrevalonBRepServices::MoveBRepFeaturesForColorOnContributions(specification);
  return retired;
}

void TraceMissingElements(ZORICFS* cfs, const Names& operands, const Names& missing) {
  const auto list = [](const Names& names) {
    ZORUnicodeString text;
    for (const ZORUnicodeString& name : names) text = text + " " + name;
    return text;
  };
  const ZORUnicodeString line = " ========================================================================= ";
  for (const ZORUnicodeString& text :
       {line, ZORUnicodeString(" CFS Not correctly initilalized :  ManageContribution"),
        "iCFS                        " + Dump(cfs), "ListOfOperandName           " + list(operands),
        "MissingBuckets              " + list(missing), line}) {
    ZORTrace(ZORTraceKind::Error, text);
  }
}

// Lets the combining shape make missing elements for the operands. But an empty combining shape stays empty
// if the specification wants that. S_FALSE when the specification may not contribute yet.
HRESULT PrepareShape(ZORICFS* cfs, ZORBaseUnknown* specification, const Names& operands) {
  ZORBoolean manageLocked = FALSE, initEmptyLocked = FALSE, changeLocked = FALSE;
  if (Failed(Contributions::GetManageContributionLockedAndInitEmptyCFSLockedFlags(
          cfs, specification, manageLocked, initEmptyLocked, changeLocked))) {
    return E_FAIL;
  }
  if (!initEmptyLocked && Failed(Contributions::ProvideElements(cfs, operands))) return E_FAIL;
  return manageLocked ? S_FALSE : S_OK;
}

void TraceManagement(const char* what, ZORBaseUnknown* specification, ZORICFS* cfs) {
  Trace("Update", [&] {
    const ZORISpecObject_var feature(specification);
    const bool isUpToDate = feature && feature->IsUpToDate(nullptr);
    return ZORUnicodeString(what) + " of FuncSpec " + Dump(specification) +
           (isUpToDate ? " <Updated> " : " <NotUpdated> ") + " in CFS " + Dump(cfs);
  });
}

// The operands that the combining shape may lack.
HRESULT ReadOptionalOperands(ZORBaseUnknown* cfs, Names& operands) {
  const HRESULT code =
      TrevalonCFSServices::GetCFSOperandsName(cfs, ZORICFSInfos::FM_CFSOperandsContext_Optional, operands);
  return Failed(code) && code != E_NOTIMPL ? E_FAIL : S_OK;
}

// Lets the combining shape manage the contributions, for its type may do that in a way of its own.
HRESULT AskShapeToManage(ZORICFS* cfs, ZORBaseUnknown* specification, const Names& operands) {
  if (const Specification functional(specification); functional) {
    return cfs->ManageContributions(functional, operands);
  }
  const EFS efs(specification);
  return efs ? cfs->ManageContributions(efs, operands) : E_FAIL;
}

// ---- Everything of an element

// Tells the walk where the contributions go, and which ones it manages.
struct Walk {
  // A combining shape; a set or body, which means its combining shapes; or the specification that owns the
  // elements `cfes`. Null while it has to be found.
  ZORBaseUnknown* target;
  unsigned int mode;
  const Features* cfes;   // the elements inside a specification, or null
  const Names* excluded;  // operands that may lack an element: they get no new contribution
  ZORBaseUnknown* cfs;    // the combining shape that tells these operands; null: the specification's own
  ZORError** error;
  ZORICFS* shape = nullptr;  // the target's combining shape, when it is known

  bool Has(unsigned int option) const { return HasFlags(mode, option); }
  // Elements inside a specification get contributions only when `mode` asks both for these elements and for
  // the specifications inside.
  bool FillsInternalElements() const {
    return Has(ZORFmManageContribution_InInternalCFE | ZORFmManageContribution_InternalFunctionalElement);
  }
};

// Creates contributions that the element lacks, and removes those that it doesn't need any more, as far as
// walk.mode asks for it.
HRESULT ManageElement(ZORBaseUnknown* element, const Walk& walk);

// Calls `manageOne` for each element. Stops at the first failure that comes with an error, and hands this
// error out. S_FALSE when none failed, but one had nothing to do.
template <class List, class ManageOne>
HRESULT ManageEach(const List& elements, ZORError** errorOut, ManageOne&& manageOne) {
  HRESULT result = S_OK;
  for (const auto& element : elements) {
    ZORError* error = nullptr;
    const HRESULT code = manageOne(element, &error);
    if (Failed(code)) result = E_FAIL;
    if (code == S_FALSE && result == S_OK) result = S_FALSE;
    if (Failed(code) && error) {
      TrevalonErrorServices::ManageReturnedBasicError(__FILE__, __LINE__, error, errorOut);
      break;
    }
    if (error) error->Flush();
  }
  return result;
}

HRESULT ManageEach(const Features& elements, Walk walk) {
  ZORError** const errorOut = walk.error;
  return ManageEach(elements, errorOut, [&](ZORBaseUnknown* element, ZORError** error) {
    walk.error = error;
    return element ? ManageElement(element, walk) : E_FAIL;
  });
}

// Manages what the element contributes to the combining shapes of `place`.
HRESULT ManageInShapesOf(ZORBaseUnknown* place, ZORBaseUnknown* element, const Walk& walk) {
  ZORListValZORICFS_var shapes;
  if (Failed(ListCombiningShapes(place, shapes))) return E_FAIL;
  return ManageEach(shapes, walk.error, [&](ZORICFS* cfs, ZORError** error) {
    return ManageElement(element, {cfs, walk.mode, nullptr, nullptr, nullptr, error});
  });
}

using ReadFeatures = HRESULT (*)(ZORBaseUnknown*, Features*&);

// Manages the elements that `read` lists. If `read` fails, nothing is managed, and the answer is S_OK.
HRESULT ManageListed(ReadFeatures read, ZORBaseUnknown* specification, const Walk& walk) {
  OwnedList<Features> elements;
  return Failed(read(specification, elements.Receive())) ? S_OK : ManageEach(*elements, walk);
}

HRESULT ManageSpecificationsOf(ZORBaseUnknown* setOrBody, const Walk& walk) {
  OwnedList<Features> specifications;
  const HRESULT code = ListSpecificationsIn(setOrBody, specifications);
  return Failed(code) || !specifications.Get() ? E_FAIL : ManageEach(*specifications, walk);
}

// ---- Results, once the contributions stand

HRESULT ManageResult(ZORBaseUnknown* element, unsigned int mode, ZORBaseUnknown* frtc, ZORError** errorOut) {
  ZORError* error = nullptr;
  const HRESULT code = TrevalonGeometryServices::ManageResult(element, mode, &error, frtc);
  TrevalonErrorServices::ManageReturnedBasicError(__FILE__, __LINE__, error,
                                                  Failed(code) ? errorOut : nullptr);
  return code;
}

HRESULT ManageResultsToConnect(ZORIFunctionalSpecificationDescription* description, const Walk& walk) {
  std::vector<ResultToConnect> results;
  if (Failed(ReadResultsToConnect(description, ZORFmManageContribution_All, results)) || results.empty()) {
    return E_FAIL;
  }
  const HRESULT code = ManageEach(results, walk.error, [&](const ResultToConnect& result, ZORError** error) {
    return result.frtc ? ManageResult(result.frtc, walk.mode, nullptr, error) : E_FAIL;
  });
  return Failed(code) ? E_FAIL : S_OK;
}

// Returns the mode with which ManageResult is called for the dress-up. With mode 0, ManageResult fails. Where
// only a build is asked for, the dress-up is updated all the same if the shape that it starts from is up to
// date.
unsigned int DressupModeOf(const EFS& dressup, const Walk& walk) {
  if (walk.Has(ZORFmManageContribution_WithUpdate)) return ZORFmManageContribution_WithUpdate;
  if (!walk.Has(ZORFmManageContribution_WithBuild)) return 0;
  ZORISpecObject_var context;
  if (!dressup || Failed(dressup->GetInputContext(&context.Receive())) || !context) return 0;
  const ZORISpecObject_var master = Basic::GetMasterFeature(context, ZORMfMasterType_Owner);
  // An input that is the result of a feature has this feature as master. An input that is the contribution of
  // another dress-up has no master, and is asked itself.
  const ZORISpecObject_var& maker = master ? master : context;
  return maker->IsUpToDate(nullptr) ? ZORFmManageContribution_WithUpdate : ZORFmManageContribution_WithBuild;
}

// Builds an imported dress-up whose contribution has an optimised link, and marks this contribution for the
// update: over an optimised link, a new result doesn't mark it.
HRESULT ManageImportedDressup(ZORBaseUnknown* element, const Walk& walk) {
  ZORBoolean isDressup = FALSE, isOptimized = FALSE, isNeutral = FALSE;
  ZORBaseUnknown_var import;
  ZORISpecObject_var frtc, contribution;
  if (Failed(TrevalonImportDressupServices::IsAImportDressupEFS(element, isDressup, &import.Receive(),
                                                                &frtc.Receive(), &contribution.Receive()))) {
    return E_FAIL;
  }
  if (!isDressup) return S_OK;
  using Links = TrevalonContributionOptimLinkServices;
  if (!frtc || !contribution ||
      Failed(Links::HasOptimizedLinkContributionToFRTC(element, contribution, isOptimized, sp_NEUTRAL,
                                                       isNeutral))) {
    return E_FAIL;
  }
  if (!isOptimized || !isNeutral) return S_OK;
  if (Failed(Links::TouchContribution(contribution))) return E_FAIL;
  const unsigned int mode = DressupModeOf(element, walk);
  if (mode != ZORFmManageContribution_WithBuild) return ManageResult(element, mode, frtc, walk.error);
  // What the dress-up works on may not exist before the shape is built. So an error doesn't count here.
  ManageResult(element, mode, frtc, nullptr);
  ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
  return S_OK;
}

unsigned int SearchModeOf(const Walk& walk) {
  return walk.Has(ZORFmManageContribution_Basic) && !walk.Has(ZORFmManageContribution_ElementaryImport)
             ? ZORFmSearch_OnlyBasic
             : ZORFmSearch_Std;
}

// Builds or updates what the specification contributes, if the mode asks for it.
HRESULT ManageResults(ZORIFunctionalSpecificationDescription* description, const Walk& walk) {
  if (!walk.Has(ZORFmManageContribution_WithUpdate) && !walk.Has(ZORFmManageContribution_WithBuild)) {
    return S_OK;
  }
  std::vector<BroughtResult> contributions;
  if (Failed(ReadContributions(description, SearchModeOf(walk), contributions))) return E_FAIL;
  if (walk.Has(ZORFmManageContribution_EvaluateInternalFRTCResult) &&
      Failed(ManageResultsToConnect(description, walk))) {
    return E_FAIL;
  }
  if (walk.Has(ZORFmManageContribution_DressupEFS) && Failed(ManageImportedDressup(description, walk))) {
    return E_FAIL;
  }
  const HRESULT code =
      ManageEach(contributions, walk.error, [&](const BroughtResult& brought, ZORError** error) {
        const auto& [contribution, owner, frtc] = brought;
        return owner && frtc ? ManageResult(contribution, walk.mode, frtc, error) : E_FAIL;
      });
  return Failed(code) ? E_FAIL : S_OK;
}

// ---- A specification that tells its operands

// Brings the specification's contributions to one combining shape in line.
HRESULT ManageInShape(ZORICFS* cfs, ZORIFunctionalSpecificationDescription* description,
                      const Names& operands, const Walk& walk) {
  ZORBoolean manageLocked = FALSE, initEmptyLocked = FALSE, changeLocked = FALSE, goesToCFS = FALSE;
  if (Failed(Contributions::GetManageContributionLockedAndInitEmptyCFSLockedFlags(
          cfs, description, manageLocked, initEmptyLocked, changeLocked))) {
    return E_FAIL;
  }
  if (manageLocked) return S_OK;
  if (Failed(Contributions::HasContributionInCFS(description, nullptr, goesToCFS))) return E_FAIL;
  // The specification feeds elements inside another specification instead.
  if (!goesToCFS) return S_OK;
  const HRESULT code = AskShapeToManage(cfs, description, operands);
  if (Failed(code)) return code;
  const HRESULT results = ManageResults(description, walk);
  return Failed(results) ? results : code;
}

bool IsHeldInside(ZORBaseUnknown* specification) {
  return Says(&InternalSpecs::IsAnInternalFunctionalElement, specification);
}

// Lets a specification inside the target contribute to the elements that the target owns. E_FAIL when the
// mode doesn't ask for that.
HRESULT ContributeToElementsInside(ZORIFunctionalSpecificationDescription* description, const Names& operands,
                                   const Walk& walk) {
  if (!walk.FillsInternalElements()) return E_FAIL;
  // A specification that no other one holds inside doesn't feed the target's elements.
  if (!IsHeldInside(description) || !walk.cfes) return S_OK;
  WantedContributions wanted;
  wanted.operands = &operands;
  const HRESULT code = ServeOperands(description, walk.shape, walk.cfes, walk.excluded, wanted, walk.mode);
  return Failed(code) ? code : ManageResults(description, walk);
}

bool IsSetOrBody(ZORBaseUnknown* element) {
  return AnswersAny<ZORIFunctionalSet, ZORIFunctionalBody>(element);
}

HRESULT ManageOperands(ZORIFunctionalSpecificationDescription* description, const Names& operands,
                       const Walk& walk) {
  if (!walk.target) return ArgumentError();
  if (const ZORICFS_var cfs(walk.target); cfs) return ManageInShape(cfs, description, operands, walk);
  if (Specification(walk.target)) return ContributeToElementsInside(description, operands, walk);
  return IsSetOrBody(walk.target) ? ManageInShapesOf(walk.target, description, walk) : E_FAIL;
}

// Fails when the walk has elements, but not all that the operands need. The error names the operands without
// element, and those that have one.
HRESULT CheckElementsFor(const Names& operands, ZORBaseUnknown* element, const Walk& walk) {
  if (!walk.cfes || !walk.cfes->Size() || !operands.Size()) return S_OK;
  Names served, missing;
  if (Failed(TrevalonCFEServices::GetListOfCFEOperandName(walk.cfes, served))) return E_FAIL;
  for (const ZORUnicodeString& operand : operands) {
    if (!served.Locate(operand) && !HasName(walk.excluded, operand)) missing.Append(operand);
  }
  if (!missing.Size()) return S_OK;
  ZORError* error = Errors::NewError_0129_BadOperandsToConnectWihoutInternalCFE(
      __FILE__, __LINE__, element, walk.target, missing, served, "");
  return TrevalonErrorServices::ManageReturnedError(__FILE__, __LINE__, E_FAIL, error, walk.error, TRUE);
}

// Manages an elementary specification, or a specification that another one holds inside.
HRESULT ManageInternalElement(ZORBaseUnknown* element, const Walk& walk) {
  const Description description(element);
  if (!description) return E_FAIL;
  if (!walk.Has(ZORFmManageContribution_WithoutComputeOperandsToConnect)) {
    const HRESULT computed = description->ComputeOperandsToConnect();
    if (Failed(computed)) {
      return ReturnNewError(&Errors::NewError_0073_ErrorInOperandToConnectManagement, description, "");
    }
    // The type wants its contributions left as they are.
    if (computed == S_FALSE) return S_FALSE;
  }
  Names operands;
  const HRESULT told = description->GetOperandsToConnect(operands);
  if (told != S_OK) return Failed(told) ? E_FAIL : S_FALSE;
  const HRESULT served = CheckElementsFor(operands, element, walk);
  return Failed(served) ? served : ManageOperands(description, operands, walk);
}

// Lets the type create and remove its elementary specifications, unless the mode has the bit Basic. With the
// bit WithoutManageElementaryFunctionalSpecifications, the existing ones are managed instead, if the mode
// asks for them. S_FALSE: the specification's own contributions are to stay as they are.
HRESULT ManageElementarySpecifications(ZORIFunctionalSpecificationDescription* description,
                                       const Walk& walk) {
  if (!walk.Has(ZORFmManageContribution_WithoutManageElementaryFunctionalSpecifications)) {
    ZORBoolean changed = FALSE;
    return walk.Has(ZORFmManageContribution_Basic)
               ? S_OK
               : description->ManageElementaryFunctionalSpecifications(changed, walk.mode);
  }
  const bool areMeant = walk.Has(ZORFmManageContribution_All) || walk.Has(ZORFmManageContribution_EFS) ||
                        walk.Has(ZORFmManageContribution_DressupEFS);
  return areMeant
             ? ManageListed(&TrevalonEFSInternalServices::GetListOfElementaryFuncSpecs, description, walk)
             : S_OK;
}

// The elements inside the specification, and the operands that may be missing there.
struct InternalElements {
  OwnedList<Features> cfes;
  Names excluded;
  ZORICFS_var shape;  // null when the walk has a `cfs`, or its target is no specification

  HRESULT Read(ZORBaseUnknown* specification, const Walk& walk) {
    if (!walk.cfes && Failed(TrevalonCFEServices::GetListOfCFE(specification, cfes.Receive()))) return E_FAIL;
    if (!Specification(walk.target)) return S_OK;
    if (walk.cfs) return ReadOptionalOperands(walk.cfs, excluded);
    shape = CombiningShapeOf(specification);
    return shape ? ReadOptionalOperands(shape, excluded) : E_FAIL;
  }
};

// Manages a specification that no other one holds inside: first its elementary specifications, then its
// operands, then the specifications inside it, as far as the mode asks for them.
HRESULT ManageSpecification(const Description& description, Walk walk) {
  InternalElements internalElements;
  HRESULT prepared = S_OK;
  if (walk.Has(ZORFmManageContribution_InInternalCFE)) {
    prepared = internalElements.Read(description, walk);
    if (internalElements.cfes.Get()) walk.cfes = internalElements.cfes.Get();
    walk.excluded = internalElements.excluded.Size() ? &internalElements.excluded : nullptr;
    walk.shape = internalElements.shape;  // spares a search for each new contribution
  }
  if (Succeeded(prepared) && !walk.Has(ZORFmManageContribution_WithoutComputeOperandsToConnect)) {
    prepared = description->ComputeAllOperandsToConnect(walk.mode);
  }
  if (Failed(prepared)) {
    return ReturnNewError(&Errors::NewError_0073_ErrorInOperandToConnectManagement, description, "");
  }

  const HRESULT elementary = ManageElementarySpecifications(description, walk);
  if (Failed(elementary)) {
    return ReturnNewError(&Errors::NewError_0072_ErrorInEFSManagement, description, "");
  }
  // The specification's own contributions are to stay as they are.
  if (elementary != S_OK) return S_OK;

  if (!walk.FillsInternalElements()) {
    Names operands;
    const HRESULT told = description->GetAllOperandsToConnect(operands, walk.mode);
    if (Failed(told)) return E_FAIL;
    // With an empty list, the specification loses its contributions. But if the mode doesn't ask for its own
    // operands, an empty list tells nothing.
    const bool isTold =
        operands.Size() || Says(&Contributions::HasBasicContributionToManage, description, walk.mode);
    if (told == S_OK && isTold && Failed(ManageOperands(description, operands, walk))) return E_FAIL;
  }
  ZORBoolean withInternal = FALSE;
  if (Failed(Contributions::HasInternalFunctionalElementToManage(description, walk.mode, withInternal))) {
    return E_FAIL;
  }
  if (!withInternal) return S_OK;
  return Failed(ManageListed(&InternalSpecs::GetListOfFunctionalSubElements, description, walk)) ? E_FAIL
                                                                                                 : S_OK;
}

// Gives the holder an element and a result for each operand that the specification inside it feeds, and for
// which the holder has no element yet. S_FALSE when nothing was made, for example because the holder has no
// elements at all.
HRESULT ProvideInternalElements(ZORBaseUnknown* holder, const Description& description) {
  using Results = TrevalonSynchronizableFuncSpecServices;
  Names wanted, served, operands;
  OwnedList<Features> cfes;
  ZORListValZORISpecAttrKey_var keys;
  ZORListValZORISpecObject_var results;
  if (!description || description->ComputeOperandsToConnect() != S_OK ||
      description->GetOperandsToConnect(wanted) != S_OK ||
      Failed(TrevalonCFEServices::GetListOfCFE(holder, cfes.Receive())) ||
      Failed(TrevalonCFEServices::GetListOfCFEOperandName(cfes.Get(), served)) ||
      Failed(Results::ReadFRTCAttributes(holder, keys, operands, results))) {
    return S_FALSE;
  }
  const ZORICFS_var cfs = CombiningShapeOf(holder);
  const int sizeBefore = results.Size();
  for (const ZORUnicodeString& operand : wanted) {
    if (served.Locate(operand)) continue;
    ZORISpecObject_var cfe;
    ZORBaseUnknown_var result;
    if (Failed(TrevalonCFEServices::InstanciateCFEAndHide(holder, cfs, operand, &cfe.Receive())) ||
        Failed(Results::CreateFRTC(holder, &result.Receive()))) {
      return E_FAIL;
    }
    operands.Append(operand);
    results.Append(result);
  }
  return results.Size() > sizeBefore ? Results::InitFRTCAttributes(holder, results, operands) : S_FALSE;
}

// Finds where the element's contributions go, and manages them there. A specification inside another one
// feeds the elements that the outer specification owns, if it has any, instead of a combining shape.
HRESULT ManageInItsPlace(ZORBaseUnknown* element, const Walk& walk) {
  ZORBoolean isInternal = FALSE;
  Specification holder;
  Contributions::HasContributionInInternalCFE(element, nullptr, isInternal, &holder.Receive());
  if (!isInternal || !holder || !IsHeldInside(element)) return ManageInShapesOf(element, element, walk);

  const HRESULT provided = ProvideInternalElements(holder, element);
  if (Failed(provided)) return provided;
  Walk inside = walk;
  inside.target = holder;
  inside.mode |= ZORFmManageContribution_InInternalCFE | ZORFmManageContribution_InternalFunctionalElement;
  InternalElements internalElements;
  if (Failed(internalElements.Read(holder, inside))) return E_FAIL;
  inside.cfes = internalElements.cfes.Get();
  inside.excluded = &internalElements.excluded;
  const HRESULT managed = ManageElement(element, inside);
  // If the holder has got a new result, the holder itself feeds another operand now, and needs a contribution
  // for that.
  return provided == S_OK && Succeeded(managed) ? ManageInItsPlace(holder, walk) : managed;
}

// Manages a specification, an elementary one, or all specifications in a set or body. Without target, the
// place for their contributions is found first.
HRESULT ManageElement(ZORBaseUnknown* element, const Walk& walk) {
  if (!walk.target) return ManageInItsPlace(element, walk);
  if (!Specification(element)) {
    if (EFS(element)) return ManageInternalElement(element, walk);
    return IsSetOrBody(element) ? ManageSpecificationsOf(element, walk) : E_FAIL;
  }
  const Description description(element);
  if (!description) {
    return ManageListed(&TrevalonEFSInternalServices::GetListOfElementaryFuncSpecs, element, walk);
  }
  return IsHeldInside(element) ? ManageInternalElement(element, walk)
                               : ManageSpecification(description, walk);
}

}  // namespace

HRESULT TrevalonContributionServices::ProvideElements(ZORICFS* cfs, const Names& operands) {
  if (!cfs) return ArgumentError();
  const HRESULT filled = cfs->Init(&operands);
  if (Failed(filled) && filled != E_NOTIMPL) {  // the template couldn't fill the combining shape
    return ReturnNewError(&Errors::NewError_0102_InvalidCFSInitialization, cfs, operands, "");
  }
  // Nothing was made: all elements are there, or the type has no template.
  if (filled != S_OK) return S_OK;

  ZORBoolean hasAll = FALSE;
  Names missing;
  if (Failed(cfs->HasCFEs(&operands, hasAll, &missing))) return E_FAIL;
  if (hasAll || !missing.Size()) return S_OK;
  TraceMissingElements(cfs, operands, missing);
  return ReturnNewError(&Errors::NewError_0102_InvalidCFSInitialization, cfs, missing, "");
}

HRESULT TrevalonContributionServices::ManageContributions(ZORICFS* cfs, ZORBaseUnknown* specification,
                                                          const Names& operands, const ZORRawCollint* types,
                                                          const Names* catalogs, const Names* startups) {
  if (!cfs || !specification) return ArgumentError();
  if (operands.Size()) {
    if (catalogs && startups &&
        (catalogs->Size() != operands.Size() || startups->Size() != operands.Size())) {
      return E_FAIL;
    }
    const HRESULT prepared = PrepareShape(cfs, specification, operands);
    if (prepared != S_OK) return prepared;
  }
  Names optional;
  if (Failed(ReadOptionalOperands(cfs, optional))) return E_FAIL;

  TraceManagement("--- Start MANAGE CONTRIBUTIONS ", specification, cfs);
  const HRESULT code = ServeOperands(specification, cfs, nullptr, &optional,
                                     {&operands, types, catalogs, startups}, ZORFmManageContribution_All);
  TraceManagement(
      Failed(code) ? "--- End MANAGE CONTRIBUTIONS with Error " : "--- End MANAGE CONTRIBUTIONS OK ",
      specification, cfs);
  return code;
}

HRESULT TrevalonContributionServices::ManageContributions(ZORBaseUnknown* specification,
                                                          ZORBaseUnknown* cfsOrOwner, const Names& operands,
                                                          const Features* cfes, ZORError** error) {
  if (error) *error = nullptr;
  if (!specification || !cfsOrOwner) return ArgumentError();
  if (const ZORICFS_var cfs(cfsOrOwner); cfs) return AskShapeToManage(cfs, specification, operands);
  if (!Specification(cfsOrOwner) || !Says(&TrevalonCFEServices::WithInternalCFE, cfsOrOwner)) return E_FAIL;
  OwnedList<Features> ownCFEs;
  if (!cfes && Failed(TrevalonCFEServices::GetListOfCFE(cfsOrOwner, ownCFEs.Receive()))) return S_FALSE;
  if (!cfes) cfes = ownCFEs.Get();
  // No operand is wanted here, so this removes the contributions.
  return cfes ? ServeOperands(specification, nullptr, cfes, &operands, {}, ZORFmManageContribution_All)
              : E_FAIL;
}

HRESULT TrevalonContributionServices::ManageAllContributions(ZORBaseUnknown* element, ZORBaseUnknown* target,
                                                             const Names*, unsigned int manageMode,
                                                             const Features* cfes, const Names* excluded,
                                                             ZORBaseUnknown* cfs, ZORBoolean,
                                                             ZORError** error) {
  if (error) *error = nullptr;
  if (!element) return ArgumentError();
  // An application may raise an error when it is asked for its operands. The caller gets this error.
  ZORError* raised = nullptr;
  const HRESULT code = InHostFrame(raised, [&] {
    return ManageElement(element, {target, manageMode, cfes, excluded, cfs, error});
  });
  return TrevalonErrorServices::ManageReturnedError(__FILE__, __LINE__, code, raised, error, TRUE);
}
