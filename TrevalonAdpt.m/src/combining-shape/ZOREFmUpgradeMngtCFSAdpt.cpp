#include "ZOREFmUpgradeMngtCFSAdpt.h"

#include <algorithm>
#include <vector>

#include "Ancestors.h"
#include "ArgumentError.h"
#include "ForEach.h"
#include "MadeFeature.h"
#include "Says.h"
#include "TrevalonAlgoConfigInternalServices.h"
#include "TrevalonBRepServices.h"
#include "TrevalonBooleanOperationCFSInternalServices.h"
#include "TrevalonBooleanOperationCFSServices.h"
#include "TrevalonBuildServices.h"
#include "TrevalonCFSServices.h"
#include "TrevalonContributionServices.h"
#include "TrevalonFunctionalSpecificationInternalServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "UpgradedTogether.h"
#include "ZORFmSearch.h"
#include "ZORIAlgorithmConfiguration.h"
#include "ZORICFS.h"
#include "ZORIPGMDynBoolean.h"
#include "ZORSoftwareConfiguration.h"

ZOR_REGISTER_BOA(ZORIFmUpgradeMngt, ZOREFmUpgradeMngtCFSAdpt)

namespace {

using Basic = TrevalonBasicServices;
using SpecObjects = ZORListValZORISpecObject_var;
using Operations = TrevalonBooleanOperationCFSInternalServices;

HRESULT ListContributionsAndOperations(ZORBaseUnknown* cfs, SpecObjects& contributions,
                                       SpecObjects& operations) {
  return TrevalonContributionServices::GetContributionList(cfs, contributions, &operations,
                                                           ZORFmSearch_AllChildrenInCFE);
}

HRESULT ListOperations(ZORBaseUnknown* cfs, SpecObjects& operations) {
  SpecObjects contributions;
  return ListContributionsAndOperations(cfs, contributions, operations);
}

// Adds the elements that the newest version has and the combining shape still lacks. Imports from the shape
// go by its version, so no element of this version may be missing.
HRESULT AddNewElements(const ZORICFS_var& cfs) {
  ZORUnicodeString type, key;
  ZORListValZORUnicodeString operands;
  int version = -1;
  if (Failed(TrevalonCFSServices::GetCFSType(cfs, type)) ||
      Failed(TrevalonCFSServices::GetBestSoFarCFSVersion(cfs, version))) {
    return E_FAIL;
  }
  TrevalonCFSServices::GetInformationKey(cfs, key);
  if (Failed(TrevalonCFSServices::GetCFSOperandsName(type, version, key,
                                                     ZORICFSInfos::FM_CFSOperandsContext_All, operands))) {
    return E_FAIL;
  }
  const HRESULT filled = cfs->Init(&operands);
  return filled == E_NOTIMPL ? S_FALSE : filled;
}

HRESULT ListSpecifications(const std::vector<ZORICFS_var>& shapes, unsigned int search,
                           SpecObjects& specifications) {
  HRESULT code = S_OK;
  for (const ZORICFS_var& shape : shapes) {
    SpecObjects listed;
    code = TrevalonFunctionalSpecificationServices::GetFuncSpecList(shape, listed, search);
    if (Failed(code)) return code;
    specifications.Append(listed);
  }
  specifications.RemoveDuplicates();  // a specification is listed once for each of its contributions
  return code;
}

// Upgrades the specification if it needs an upgrade. Answers false when the specification can't be upgraded,
// or when its upgrade fails.
bool UpgradeIfNeeded(const ZORIFmUpgradeMngt_var& specification) {
  ZORBoolean upgradable = FALSE, toUpgrade = FALSE, upgraded = FALSE;
  if (!specification || Failed(specification->IsUpgradable(upgradable, toUpgrade)) || !upgradable)
    return false;
  return !toUpgrade || Succeeded(specification->Upgrade(upgraded));
}

HRESULT StartAlgorithmUpgrade(ZORBaseUnknown& feature) {
  return Succeeded(TrevalonAlgoConfigInternalServices::BeforeUpgradeAlgorithmConfiguration(&feature, nullptr))
             ? Basic::SwapNotUpToDate(&feature)
             : E_FAIL;
}

void TakeOutOperation(ZORBaseUnknown* operation) {
  Basic::ExtractFromProceduralView(operation, FALSE);
  Basic::Disaggregate(operation);
}

// Lets what points at the old operation follow the new one; when that fails, the old one gets its place back.
// The old operation leaves the chain first. Otherwise a new operation that stands right behind the old one,
// and so starts from it, would start from itself.
HRESULT ReplaceOperation(ZORBaseUnknown* old, ZORBaseUnknown* made) {
  ZORBaseUnknown_var place;
  if (Failed(Basic::GetPreviousShape(old, &place.Receive()))) place = FatherOf(old);
  TakeOutOperation(old);
  if (Succeeded(Basic::ReroutePointingFeature(old, made)) &&
      Succeeded(TrevalonBRepServices::RerouteOnFeatureBrepImpactedByUpgradeSpec(old, made))) {
    Basic::DeleteFeature(old);
    return S_OK;
  }
  TakeOutOperation(made);
  Basic::ReroutePointingFeature(made, old);
  Basic::InsertInProceduralView(old, place, FALSE, FALSE, TRUE, ZORMbiPositionForInsertion_Default);
  return E_FAIL;
}

}  // namespace

HRESULT ZOREFmUpgradeMngtCFSAdpt::GetFuncSpecList(SpecObjects& specifications, unsigned int search) const {
  return ListSpecifications({ZORICFS_var(GetImpl())}, search, specifications);
}

// --- The version

// Asks the specifications, also those of combining shapes that must be upgraded together with this one.
HRESULT ZOREFmUpgradeMngtCFSAdpt::IsUpgradable(ZORBoolean& upgradable, ZORBoolean& toUpgrade, ZORBoolean all,
                                               SpecObjects* toUpgradeList, SpecObjects* notUpgradable) {
  upgradable = toUpgrade = FALSE;
  if (IsBestSoFarCFSVersion()) {
    upgradable = TRUE;
    return S_OK;
  }
  const UpgradedTogether together(this);
  SpecObjects specifications;
  if (Failed(ListSpecifications(together.GetShapes(), ZORFmSearch_Std, specifications))) return E_FAIL;
  bool allAnswer = true, allCan = true;
  for (const ZORISpecObject_var& specification : specifications) {
    const ZORIFmUpgradeMngt_var management(specification);
    ZORBoolean can = FALSE, must = FALSE;
    if (!management || Failed(management->IsUpgradable(can, must))) {
      allAnswer = false;
      if (notUpgradable) notUpgradable->Append(specification);
    } else if (!can) {
      allCan = false;
      if (notUpgradable) notUpgradable->Append(specification);
      if (!all) break;
    } else if (must && toUpgradeList) {
      toUpgradeList->Append(specification);
    }
  }
  // Without `all`, the search may have ended early, at the first specification that refuses. So it can't tell
  // about the whole combining shape, and both answers stay FALSE.
  if (!all) return S_OK;
  if (!allAnswer) return E_FAIL;
  upgradable = allCan;
  toUpgrade = TRUE;  // the combining shape itself has an older version
  return S_OK;
}

// Upgrades the contributing specifications, adds the new elements, then marks the new version. The same goes
// for combining shapes that must be upgraded together with this one.
HRESULT ZOREFmUpgradeMngtCFSAdpt::Upgrade(ZORBoolean& upgraded) {
  upgraded = FALSE;
  ZORBoolean upgradable = FALSE, toUpgrade = FALSE;
  if (Failed(IsUpgradable(upgradable, toUpgrade, TRUE, nullptr, nullptr))) return E_FAIL;
  if (!upgradable || !toUpgrade) return S_OK;
  UpgradedTogether together(this);
  SpecObjects specifications;
  if (Failed(ListSpecifications(together.GetShapes(), ZORFmSearch_OrderedList, specifications)))
    return E_FAIL;
  // Imports come last: they take over new results, which nobody takes back when another specification fails.
  std::stable_partition(specifications.begin(), specifications.end(), [](const ZORISpecObject_var& each) {
    return !Says(&TrevalonFunctionalSpecificationInternalServices::IsAFunctionalSpecification, each,
                 ZORFmResultType_Import);
  });
  for (const ZORISpecObject_var& specification : specifications) {
    if (!UpgradeIfNeeded(specification)) return E_FAIL;  // the last error may tell why
  }
  for (const ZORICFS_var& shape : together.GetShapes()) {
    if (Failed(AddNewElements(shape))) return E_FAIL;
    // UpgradeCFSLevelVersion has prepared this combining shape, but none of the others.
    if (const ZORIFmUpgradeMngt_var other(shape); other && !(shape == this))
      other->PrepareForCFSLevelVersionUpgrade();
  }
  if (Failed(MarkBestSoFarCFSVersion())) return E_FAIL;
  together.Keep();
  upgraded = TRUE;
  return S_OK;
}

HRESULT ZOREFmUpgradeMngtCFSAdpt::IsUpgradedCFSLevelVersion(ZORBoolean& upgraded) const {
  upgraded = TRUE;
  int newest = -1, version = -1;
  if (Failed(TrevalonCFSServices::GetBestSoFarCFSVersion(GetImpl(), newest)) ||
      Failed(TrevalonCFSServices::GetVersion(GetImpl(), version))) {
    return E_FAIL;
  }
  upgraded = version >= newest;
  return S_OK;
}

// Has all contributions and operations built again. Those that can't be marked don't prevent the upgrade.
HRESULT ZOREFmUpgradeMngtCFSAdpt::PrepareForCFSLevelVersionUpgrade() {
  SpecObjects contributions, operations;
  if (Failed(ListContributionsAndOperations(this, contributions, operations))) return S_FALSE;
  const HRESULT marked =
      ForEach(contributions, [](ZORISpecObject& each) { return Basic::SwapNotUpToDate(&each); });
  const HRESULT freed = ForEach(operations, [](ZORISpecObject& each) {
    // An operation that removes from nothing is frozen: it doesn't hear of changes in what it removes.
    const HRESULT unset = TrevalonBooleanOperationCFSServices::UnsetUpdateOptimization(&each);
    return Succeeded(Basic::SwapNotUpToDate(&each)) ? unset : E_FAIL;
  });
  return Succeeded(marked) && Succeeded(freed) ? S_OK : S_FALSE;
}

// --- The algorithms

HRESULT ZOREFmUpgradeMngtCFSAdpt::PrepareForAlgorithmConfigurationUpgrade() {
  SpecObjects contributions, operations;
  if (Failed(ListContributionsAndOperations(this, contributions, operations))) return E_FAIL;
  const HRESULT first = ForEach(contributions, StartAlgorithmUpgrade);
  const HRESULT second = ForEach(operations, StartAlgorithmUpgrade);
  return Succeeded(first) && Succeeded(second) ? S_OK : E_FAIL;
}

HRESULT ZOREFmUpgradeMngtCFSAdpt::IsUpgradedAlgorithmConfiguration(ZORBoolean& upgraded,
                                                                   unsigned int mask) const {
  return IsUpgradedAlgorithmConfigurationNewCFSBoolean(upgraded, mask);
}

// Whether all contributions and operations are built with today's algorithms. Operations of an older
// software, which aren't generic, never are.
HRESULT ZOREFmUpgradeMngtCFSAdpt::IsUpgradedAlgorithmConfigurationNewCFSBoolean(ZORBoolean& upgraded,
                                                                                unsigned int mask) const {
  upgraded = FALSE;
  SpecObjects contributions, operations;
  if (Failed(ListContributionsAndOperations(GetImpl(), contributions, operations))) return S_OK;
  const auto isCompatible = [&](const ZORISpecObject_var& feature) {
    return Says(&TrevalonBuildServices::HasCompatibleVGXAlgoConfig, feature, ZORIPGMDynBoolean::ClassId(),
                mask);
  };
  upgraded = std::all_of(contributions.begin(), contributions.end(), isCompatible) &&
             std::all_of(operations.begin(), operations.end(), [&](const ZORISpecObject_var& operation) {
               return Says(&Operations::IsAGenericBooleanOperationCFS, operation, ZORFmResultType_Any) &&
                      isCompatible(operation);
             });
  return S_OK;
}

// --- Boolean operations of an older software

HRESULT ZOREFmUpgradeMngtCFSAdpt::UpgradeInternalSpecs(ZORBoolean& upgraded, ZORError** error) {
  upgraded = FALSE;
  return ZOREFmUpgradeMngtAdpt::UpgradeInternalSpecs(upgraded, error);
}

HRESULT ZOREFmUpgradeMngtCFSAdpt::IsUpgradedInternalSpecs(ZORBoolean& upgraded) const {
  ZORBoolean has = FALSE;
  const HRESULT code = HasCFSBooleanUpgradable(has);
  upgraded = !has;
  return code;
}

// Whether an operation is left that an older software made: those aren't generic.
HRESULT ZOREFmUpgradeMngtCFSAdpt::HasCFSBooleanUpgradable(ZORBoolean& has) const {
  has = FALSE;
  SpecObjects operations;
  if (Failed(ListOperations(GetImpl(), operations))) return E_FAIL;
  bool any = false;
  const HRESULT asked = ForEach(operations, [&](ZORISpecObject& operation) {
    ZORBoolean isGeneric = FALSE;
    const HRESULT code =
        Operations::IsAGenericBooleanOperationCFS(&operation, isGeneric, ZORFmResultType_Any);
    if (!isGeneric) any = true;
    return code;
  });
  if (Failed(asked)) return E_FAIL;
  has = any;
  return S_OK;
}

// Replaces all boolean operations. The new operations start from each other as the old ones did.
HRESULT ZOREFmUpgradeMngtCFSAdpt::UpgradeAllCFSBoolean(ZORBoolean& upgraded, ZORError** error) {
  upgraded = FALSE;
  if (error) *error = nullptr;
  SpecObjects operations;
  if (Failed(ListOperations(this, operations))) return E_FAIL;
  operations.RemoveDuplicates();
  // Each operation may start from another one in `operations`: `inputs` gets the position of this other one,
  // or 0 if there is none. The positions have to be found before anything is replaced.
  std::vector<int> inputs;
  for (const ZORISpecObject_var& operation : operations) {
    ZORISpecObject_var input;
    if (Failed(Basic::GetResultIn(operation, &input.Receive()))) return E_FAIL;
    inputs.push_back(input ? operations.Locate(Basic::GetMasterFeature(input, ZORMfMasterType_Owner)) : 0);
  }
  ZORListValZORBaseUnknown_var made;
  for (int i = 1; i <= operations.Size(); ++i) {
    const int input = inputs[i - 1];
    const ZORBaseUnknown_var first = input >= 1 && input <= made.Size() ? made[input] : nullptr;
    ZORBaseUnknown_var replacement;
    if (Failed(UpgradeCFSBoolean(operations[i], first, &replacement.Receive(), error))) return E_FAIL;
    made.Append(replacement);
  }
  upgraded = TRUE;
  return S_OK;
}

// Makes a new operation with the configuration of the old one, and puts it in the old one's place. Without
// `firstOperand`, the new operation gets the father of the old one as first operand.
HRESULT ZOREFmUpgradeMngtCFSAdpt::UpgradeCFSBoolean(ZORBaseUnknown* old, ZORBaseUnknown* firstOperand,
                                                    ZORBaseUnknown** made, ZORError** error) {
  if (error) *error = nullptr;
  if (!old || !made) return ArgumentError();
  *made = nullptr;
  ZORBoolean isOperation = FALSE;
  ZORMbiBooleanOperationType type = ZORMbiBooleanOperationType_None;
  ZORISpecObject_var second;
  if (Failed(Basic::IsABooleanOperation(old, isOperation, type, &second.Receive(), FALSE)) || !isOperation)
    return E_FAIL;
  const ZORBaseUnknown_var first = firstOperand ? firstOperand : FatherOf(old).Get();

  const ZORIAlgorithmConfiguration_var algorithms(old);
  ZORSoftwareConfiguration_var configuration;
  int toStore = 0, status = 0;
  if (!algorithms || Failed(algorithms->ComputeConfiguration(configuration.Receive(), toStore, status)))
    return E_FAIL;
  ZORBaseUnknown_var replacement;
  const HRESULT code =
      UpgradeNewCFSBooleanFastRun(old, configuration, first, second, type, &replacement.Receive());
  MadeFeature madeReplacement(replacement);
  if (Failed(code) || !replacement ||
      Failed(Operations::CopyAlgorithmConfiguration(replacement, configuration)) ||
      Failed(ReplaceOperation(old, replacement))) {
    return E_FAIL;
  }
  madeReplacement.Keep();
  *made = replacement.Detach();
  return code;
}

HRESULT ZOREFmUpgradeMngtCFSAdpt::UpgradeNewCFSBooleanFastRun(ZORBaseUnknown* old,
                                                              ZORSoftwareConfiguration* configuration,
                                                              ZORBaseUnknown*, ZORBaseUnknown*,
                                                              ZORMbiBooleanOperationType,
                                                              ZORBaseUnknown** made) {
  if (!old || !configuration || !made) return ArgumentError();
  *made = nullptr;
  return E_NOTIMPL;
}
