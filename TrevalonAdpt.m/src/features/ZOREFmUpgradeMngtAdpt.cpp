/*
 * Upgrades an element in up to three steps: its version, its internal specifications and its
 * algorithm configuration. GenericUpgrade chooses the steps from the mask and from what
 * GenericUpgradeBehavior supports, runs them in that order through the helpers in the unnamed
 * namespace, and merges their codes, flags and errors. The helpers call back into the element's
 * own methods, and CallApplication turns an error raised there into E_FAIL. IsGenericUpgraded puts
 * the matching questions without running a step. By default no step is declared as supported, and
 * many of the methods answer E_NOTIMPL.
 */
#include "ZOREFmUpgradeMngtAdpt.h"

#include "CombiningShapes.h"
#include "Flags.h"
#include "HostFrame.h"
#include "OptionalStep.h"
#include "OutError.h"
#include "TopicTrace.h"
#include "TrevalonBaseUIServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonDynamicFlagsServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "ZORFMUpgradeContext.h"
#include "ZORIFmVersionMngt.h"
#include "ZORISpecObject.h"
#include "ZORIUpgrade.h"
#include "ZORLastError.h"
#include "ZORMbiGenericUpgradeBehavior.h"

using Self = ZOREFmUpgradeMngtAdpt;

namespace {

using Error = ZORHandle<ZORError>;

ZORUnicodeString DumpError(ZORError& error) {
  ZORUnicodeString text;
  error.Dump(text);
  return text;
}

// Calls an operation that applications may override. When it raises an error, `cause` gets the error, and the
// answer is E_FAIL.
template <class Call>
HRESULT CallApplication(Self& element, const char* operation, Error& cause, const Call& call) {
  // A separate handle is used because the operation may itself write to `cause`. What it stored
  // there stays when nothing is raised, and is replaced when something is.
  Error raised;
  const HRESULT code = InHostFrame(raised.Receive(), call);
  if (!raised) return code;
  ZORTrace(ZORTraceKind::Error, "**** Throw in ZOREFmUpgradeMngtAdpt::" + ZORUnicodeString(operation) +
                                    "(..) Applicative Implemenation of  " + Dump(&element));
  ZORTrace(ZORTraceKind::Error, "**** Error :  " + DumpError(*raised));
  cause = raised;
  return E_FAIL;
}

// Calls an operation that applications may override. An error that it raises becomes the last error.
template <class Call>
HRESULT CallApplication(Self& element, const char* operation, const Call& call) {
  Error cause;
  const HRESULT code = CallApplication(element, operation, cause, call);
  // Detach passes the error on to the error services. UpgradeVersion has no handle of its own in
  // this call and picks the error up again as the last error.
  if (cause) ZORMbiErrorServices::ReturnError(__FILE__, __LINE__, cause.Detach());
  return code;
}

// --- The steps

// Upgrades the version. If the element can't tell whether it needs the upgrade, nothing is upgraded. This is
// a failure only when the element has left a last error.
HRESULT UpgradeVersion(Self& element, ZORBoolean& upgraded, Error& error) {
  // An older last error would otherwise be taken for a failure of this upgrade.
  ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
  ZORBoolean upgradable = FALSE, toUpgrade = FALSE;
  HRESULT code = element.IsUpgradableCFSLevelVersion(upgradable, toUpgrade);
  const bool isAsked = Succeeded(code);
  // S_FALSE still counts as success in GenericUpgrade, so an element that needs nothing doesn't
  // make the whole upgrade fail.
  if (isAsked && (!upgradable || !toUpgrade)) return S_FALSE;
  if (isAsked) code = element.UpgradeCFSLevelVersion(upgraded);
  if (Failed(code)) error = ZORLastError::Latest().Get();
  // The default IsUpgradable gives E_NOTIMPL and leaves no error, so the answer is S_FALSE. Once
  // the element has said that it needs the upgrade, a failing code is returned even without an
  // error.
  return isAsked || error ? code : S_FALSE;
}

HRESULT UpgradeInternalSpecifications(Self& element, ZORBoolean& upgraded, Error& error) {
  ZORBoolean upgradable = FALSE;
  const HRESULT asked = CallApplication(element, "IsInternalSpecsUpgradable", error,
                                        [&] { return element.IsInternalSpecsUpgradable(upgradable); });
  // A raised error is a failure, but a plain failing code, such as the default E_NOTIMPL, only
  // means that there is nothing to upgrade.
  if (error) return E_FAIL;
  if (Failed(asked) || !upgradable) return S_FALSE;
  // The operation can raise its error or hand it back through the argument; both ways end in
  // `error`.
  return CallApplication(element, "UpgradeInternalSpecs", error,
                         [&] { return element.UpgradeInternalSpecs(upgraded, &error.Receive()); });
}

// Upgrades a generator: a feature inside the element that makes one of its results.
bool UpgradeGenerator(Self& element, ZORBaseUnknown* generator, const ZORUpgradeContext* context,
                      Error& error) {
  constexpr unsigned int AskedByDesigner = 2;
  const ZORIUpgrade_var upgrade(generator);
  // No error is set here, so UpgradeAlgorithms goes on and doesn't report a failure for this
  // generator.
  if (!upgrade) return false;
  // Used when the caller gives no context, as in the GenericUpgrade overload without one.
  ZORFMUpgradeContext ownContext;
  ownContext.SetUpgradeControl(AskedByDesigner);
  Error raised;
  InHostFrame(raised.Receive(), [&] {
    upgrade->Upgrade(context ? context : &ownContext);
    return TrevalonBasicServices::SwapNotUpToDate(generator);
  });
  // Success is judged by whether an error was raised, not by the code that the call returned.
  if (!raised) return true;
  ZORTrace(ZORTraceKind::Error, "**** Upgrade ERROR on Internal Generator Feature : " + Dump(generator) +
                                    " aggregated by funcSpec " + Dump(&element));
  ZORTrace(ZORTraceKind::Error, "**** Error :  " + DumpError(*raised));
  error = raised;
  return false;
}

// Upgrades the generators inside the element, but none when a result of the element has no generator. One
// that can't be upgraded doesn't stop the others.
bool UpgradeAllGenerators(Self& element, const ZORUpgradeContext* context, Error& error) {
  ZORListValZORBaseUnknown_var generators;
  if (Failed(TrevalonFunctionalSpecificationServices::GetAllInternalGeneratorFeature(&element, generators)))
    return false;
  // An empty list answers true, and null entries don't change the answer. If the second of three
  // generators fails, the third is still upgraded and the answer is false. When several raise
  // errors, `error` keeps the last one.
  bool allUpgraded = true;
  for (const ZORBaseUnknown_var& generator : generators) {
    if (generator && !UpgradeGenerator(element, generator, context, error)) allUpgraded = false;
  }
  return allUpgraded;
}

// Upgrades the element to today's algorithms: its configuration, the generators inside it, and its own data.
HRESULT UpgradeAlgorithms(Self& element, const ZORUpgradeContext* context, ZORBoolean& upgraded,
                          Error& error) {
  ZORBoolean upgradable = FALSE, dataUpgraded = FALSE;
  HRESULT code = CallApplication(element, "IsAlgorithmConfigurationUpgradable", error,
                                 [&] { return element.IsAlgorithmConfigurationUpgradable(upgradable); });
  if (error) return E_FAIL;
  // An application that doesn't answer has nothing against the upgrade.
  if (!upgradable && code != E_NOTIMPL) return S_FALSE;
  code = CallApplication(element, "PrepareForAlgorithmConfigurationUpgrade", error,
                         [&] { return element.PrepareForAlgorithmConfigurationUpgrade(); });
  // When IsDone rejects the preparation, neither the generators nor the element's own data are
  // touched.
  if (!IsDone(code)) return code;
  // Kept apart from `error`, which the call below uses as its own output and could overwrite.
  Error generatorError;
  const bool generatorsUpgraded = UpgradeAllGenerators(element, context, generatorError);
  code = CallApplication(element, "UpgradeDataForNewAlgorithmModification", error, [&] {
    return element.UpgradeDataForNewAlgorithmModification(dataUpgraded, &error.Receive());
  });
  // A failure of the element's own data takes precedence over a generator's error.
  if (!IsDone(code)) return code;
  // A generator's error is told only now: the element's own data are upgraded all the same.
  if (generatorError) {
    error = generatorError;
    return E_FAIL;
  }
  upgraded = generatorsUpgraded || dataUpgraded;
  // Comes after both kinds of upgrade, and its code becomes the code of the whole step.
  return TrevalonBaseUIServices::UpdateDimensions(&element, TRUE);
}

// Whether a step of the upgrade has been done. A step that isn't asked for counts as done.
template <class Question>
bool IsUpgraded(bool isAskedFor, const Question& question) {
  // Starts at TRUE, so a question that leaves it alone counts as done unless it answers E_NOTIMPL.
  ZORBoolean upgraded = TRUE;
  return !isAskedFor || (question(upgraded) != E_NOTIMPL && upgraded);
}

}  // namespace

// --- All steps together

unsigned int ZOREFmUpgradeMngtAdpt::GenericUpgradeBehavior() const { return 0; }

HRESULT ZOREFmUpgradeMngtAdpt::GenericUpgrade(const ZORUpgradeContext* context, ZORBoolean& upgraded,
                                              ZORError** error, unsigned int mask) {
  upgraded = FALSE;
  const unsigned int supported = GenericUpgradeBehavior();
  const bool all = HasFlags(mask, ZORMbiGenericUpgradeBehavior_All);
  // A step needs both the element's support and a request in the mask, either by name or through
  // All. Take an element that supports only the internal specifications and a mask of All: the
  // algorithms are left out.
  const auto isAskedFor = [&](unsigned int step) {
    return HasFlags(supported, step) && (all || HasFlags(mask, step));
  };
  ZORBoolean levelUpgraded = FALSE, insideUpgraded = FALSE, algorithmsUpgraded = FALSE;
  Error levelError, insideError, algorithmsError;

  // A failure that a step returns doesn't stop the others.
  HRESULT levelCode = S_OK, insideCode = S_OK, algorithmsCode = S_OK;
  // The version is the one step that can run without the element's support, since All or the Force
  // flag is enough.
  if (all || HasFlags(mask, ZORMbiGenericUpgradeBehavior_ForceCFSLevelVersion) ||
      isAskedFor(ZORMbiGenericUpgradeBehavior_CFSLevelVersion)) {
    levelCode = UpgradeVersion(*this, levelUpgraded, levelError);
  }
  if (isAskedFor(ZORMbiGenericUpgradeBehavior_InternalSpecs))
    insideCode = UpgradeInternalSpecifications(*this, insideUpgraded, insideError);
  // When the debug flag skips the step, its code stays S_OK and counts as success.
  if (isAskedFor(ZORMbiGenericUpgradeBehavior_AlgorithmConfiguration) &&
      !TrevalonDynamicFlagsServices::UpgradeSameConfigForDebug()) {
    algorithmsCode = UpgradeAlgorithms(*this, context, algorithmsUpgraded, algorithmsError);
  }

  if (Succeeded(levelCode) && Succeeded(insideCode) && Succeeded(algorithmsCode)) {
    // Reached only when no step failed. If the version was upgraded but the algorithms fail,
    // `upgraded` stays FALSE, so FALSE together with E_FAIL doesn't mean that nothing changed.
    upgraded = levelUpgraded || insideUpgraded || algorithmsUpgraded;
    return S_OK;
  }
  if (error) {
    // The caller gets a single error, chosen in the order of the steps, and Detach gives up the
    // handle's hold on it. A step can also fail with a code alone, so callers must go by E_FAIL
    // and not by the presence of an error.
    Empty(error);
    *error = (levelError ? levelError : insideError ? insideError : algorithmsError).Detach();
  }
  return E_FAIL;
}

HRESULT ZOREFmUpgradeMngtAdpt::GenericUpgrade(ZORBoolean& upgraded, ZORError** error, unsigned int mask) {
  return GenericUpgrade(nullptr, upgraded, error, mask);
}

HRESULT ZOREFmUpgradeMngtAdpt::IsGenericUpgraded(ZORBoolean& upgraded, unsigned int mask) const {
  const unsigned int supported = GenericUpgradeBehavior();
  const auto isAskedFor = [&](unsigned int step) {
    return HasFlags(supported, step) && HasFlags(mask, step);
  };
  const bool level = IsUpgraded(isAskedFor(ZORMbiGenericUpgradeBehavior_CFSLevelVersion),
                                [&](ZORBoolean& answer) { return IsUpgradedCFSLevelVersion(answer); });
  // Perfo alone also brings up this question, and the mask goes along so that the element can see
  // what was asked.
  const bool algorithms =
      IsUpgraded(HasFlags(supported, ZORMbiGenericUpgradeBehavior_AlgorithmConfiguration) &&
                     (HasFlags(mask, ZORMbiGenericUpgradeBehavior_AlgorithmConfiguration) ||
                      HasFlags(mask, ZORMbiGenericUpgradeBehavior_Perfo)),
                 [&](ZORBoolean& answer) { return IsUpgradedAlgorithmConfiguration(answer, mask); });
  const bool inside = IsUpgraded(isAskedFor(ZORMbiGenericUpgradeBehavior_InternalSpecs),
                                 [&](ZORBoolean& answer) { return IsUpgradedInternalSpecs(answer); });
  // Suppose the mask asks only for the version, which isn't upgraded: `level` is false and the
  // other two are true, so `upgraded` is FALSE and the code is S_FALSE. Callers must read
  // `upgraded` to learn whether everything asked for is done.
  upgraded = level && algorithms && inside;
  return level || algorithms || inside ? S_FALSE : S_OK;  // S_FALSE: at least one step counts as done
}

// --- The version of the combining shape

HRESULT ZOREFmUpgradeMngtAdpt::IsUpgradable(ZORBoolean& upgradable, ZORBoolean& toUpgrade, ZORBoolean,
                                            ZORListValZORISpecObject_var*, ZORListValZORISpecObject_var*) {
  upgradable = toUpgrade = FALSE;
  return E_NOTIMPL;
}

HRESULT ZOREFmUpgradeMngtAdpt::IsUpgradable(ZORBoolean& upgradable, ZORBoolean& toUpgrade) {
  // IsUpgradableCFSLevelVersion calls this short form, so the longer one is reached with TRUE and
  // without lists.
  return IsUpgradable(upgradable, toUpgrade, TRUE, nullptr, nullptr);
}

HRESULT ZOREFmUpgradeMngtAdpt::Upgrade(ZORBoolean& upgraded) {
  upgraded = FALSE;
  return E_NOTIMPL;
}

HRESULT ZOREFmUpgradeMngtAdpt::IsUpgradedCFSLevelVersion(ZORBoolean& upgraded) const {
  upgraded = FALSE;
  return E_NOTIMPL;
}

HRESULT ZOREFmUpgradeMngtAdpt::PrepareForCFSLevelVersionUpgrade() { return E_NOTIMPL; }

HRESULT ZOREFmUpgradeMngtAdpt::IsUpgradableCFSLevelVersion(ZORBoolean& upgradable, ZORBoolean& toUpgrade) {
  upgradable = toUpgrade = FALSE;
  return CallApplication(*this, "IsUpgradable", [&] { return IsUpgradable(upgradable, toUpgrade); });
}

HRESULT ZOREFmUpgradeMngtAdpt::UpgradeCFSLevelVersion(ZORBoolean& upgraded) {
  upgraded = FALSE;
  if (!IsDone(PrepareForCFSLevelVersionUpgrade())) return E_FAIL;
  return CallApplication(*this, "Upgrade", [&] { return Upgrade(upgraded); });
}

int ZOREFmUpgradeMngtAdpt::GetBestSoFarCFSVersion() const {
  int version = -1;
  // -1 stands for a newest version that couldn't be found out.
  return Succeeded(TrevalonCFSServices::GetBestSoFarCFSVersion(GetImpl(), version)) ? version : -1;
}

ZORBoolean ZOREFmUpgradeMngtAdpt::IsBestSoFarCFSVersion() const {
  // With an unknown newest version the comparison is against -1, so a shape at version 0 passes.
  return CFSVersionOf(GetImpl()) >= GetBestSoFarCFSVersion();
}

HRESULT ZOREFmUpgradeMngtAdpt::MarkBestSoFarCFSVersion() {
  const ZORIFmVersionMngt_var versioned(this);
  const int newest = GetBestSoFarCFSVersion();
  // The test on `newest` keeps the -1 of an unknown version from being stored.
  return versioned && newest >= 0 ? versioned->SetVersion(newest) : E_FAIL;
}

// --- The algorithms, and what lies inside

HRESULT ZOREFmUpgradeMngtAdpt::CheckAlgorithmConfiguration(ZORError**) { return E_NOTIMPL; }

HRESULT ZOREFmUpgradeMngtAdpt::IsAlgorithmConfigurationUpgradable(ZORBoolean& upgradable) {
  // This default agrees to the upgrade, so an element that supports the step passes the question
  // without an override.
  upgradable = TRUE;
  return S_OK;
}

HRESULT ZOREFmUpgradeMngtAdpt::PrepareForAlgorithmConfigurationUpgrade() { return E_NOTIMPL; }

HRESULT ZOREFmUpgradeMngtAdpt::UpgradeDataForNewAlgorithmModification(ZORBoolean& upgraded, ZORError**) {
  upgraded = FALSE;
  return E_NOTIMPL;
}

HRESULT ZOREFmUpgradeMngtAdpt::IsUpgradedAlgorithmConfiguration(ZORBoolean& upgraded, unsigned int) const {
  // IsUpgraded reads the E_NOTIMPL below as not done, so an element that supports the step must
  // override this to be reported as upgraded.
  upgraded = FALSE;
  return E_NOTIMPL;
}

HRESULT ZOREFmUpgradeMngtAdpt::IsInternalSpecsUpgradable(ZORBoolean&) { return E_NOTIMPL; }

HRESULT ZOREFmUpgradeMngtAdpt::UpgradeInternalSpecs(ZORBoolean&, ZORError** error) {
  if (error) *error = nullptr;
  return E_NOTIMPL;
}

HRESULT ZOREFmUpgradeMngtAdpt::IsUpgradedInternalSpecs(ZORBoolean& upgraded) const {
  upgraded = FALSE;
  return E_NOTIMPL;
}
