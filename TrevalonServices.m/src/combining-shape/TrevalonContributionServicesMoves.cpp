// Moves or removes the contributions of elements that leave their combining shape, for another one or for
// good.
#include "Answers.h"
#include "ArgumentError.h"
#include "CombiningShapes.h"
#include "Features.h"
#include "FedOperands.h"
#include "ForEach.h"
#include "HostFrame.h"
#include "OwnedList.h"
#include "PlaceInPart.h"
#include "ResultsToConnect.h"
#include "ReturnNewError.h"
#include "SpecificationsIn.h"
#include "TrevalonContributionInternalServices.h"
#include "TrevalonContributionServices.h"
#include "TrevalonEFSInternalServices.h"
#include "TrevalonErrorObjServices.h"
#include "TrevalonFunctionalSpecificationInternalServices.h"
#include "ZORFmManageContribution.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFmInit.h"
#include "ZORIFmInputHandle.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalSet.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIFunctionalSpecificationDescription.h"
#include "ZORISpecAttrKey.h"

namespace {

using Contributions = TrevalonContributionServices;
using Description = ZORIFunctionalSpecificationDescription_var;
using EFS = ZORIElementaryFunctionalSpecification_var;
using Names = ZORListValZORUnicodeString;
using Specification = ZORIFunctionalSpecification_var;

OwnedList<Features> ListOf(HRESULT (*read)(ZORBaseUnknown*, Features*&), ZORBaseUnknown* element) {
  OwnedList<Features> list;
  read(element, list.Receive());
  return list;
}

// Removes the contributions of an element from one place, and records its specifications with the operands of
// each.
struct ContributionRemoval {
  ZORBaseUnknown* target;
  Features& elements;
  Names& operands;
  ZORRawCollint& counts;
  const Features* cfes;
  ZORBoolean force;

  // When an application raises an error for one element, the others are handled all the same.
  HRESULT RemoveAllOf(ZORBaseUnknown* element) {
    return InHostFrame([&] {
      if (AnswersAny<ZORIFunctionalSpecification, ZORIElementaryFunctionalSpecification>(element))
        return RemoveContributionsOf(element);
      if (ZORIFunctionalSet_var(element)) return RemoveAllInSet(element);
      return IsAResultToConnect(element) ? Contributions::RemoveContribution(element, "", force) : E_FAIL;
    });
  }

 private:
  HRESULT RemoveAllOfEach(const Features& list) {
    return ForEach(list, [&](ZORBaseUnknown& each) { return RemoveAllOf(&each); });
  }

  HRESULT RemoveAllInSet(ZORBaseUnknown* set) {
    OwnedList<Features> specifications;
    const HRESULT code = ListSpecificationsIn(set, specifications);
    return Failed(code) ? E_FAIL : RemoveAllOfEach(*specifications);
  }

  // Removes what the element and its pieces contribute to the target.
  HRESULT RemoveContributionsOf(ZORBaseUnknown* element) {
    RecordOperands(element, OperandsOf(element));
    // No operand is wanted, so this removes the contributions.
    const HRESULT code = Contributions::ManageContributions(element, target, Names(), cfes, nullptr);
    if (Failed(code) || !Specification(element)) return code;
    if (Failed(RetireImportedDressups(element))) return E_FAIL;

    const auto internalElements = ListOf(
        &TrevalonFunctionalSpecificationInternalServices::GetListOfInternalFunctionalElements, element);
    if (!internalElements.Size()) return code;
    bool anyHandled = false;
    const HRESULT inside = ForEach(*internalElements, [&](ZORBaseUnknown& each) {
      const HRESULT removed = RemoveAllOf(&each);
      anyHandled = anyHandled || removed != S_FALSE;
      return removed;
    });
    // The element has lost its own contributions, whatever happened inside.
    if (Failed(inside)) return code;
    return anyHandled ? S_OK : S_FALSE;
  }

  // Returns the operands that the element feeds; if it feeds none, the operands that it names, though its
  // body may lack some of them.
  static Names OperandsOf(ZORBaseUnknown* element) {
    Names operands;
    Contributions::WhereAreTheContributions(element, operands, ZORFmManageContribution_All);
    const Description description(element);
    if (!operands.Size() && description)
      description->GetAllOperandsToConnect(operands, ZORFmManageContribution_All);
    return operands;
  }

  // Removes the contributions of imported dress-ups. ManageContributions leaves them, for they stay when the
  // import only loses operands.
  HRESULT RetireImportedDressups(ZORBaseUnknown* import) {
    const FedOperands fed(import);
    std::vector<StandingContribution> standing;
    if (Failed(fed.ReadContributions(standing))) return E_FAIL;
    bool all = true;
    for (const StandingContribution& each : standing) {
      if (!fed.IsImportedDressup(each)) continue;
      all = Succeeded(TrevalonContributionInternalServices::RetireContribution(each.contribution)) && all;
    }
    return all ? S_OK : E_FAIL;
  }

  HRESULT RecordOperands(const ZORBaseUnknown_var& element, const Names& own) {
    elements.Append(element);
    operands.Append(own);
    counts.Append(own.Size());
    return S_OK;
  }
};

// Makes the contributions of a moved specification. `toMove` gets the elementary specifications that
// contribute later. If `toMove` is null, the specification is in its old place. When its contributions can't
// be made there in the usual way, it feeds the `formerOperands` again.
HRESULT MakeContributionsOfMoved(const Specification& specification, ZORICFS* cfs,
                                 const Names& formerOperands, Features* toMove) {
  if (!toMove) {
    const HRESULT managed =
        Contributions::ManageAllContributions(specification, cfs, nullptr, ZORFmManageContribution_All);
    return Failed(managed) ? Contributions::ManageContributions(cfs, specification, formerOperands) : managed;
  }
  // The specifications in `toMove` contribute once everything has moved: see ManageAllContributionsEFSToMove.
  OwnedList<Features> elementary;
  specification->GetListOfElementaryFuncSpecs(elementary.Receive());
  toMove->Append(*elementary);
  return Contributions::ManageAllContributions(
      specification, cfs, nullptr, ZORFmManageContribution_WithBuild | ZORFmManageContribution_Basic);
}

// Lets the element adapt itself to its new body, if its type has a ZORIFmInit. After a failure, the last
// error is the one that the application raised, else 0042.
HRESULT InitAfterMove(ZORBaseUnknown* element, ZORIFunctionalBody* body,
                      ZORListValZORISpecObject_var& moved) {
  const ZORIFmInit_var adapting(element);
  if (!adapting) return S_OK;
  return InApplicationFrame([&]() -> HRESULT {
    const HRESULT adapted =
        adapting->InitAfterAggregation(body, ZORIFmInit::FMAggregation_AppendOtherFuncBody, &moved);
    if (Succeeded(adapted)) return adapted;
    return ReturnNewError(
        &TrevalonErrorObjServices::NewError_0042_ImpossibleInitialisation, element,
        "<ZORIFMInit::InitAfterAggregation Implementation return E_FAIL for this feature> ");
  });
}

}  // namespace

HRESULT TrevalonContributionServices::RetrieveAndCleanContributions(ZORBaseUnknown* element,
                                                                    ZORBaseUnknown* target,
                                                                    Features& elements, Names& operands,
                                                                    ZORRawCollint& counts,
                                                                    const Features* cfes, ZORBoolean force) {
  if (!element || !target) return ArgumentError();
  return ContributionRemoval{target, elements, operands, counts, cfes, force}.RemoveAllOf(element);
}

// Lets the recorded specifications contribute to this combining shape. `counts` tells how many of the
// `operands` belong to each element.
HRESULT TrevalonContributionServices::MoveContributions(ZORICFS* cfs, const Features& elements,
                                                        const Names& operands, const ZORRawCollint& counts,
                                                        Features* toMove) {
  if (!cfs || elements.Size() != counts.Size()) return ArgumentError();
  bool all = true;
  int last = 0;  // how many of the `operands` belong to the elements so far
  for (int i = 1; i <= elements.Size(); ++i) {
    const Specification specification(elements[i]);
    if (!specification) {
      // Elementary specifications are handled with the specification that owns them. Here, their operands are
      // only skipped.
      last += counts[i];
      all = EFS(elements[i]) && all;
      continue;
    }
    if (!counts[i]) continue;
    Names formerOperands;
    for (const int end = last + counts[i]; last < end;) formerOperands.Append(operands[++last]);
    const auto move = [&] { return MakeContributionsOfMoved(specification, cfs, formerOperands, toMove); };
    all = last <= operands.Size() && Succeeded(InApplicationFrame(move)) && all;
  }
  return all ? S_OK : E_FAIL;
}

// Makes the contributions of each listed elementary specification, then lets it and its input handle adapt
// themselves to the new body.
HRESULT TrevalonContributionServices::ManageAllContributionsEFSToMove(const Features& moved,
                                                                      ZORBaseUnknown* target) {
  if (!target) return ArgumentError();
  if (!moved.Size()) return S_FALSE;
  const ZORIFunctionalBody_var body = BodyOf(target);
  if (!body) return E_FAIL;
  ZORListValZORISpecObject_var movedFeatures;
  for (const ZORBaseUnknown_var& element : moved) movedFeatures.Append(element);

  return InApplicationFrame([&] {
    return ForEach(moved, [&](ZORBaseUnknown& element) {
      const EFS efs(&element);
      if (!efs || Failed(ManageAllContributions(efs, target, nullptr, ZORFmManageContribution_DressupEFS))) {
        return E_FAIL;
      }
      ZORIFmInputHandle_var handle;
      efs->GetInputHandle(&handle.Receive());
      const HRESULT adapted = InitAfterMove(efs, body, movedFeatures);
      return handle && Failed(InitAfterMove(handle, body, movedFeatures)) ? E_FAIL : adapted;
    });
  });
}

// The contributions lie in the combining shapes of the element, or inside the specification that holds it.
HRESULT TrevalonContributionServices::DeleteAllContributions(ZORBaseUnknown* element, int forCloseContext,
                                                             ZORBaseUnknown* specification,
                                                             ZORBoolean force) {
  if (!element) return ArgumentError();
  // `forCloseContext` is 1 while the host closes the document. Then the contributions go with it.
  if (forCloseContext == 1) return S_OK;
  const bool contributes = AnswersAny<ZORIFunctionalSpecification, ZORIElementaryFunctionalSpecification,
                                      ZORIFunctionalSet, ZORIFunctionalBody>(element) ||
                           IsAResultToConnect(element);
  if (!contributes) return S_FALSE;
  ZORBoolean isInternal = FALSE;
  Specification owner;
  if (Failed(HasContributionInInternalCFE(element, specification, isInternal, &owner.Receive()))) {
    return E_FAIL;
  }
  // What is recorded here isn't needed, for the element doesn't come back.
  Features elements;
  Names operands;
  ZORRawCollint counts;
  const auto clean = [&](ZORBaseUnknown* target) {
    return RetrieveAndCleanContributions(element, target, elements, operands, counts, nullptr, force);
  };
  if (isInternal && owner) return clean(owner);
  return InHostFrame([&]() -> HRESULT {
    ZORListValZORICFS_var shapes;
    if (Failed(ListCombiningShapes(element, shapes))) return S_FALSE;
    return Failed(ForEach(shapes, [&](ZORICFS& cfs) { return clean(&cfs); })) ? S_FALSE : S_OK;
  });
}
