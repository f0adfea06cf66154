/*
 * Makes contribution features from catalog startups, tells their kind, marks them for the update
 * and removes them. Creation runs in a fixed order: find the startup, instantiate it under the
 * element, link the new feature to the result attribute of the specification, then add what its
 * kind needs. A failure after the instantiation goes through the same removal that other callers
 * use, so no half-linked feature is meant to stay behind. The kind is read from the late type of
 * the feature, and this answer also steers the last step of creation. The methods are static and
 * share no changing state: what they set up lives in the features and their attributes.
 */
#include "TrevalonContributionInternalServices.h"

#include "ArgumentError.h"
#include "ForEach.h"
#include "HostFrame.h"
#include "KeyNamed.h"
#include "LateTypes.h"
#include "OwnedList.h"
#include "ResultKinds.h"
#include "Says.h"
#include "TopicTrace.h"
#include "TrevalonBRepServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCFEInternalServices.h"
#include "TrevalonCFSServices.h"
#include "TrevalonCatalogBasicServices.h"
#include "TrevalonContributionServices.h"
#include "TrevalonEFSInternalServices.h"
#include "TrevalonFRTCServices.h"
#include "TrevalonInternalServices.h"
#include "TrevalonKeysServices.h"
#include "TrevalonServices.h"
#include "ZORFmSearch.h"
#include "ZORIContainer.h"
#include "ZORIContribution.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFunctionalSpecificationDescription.h"
#include "ZORISpecAttrKey.h"
#include "ZORKeySetTrevalonFeatures.h"
#include "ZORMbiAttribute.h"
#include "ZORMetaClass.h"
#include "ZORMfAlgoConfigServices.h"

namespace {

using Basic = TrevalonBasicServices;

bool IsContributionOfType(ZORBaseUnknown* contribution, ZORFmResultType type) {
  return Says(&TrevalonContributionInternalServices::IsAContribution, contribution, type);
}

// Derives the type when the caller of CreateContribution gives None. Part elements, leaf or not,
// give Shape, and a DressupPrtCFE element gives Dressup. Other elements stay at None, for which
// FindContributionStartup has no default names.
ZORFmContributionType ContributionTypeFor(ZORISpecObject* cfe) {
  ZORFmCFEType type = ZORFmCFEType_None;
  TrevalonCFEInternalServices::GetCFEType(cfe, type);
  if (type == ZORFmCFEType_PrtCFE || type == ZORFmCFEType_LeafPrtCFE) return ZORFmContributionType_Shape;
  return type == ZORFmCFEType_DressupPrtCFE ? ZORFmContributionType_Dressup : ZORFmContributionType_None;
}

// Finds the startup for a new contribution: the named one, else that of the type. For surfaces, the caller
// must name it.
HRESULT FindContributionStartup(ZORIContainer* container, const ZORUnicodeString* catalog,
                                const ZORUnicodeString* startup, ZORFmContributionType type,
                                ZORISpecObject_var& foundStartup) {
  ZORUnicodeString catalogName, startupName;
  // Both names must be given and filled, or neither counts. For example, a catalog with a null
  // startup and the type Dressup leads to "DressupContribution" in "TrevalonFeatures.feat", and
  // the given catalog is ignored.
  if (catalog && startup && !catalog->IsEmpty() && !startup->IsEmpty()) {
    catalogName = *catalog;
    startupName = *startup;
  } else if (type == ZORFmContributionType_Shape || type == ZORFmContributionType_Dressup) {
    catalogName = "TrevalonFeatures.feat";
    startupName = type == ZORFmContributionType_Shape ? "ShapeContribution" : "DressupContribution";
  }
  return TrevalonCatalogBasicServices::FindStartup(container, catalogName, startupName, "",
                                                   &foundStartup.Receive(), TRUE);
}

// Combining shapes and their elements take contributions. So does anything else that has a single combining
// shape.
bool MayReceiveContributions(ZORBaseUnknown* receiver) {
  // GetCFSBehavior serves as a test here: its success tells that a combining shape was found, and
  // the bits in `behavior` aren't looked at.
  unsigned int behavior = 0;
  return Says(&TrevalonCFEInternalServices::IsACFE, receiver, ZORFmResultType_Any) ||
         Succeeded(TrevalonCFSServices::GetCFSBehavior(receiver, behavior));
}

// Links the contribution to the attribute that holds the specification's result for the operand.
HRESULT LinkToResult(ZORIContribution* contribution, ZORIFunctionalSpecificationDescription* description,
                     const ZORUnicodeString& operand) {
  // The description plays two parts: it names the output attribute for the operand, and as a spec
  // object it owns this attribute. Without a key for the operand there is nothing to follow, so
  // the creation fails.
  const ZORISpecObject_var specification(description);
  const ZORISpecAttrAccess_var access(contribution);
  ZORISpecAttrKey_var resultKey;
  if (Failed(description->GetOutShapeAttrKey(operand, &resultKey.Receive())) || !resultKey || !access) {
    return E_FAIL;
  }
  return access->SetValuatingAttribute(
      TrevalonKeysServices::GetKey_Contribution_FunctionalSpecification(access), specification, resultKey);
}

// Makes a feature that carries the result of a contribution or boolean operation.
template <class FindStartup, class Instanciate>
HRESULT CreateResultOut(ZORBaseUnknown* contribution, FindStartup findStartup, Instanciate instanciate) {
  // The new feature goes into the container of the contribution. Success is judged by the two
  // pointers, not by return codes: a null startup or a null result gives E_FAIL. The feature
  // itself isn't handed back to the caller.
  const ZORIContainer_var container = Basic::GetSpecContainer(contribution);
  ZORISpecObject_var startup, resultOut;
  findStartup(container, &startup.Receive());
  if (!startup) return E_FAIL;
  instanciate(container, startup, contribution, &resultOut.Receive());
  return resultOut ? S_OK : E_FAIL;
}

// The elementary specification that feeds the operand: `specification` itself, or one inside it.
ZORBaseUnknown_var ElementaryFor(ZORBaseUnknown* specification, const ZORUnicodeString& operand) {
  // An elementary specification is returned as it is, without comparing its operand name. The
  // search by name is for a specification that may own several.
  if (ZORIElementaryFunctionalSpecification_var(specification)) return specification;
  OwnedList<ZORListValZORBaseUnknown_var> elementary;
  TrevalonEFSInternalServices::GetListOfElementaryFuncSpecs(specification, elementary.Receive());
  // The first elementary specification with the same operand name wins, and null entries are
  // skipped. Without a match the answer is null, which LinkInputContext turns into E_FAIL.
  for (const ZORBaseUnknown_var& efs : elementary) {
    ZORUnicodeString efsOperand;
    if (efs) TrevalonEFSInternalServices::GetElementaryFuncSpecOperandName(efs, efsOperand);
    if (efs && efsOperand == operand) return efs;
  }
  return nullptr;
}

// Links the dress-up to the input of its contribution, which is the solid that the dress-up works on.
HRESULT LinkInputContext(ZORIContribution* contribution, ZORBaseUnknown* specification,
                         const ZORUnicodeString& operand) {
  const ZORBaseUnknown_var efs = ElementaryFor(specification, operand);
  const ZORISpecAttrKey_var resultIn =
      KeyNamed(ZORISpecAttrAccess_var(contribution), ZORMbiAttribute_ResultIN);
  if (!efs || !resultIn) return E_FAIL;
  return TrevalonEFSInternalServices::SetElementaryFuncSpecInputContextAttribute(
      efs, ZORISpecObject_var(contribution), resultIn);
}

// Links the new contribution to what it brings, and adds what its type needs: an OperatedQORGeomContribution
// needs a feature for its result, a dress-up needs an input.
HRESULT CompleteContribution(ZORIContribution* contribution,
                             ZORIFunctionalSpecificationDescription* description,
                             const ZORUnicodeString& operand) {
  // The link to the result comes first; if it fails, no configuration data is created.
  if (Failed(LinkToResult(contribution, description, operand)) ||
      Failed(ZORMfAlgoConfigServices::CreateConfigurationData(contribution))) {
    return E_FAIL;
  }
  // Of the kinds in IsAContribution, OperatedQORGeomContribution alone answers to
  // OperatedSurfacic, and DressupContribution alone to Dressup. A ShapeContribution or a plain
  // QORGeomContribution passes both tests by and needs nothing more.
  if (IsContributionOfType(contribution, ZORFmResultType_OperatedSurfacic)) {
    return CreateResultOut(contribution, &TrevalonInternalServices::FindStartupQORGeomResultOut,
                           &TrevalonInternalServices::InstanciateQORGeomResultOut);
  }
  return IsContributionOfType(contribution, ZORFmResultType_Dressup)
             ? LinkInputContext(contribution, description, operand)
             : S_OK;
}

}  // namespace

HRESULT TrevalonContributionInternalServices::CreateContribution(
    ZORBaseUnknown* receiver, ZORISpecObject* cfe, ZORIFunctionalSpecificationDescription* description,
    const ZORUnicodeString& operand, const ZORFmContributionType& type, const ZORUnicodeString* catalog,
    const ZORUnicodeString* startup, ZORIContribution** contribution) {
  // `catalog` and `startup` may be null, as the type can replace them. Once the arguments are
  // accepted, `*contribution` is set to null and stays so on each failure below.
  if (!receiver || !cfe || !description || !contribution) return ArgumentError();
  *contribution = nullptr;
  // The container of the description decides where the startup is looked up and where the
  // contribution is made, not that of `receiver` or `cfe`.
  const ZORIContainer_var container = Basic::GetSpecContainer(description);
  ZORISpecObject_var model;
  // A type from the caller takes precedence over the element. With None and a DressupPrtCFE
  // element, for example, `wanted` becomes Dressup.
  const ZORFmContributionType wanted = type == ZORFmContributionType_None ? ContributionTypeFor(cfe) : type;
  if (!container || Failed(FindContributionStartup(container, catalog, startup, wanted, model)))
    return E_FAIL;

  // The startup makes the new contribution, under the element.
  const ZORIContribution_var maker(model);
  ZORIContribution_var made;
  // The receiver is tested before the instantiation, so a refusal leaves no feature to clean up.
  // It is used for this test alone: the contribution is placed under `cfe`.
  if (!maker || !MayReceiveContributions(receiver) ||
      Failed(maker->InstanciateContribution(&made.Receive(), container, "", cfe)) || !made) {
    return E_FAIL;
  }
  const HRESULT completed =
      InApplicationFrame([&] { return CompleteContribution(made, description, operand); });
  // The feature exists by now, so a failed completion has to remove it, or an incomplete
  // contribution would stay under the element. The caller gets the code of the completion, not
  // that of the removal.
  if (Failed(completed)) {
    DiscardContribution(made);
    return completed;
  }
  return HandOut(made, contribution);
}

// The order matters: if the extraction fails, the feature isn't deleted, so the chain of shapes
// isn't left around a missing member.
HRESULT TrevalonContributionInternalServices::DiscardContribution(ZORBaseUnknown* contribution) {
  if (!contribution) return ArgumentError();
  // FALSE: the current feature stays as it is.
  if (Failed(Basic::ExtractFromProceduralView(contribution, FALSE))) return E_FAIL;
  Basic::DeleteFeature(contribution);
  return S_OK;
}

HRESULT TrevalonContributionInternalServices::RetireContribution(ZORBaseUnknown* contribution) {
  if (!contribution) return ArgumentError();
  ZORISpecObject_var frtc;
  unsigned int status = 0;
  // A null `frtc` after this call is what tells that there is no result to give the colours to.
  TrevalonFRTCServices::GetFunctionalResultToConnect(contribution, &frtc.Receive(), status, FALSE);
  // If the result is gone, the colours are removed along with the contribution.
  if (frtc && Failed(TrevalonBRepServices::MoveBRepColorOrAtribute(contribution, frtc, FALSE, "")))
    return E_FAIL;

  // The text is made while the contribution still exists.
  ZORUnicodeString trace;
  // The operand name and the dump are gathered only when "Update" is traced, which spares this
  // work in a normal run.
  if (IsTraced("Update")) {
    TrevalonServices::GetOperandName(contribution, trace);
    trace = " ### Remove Contribution in CFE [" + trace + "] " + Dump(contribution);
  }
  const HRESULT discarded = DiscardContribution(contribution);
  // The removal is reported after it has succeeded. By then the contribution may no longer be
  // read, so the lambda returns the prepared text.
  if (Succeeded(discarded)) Trace("Update", [&] { return trace; });
  return discarded;
}

// CreateContribution doesn't call this for a ShapeContribution, so a caller that wants this
// feature must ask for it separately.
HRESULT TrevalonContributionInternalServices::CreateShapeContributionResultOut(ZORBaseUnknown* contribution) {
  if (!contribution) return ArgumentError();
  return CreateResultOut(contribution, &TrevalonInternalServices::FindStartupSolidGeomResultOut,
                         &TrevalonInternalServices::InstanciateSolidGeomResultOut);
}

HRESULT TrevalonContributionInternalServices::GetContributionResultOut(ZORBaseUnknown* element,
                                                                       ZORISpecObject** result) {
  if (!element || !result) return ArgumentError();
  *result = nullptr;
  ZORISpecObject_var found;
  // An element without attribute access, or with nothing in this attribute, leaves `found` null.
  // That isn't an error yet: it leads to the search by the host below.
  if (const ZORISpecAttrAccess_var access(element); access) {
    access->GetSpecObject(ZORKeySetTrevalonFeatures::GetKeyOperatedQORGeomContribution_ResultOUT(access), 0,
                          found.Receive());
  }
  if (!found) found = Basic::GetResultOut(element, TRUE);
  return found ? HandOut(found, result) : E_FAIL;
}

HRESULT TrevalonContributionInternalServices::GetContributionType(ZORBaseUnknown* element,
                                                                  ZORFmContributionType& type) {
  // Set before the checks, so that the caller reads None on every path that finds no kind,
  // including a null element.
  type = ZORFmContributionType_None;
  if (!element) return ArgumentError();
  if (!ZORIContribution_var(element)) return E_FAIL;
  constexpr std::pair<const char*, ZORFmContributionType> types[] = {
      {"ShapeContribution", ZORFmContributionType_Shape},
      {"DressupContribution", ZORFmContributionType_Dressup},
      {"QORGeomContribution", ZORFmContributionType_QORGeom},
      {"OperatedQORGeomContribution", ZORFmContributionType_OperatedQORGeom}};
  // The first matching row ends the search, so the order of the rows counts for an element that is
  // a kind of more than one.
  for (const auto& [lateType, value] : types) {
    if (!IsAKindOf(element, lateType)) continue;
    type = value;
    return S_OK;
  }
  // S_FALSE passes a test with Failed or Succeeded, so callers that need a known kind must also
  // look at `type`.
  return S_FALSE;
}

HRESULT TrevalonContributionInternalServices::IsAContribution(ZORBaseUnknown* element, ZORBoolean& answer,
                                                              const ZORFmResultType& type) {
  answer = FALSE;
  if (!element) return ArgumentError();
  // Something that isn't a contribution gets a valid "no" here, whereas GetContributionType
  // returns E_FAIL for it.
  if (!ZORIContribution_var(element)) return S_OK;
  // Each row lists the result types that a kind answers to. A DressupContribution says yes to
  // Solid and to Dressup, so asking for Solid doesn't tell it from a ShapeContribution. A new kind
  // needs a row here and one in GetContributionType.
  static const ResultKinds kinds{
      {"QORGeomContribution", {ZORFmResultType_Surfacic}},
      {"OperatedQORGeomContribution", {ZORFmResultType_Surfacic, ZORFmResultType_OperatedSurfacic}},
      {"ShapeContribution", {ZORFmResultType_Solid}},
      {"DressupContribution", {ZORFmResultType_Solid, ZORFmResultType_Dressup}}};
  const HRESULT tested = kinds.Test(element, type, answer);
  // Any isn't listed in the rows, so it is answered here.
  if (tested == S_OK && type == ZORFmResultType_Any) answer = TRUE;
  return tested;
}

HRESULT TrevalonContributionInternalServices::StatusLocalyModifiedContributionMayChange(
    ZORBaseUnknown* element, ZORBaseUnknown* contribution) {
  if (!element) return ArgumentError();
  if (contribution) {
    if (!Basic::IsInSameSpecContainer(element, contribution)) return E_FAIL;
    const ZORISpecObject_var feature(contribution);
    // A contribution that already waits for the update isn't marked again, and this counts as
    // success.
    return feature && feature->IsUpToDate(nullptr) ? Basic::SwapNotUpToDate(contribution) : S_OK;
  }
  ZORListValZORISpecObject_var contributions;
  if (Failed(TrevalonContributionServices::GetAllContributions(element, contributions, ZORFmSearch_Std))) {
    return E_FAIL;
  }
  if (!contributions.Size()) return S_FALSE;
  // Each call passes a contribution that isn't null and so takes the branch above: the recursion
  // goes one level deep. The container check therefore applies to each listed contribution too.
  return ForEach(contributions, [&](ZORISpecObject& each) {
    return StatusLocalyModifiedContributionMayChange(element, &each);
  });
}
