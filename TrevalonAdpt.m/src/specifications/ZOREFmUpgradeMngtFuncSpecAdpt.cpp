#include "ZOREFmUpgradeMngtFuncSpecAdpt.h"

#include <algorithm>

#include "Ancestors.h"
#include "ArgumentError.h"
#include "Attribute.h"
#include "Features.h"
#include "HostFrame.h"
#include "OwnedList.h"
#include "RequiredCFS.h"
#include "TrevalonAlgoConfigInternalServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonContributionOptimLinkServices.h"
#include "TrevalonContributionServices.h"
#include "TrevalonEFSInternalServices.h"
#include "TrevalonInternalServices.h"
#include "ZORFmManageContribution.h"
#include "ZORFmOptimizeLinkContributionToFRTCMode.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIFunctionalSpecificationDescription.h"
#include "ZORMbiErrorServices.h"

namespace {

using Algorithms = TrevalonAlgoConfigInternalServices;
using Basic = TrevalonBasicServices;

// The elementary specifications. Empty when there are none, or when they can't be read.
OwnedList<Features> ElementaryOf(const ZORIFunctionalSpecification_var& specification) {
  OwnedList<Features> elementary;
  if (Failed(specification->GetListOfElementaryFuncSpecs(elementary.Receive()))) return {};
  return elementary;
}

// Calls `ask` for each elementary specification of the element. Those without a class for upgrades are passed
// over.
template <class Ask>
HRESULT AskElementary(ZORBaseUnknown* element, const Ask& ask) {
  const ZORIFunctionalSpecification_var specification(element);
  if (!specification) return E_FAIL;
  bool all = true;
  for (const ZORIFmUpgradeMngt_var management : ElementaryOf(specification)) {
    if (management && Failed(InApplicationFrame([&] { return ask(*management); }))) all = false;
  }
  return all ? S_OK : E_FAIL;
}

// --- New elementary specifications for old ones

ZORUnicodeString OperandOf(ZORBaseUnknown* elementary) {
  ZORUnicodeString operand;
  TrevalonEFSInternalServices::GetElementaryFuncSpecOperandName(elementary, operand);
  return operand;
}

// The elementary specifications that lie in the specification itself. An instance of a template also lists
// those of the specifications inside it. They are left out: each specification renews only its own.
Features OwnElementaryOf(const ZORIFunctionalSpecification_var& specification) {
  Features own;
  for (const ZORISpecObject_var each : ElementaryOf(specification)) {
    if (FatherOf(each) == specification) own.Append(each);
  }
  return own;
}

// Has the description make new elementary specifications beside the old ones. Meanwhile, the old ones are
// taken out of the specification's list. Afterwards, they stand at its beginning again.
HRESULT MakeNewEFS(const ZORIFunctionalSpecification_var& specification,
                   ZORIFunctionalSpecificationDescription& describer, const Features& old, Features& made) {
  const Attribute list(specification, "_ListOfElementaryFuncSpecs");
  for (const ZORISpecObject_var each : old) list.access->RemoveSpecObject(list.key, each);
  ZORBoolean changed = FALSE;
  const HRESULT code = InHostFrame([&] {
    return describer.ManageElementaryFunctionalSpecifications(changed, ZORFmManageContribution_All);
  });
  made = OwnElementaryOf(specification);
  int position = 0;
  for (const ZORISpecObject_var each : old) list.access->InsertSpecObject(list.key, each, ++position);
  return code;
}

// --- The upgrade of a feature to today's algorithms

bool IsConfigurationCarrier(const ZORBaseUnknown_var& feature, const ZORBaseUnknown_var& candidate) {
  ZORBaseUnknown_var carrier;
  return Succeeded(TrevalonInternalServices::GetFeatureWithConfigAttribute(feature, &carrier.Receive())) &&
         carrier && carrier == candidate;
}

// Makes the feature take today's algorithms when it next builds a shape, and keep them.
HRESULT StartAlgorithmUpgrade(ZORBaseUnknown* feature, ZORBaseUnknown* specification) {
  return Succeeded(Algorithms::BeforeUpgradeAlgorithmConfiguration(feature, specification))
             ? Basic::SwapNotUpToDate(feature)
             : E_FAIL;
}

void StartElementaryUpgrade(ZORBaseUnknown* specification, const ZORBaseUnknown_var& elementary) {
  if (IsConfigurationCarrier(elementary, specification)) {  // the specification's own upgrade serves both
    Basic::SwapNotUpToDate(elementary);
  } else if (IsConfigurationCarrier(elementary, elementary)) {
    StartAlgorithmUpgrade(elementary, specification);
  }
}

}  // namespace

// --- The version of the combining shape

HRESULT ZOREFmUpgradeMngtFuncSpecAdpt::GetIntervalVersion(int minimum1, int maximum1, int minimum2,
                                                          int maximum2, int& minimum, int& maximum) const {
  minimum = std::max(minimum1, minimum2);
  maximum = std::min(maximum1, maximum2);
  return S_OK;
}

HRESULT ZOREFmUpgradeMngtFuncSpecAdpt::GetValidVersionInterval(ZORBaseUnknown* feature, int& minimum,
                                                               int& maximum) const {
  RequiredCFS required;
  const HRESULT code = required.Read(feature, ZORFmCFSCheck_DefaultInfos);
  minimum = required.minVersion;
  maximum = required.maxVersion;
  return code;
}

HRESULT ZOREFmUpgradeMngtFuncSpecAdpt::GetValidVersionInterval(int& minimum, int& maximum) const {
  return GetValidVersionInterval(GetImpl(), minimum, maximum);
}

HRESULT ZOREFmUpgradeMngtFuncSpecAdpt::IsValidVersionForUpgradeToBestSoFar(ZORBoolean& valid,
                                                                           ZORBoolean& same) const {
  valid = same = FALSE;
  int minimum = -1, maximum = -1;
  if (Failed(GetValidVersionInterval(minimum, maximum))) return E_FAIL;
  return IsValidVersionForUpgradeToBestSoFar(minimum, maximum, valid, same);
}

HRESULT ZOREFmUpgradeMngtFuncSpecAdpt::IsValidVersionForUpgradeToBestSoFar(int minimum, int maximum,
                                                                           ZORBoolean& valid,
                                                                           ZORBoolean& same) const {
  valid = same = FALSE;
  const int newest = GetBestSoFarCFSVersion();
  if (newest < 0) return E_FAIL;
  valid = newest >= minimum && newest <= maximum;
  // `same`: the newest version is also the oldest that is accepted, so there is nothing to upgrade.
  same = valid && newest == minimum;
  return S_OK;
}

HRESULT ZOREFmUpgradeMngtFuncSpecAdpt::IsUpgradable(ZORBoolean& upgradable, ZORBoolean& toUpgrade, ZORBoolean,
                                                    ZORListValZORISpecObject_var*,
                                                    ZORListValZORISpecObject_var*) {
  upgradable = toUpgrade = FALSE;
  // This form is only called for combining shapes, not for specifications.
  return E_UNEXPECTED;
}

HRESULT ZOREFmUpgradeMngtFuncSpecAdpt::IsUpgradable(ZORBoolean& upgradable, ZORBoolean& toUpgrade) {
  ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
  ZORBoolean isOldest = FALSE;
  const HRESULT code = IsValidVersionForUpgradeToBestSoFar(upgradable, isOldest);
  // If the newest version is the oldest that the specification accepts, there is nothing to upgrade.
  toUpgrade = upgradable && !isOldest;
  return code;
}

HRESULT ZOREFmUpgradeMngtFuncSpecAdpt::Upgrade(ZORBoolean& upgraded) {
  // The newer version may have other operands, so the contributions are brought in line with them.
  upgraded = TRUE;
  ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
  return TrevalonContributionServices::ManageAllContributions(this, nullptr, nullptr,
                                                              ZORFmManageContribution_All);
}

// Makes the elementary specifications anew. An old one is deleted only when there is a new one for its
// operand.
HRESULT ZOREFmUpgradeMngtFuncSpecAdpt::PrepareForCFSLevelVersionUpgrade() {
  const ZORIFunctionalSpecificationDescription_var description(this);
  if (!description) return S_FALSE;
  const ZORIFunctionalSpecification_var specification(this);
  if (!specification) return E_FAIL;
  const Features old = OwnElementaryOf(specification);
  Features made;
  const HRESULT code = MakeNewEFS(specification, *description, old, made);

  const auto remove = [&](const ZORIElementaryFunctionalSpecification_var& elementary) {
    return specification->DeleteElementaryFuncSpec(elementary);
  };
  if (Failed(code)) {
    for (const ZORBaseUnknown_var& each : made) remove(each);
    return E_FAIL;
  }
  ZORListValZORUnicodeString replaced;
  for (const ZORBaseUnknown_var& each : made) replaced.Append(OperandOf(each));
  bool all = true;
  for (const ZORBaseUnknown_var& each : old) {
    if (replaced.Locate(OperandOf(each)) && Failed(remove(each))) all = false;
  }
  return all ? S_OK : E_FAIL;
}

HRESULT ZOREFmUpgradeMngtFuncSpecAdpt::IsUpgradableCFSLevelVersion(ZORBoolean& upgradable,
                                                                   ZORBoolean& toUpgrade) {
  const HRESULT own = ZOREFmUpgradeMngtAdpt::IsUpgradableCFSLevelVersion(upgradable, toUpgrade);
  if (Failed(own)) return own;
  const HRESULT asked = AskElementary(this, [&](ZORIFmUpgradeMngt& elementary) {
    ZORBoolean can = FALSE, must = FALSE;
    const HRESULT code = elementary.IsUpgradable(can, must);
    if (Succeeded(code) && can) upgradable = TRUE;
    if (Succeeded(code) && must) toUpgrade = TRUE;
    return code;
  });
  if (Succeeded(asked)) return own;
  upgradable = toUpgrade = FALSE;
  return E_FAIL;
}

HRESULT ZOREFmUpgradeMngtFuncSpecAdpt::UpgradeCFSLevelVersion(ZORBoolean& upgraded) {
  const HRESULT own = ZOREFmUpgradeMngtAdpt::UpgradeCFSLevelVersion(upgraded);
  if (Failed(own)) return own;
  const HRESULT asked = AskElementary(this, [&](ZORIFmUpgradeMngt& elementary) {
    ZORBoolean elementaryUpgraded = FALSE;
    const HRESULT code = elementary.Upgrade(elementaryUpgraded);
    if (Succeeded(code) && elementaryUpgraded) upgraded = TRUE;
    return code;
  });
  if (Succeeded(asked)) return own;
  upgraded = FALSE;
  return E_FAIL;
}

// --- The algorithms

HRESULT ZOREFmUpgradeMngtFuncSpecAdpt::GetFeatureWithConfigAttribute(ZORBaseUnknown** feature) {
  if (!feature) return ArgumentError();
  ZORBaseUnknown_var itself(GetImpl());
  return HandOut(itself, feature);
}

// Has the specification and its elementary ones built with today's algorithms. Always answers E_NOTIMPL,
// which is no failure: the upgrade goes on.
HRESULT ZOREFmUpgradeMngtFuncSpecAdpt::PrepareForAlgorithmConfigurationUpgrade() {
  ZORBaseUnknown_var carrier;
  if (Failed(GetFeatureWithConfigAttribute(&carrier.Receive())) || !carrier ||
      Failed(StartAlgorithmUpgrade(carrier, nullptr))) {
    return E_NOTIMPL;
  }
  const ZORIFunctionalSpecification_var specification(this);
  if (specification && Succeeded(TrevalonContributionOptimLinkServices::OptimizeAllLinkContributionToFRTCs(
                           specification, nullptr, ZORFmOptimizeLinkContributionToFRTCMode_Upgrade))) {
    for (const ZORBaseUnknown_var& elementary : ElementaryOf(specification))
      StartElementaryUpgrade(specification, elementary);
  }
  return E_NOTIMPL;
}

HRESULT ZOREFmUpgradeMngtFuncSpecAdpt::CheckAlgorithmConfiguration(ZORError** error) {
  if (error) *error = nullptr;
  ZORBoolean isStarted = FALSE;
  // This is called after a build, and ends an upgrade of the algorithms, if one was started.
  if (Failed(Algorithms::IsStartedUpgradeAlgorithmConfiguration(this, isStarted, nullptr))) return E_FAIL;
  return isStarted ? Algorithms::AfterUpgradeAlgorithmConfiguration(this, nullptr) : S_OK;
}

HRESULT ZOREFmUpgradeMngtFuncSpecAdpt::UpgradeDataForNewAlgorithmModification(ZORBoolean& upgraded,
                                                                              ZORError** error) {
  upgraded = FALSE;
  if (error) *error = nullptr;
  return E_NOTIMPL;
}
