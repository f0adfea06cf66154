/*
 * Drives the build of a feature and offers the steps from which derived classes put their
 * computation together. Build prepares the algorithm configuration, calls the virtual
 * InternalBuild, and then either stores the configuration or turns the failure into an update
 * error that is set on the feature and thrown. The steps for reports, copies and scopes hold no
 * state of their own: they work on the features passed in and on the build record kept with a
 * result. StoreDataForFastRun fills that record, and CheckInputResultForConditionalReport reads it
 * at the next build to tell whether computing can be skipped.
 */
#include "ZOREBuildMbiAdpt.h"

#include <exception>
#include <optional>

#include "BuildSteps.h"
#include "ZORAllShown.h"
#include "ZORBody.h"
#include "ZORBrpGraph.h"
#include "ZORBrpScope.h"
#include "ZORFeature.h"
#include "ZORGeoFactory.h"
#include "ZORIAlgorithmConfiguration.h"
#include "ZORIMbiBasicServices.h"
#include "ZORIMbiUpdateDataCollector.h"
#include "ZORIMechanicalProperties.h"
#include "ZORIMfProcReport.h"
#include "ZORIMfScopeAccess.h"
#include "ZORIMmiMechanicalFeature.h"
#include "ZORIPartlyHidden.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"
#include "ZORISpecObject.h"
#include "ZORLastError.h"
#include "ZORMbiAttribute.h"
#include "ZORMbiErrUpdate.h"
#include "ZORMbiErrorServices.h"
#include "ZORMbiTopoOperatorMode.h"
#include "ZORMfBRepServices.h"
#include "ZORMfGNServices.h"
#include "ZORMmrColorOnNodeServices.h"
#include "ZORSoftwareConfiguration.h"

namespace {

// All wanted bits must be set, not just one of them: bits 6 have all of 2, but bits 4 don't have
// all of 6.
constexpr bool HasAll(unsigned int bits, unsigned int wanted) { return (bits & wanted) == wanted; }

// Whether the algorithms of the feature are being upgraded (ZORIMbiBasicServices).
bool IsUpgraded(ZORBaseUnknown* feature) {
  ZORIMbiBasicServices_var services;
  ZORCreateZORIMbiBasicServices(services.Receive());
  ZORBoolean started = FALSE;
  services->IsStartedUpgradeAlgorithmConfiguration(feature, started, nullptr);
  return started;
}

ZORMbiBuildType TypeOfBuild(ZORBaseUnknown* feature) {
  const ZORIMechanicalProperties_var activity(feature);
  // A feature that doesn't offer ZORIMechanicalProperties counts as active.
  return activity && activity->IsInactive() ? ZORMbiBuildType_Inactive : ZORMbiBuildType_Standard;
}

// Whether the feature is switched off or hidden, or lies in one that is, as an elementary specification may.
// A hidden import doesn't count: it is updated all the same.
bool GivesNothing(ZORBaseUnknown* feature) {
  // Goes up from the feature through its fathers and stops at the first one that is off or hidden.
  // With no feature behind the object, the answer is false.
  for (ZORFeature* holder = ZORFeature::Behind(feature); holder; holder = holder->GetFather()) {
    const ZORIPartlyHidden_var hiding(holder);
    if (TypeOfBuild(holder) == ZORMbiBuildType_Inactive || (hiding && hiding->DoesWithout(holder)))
      return true;
  }
  return false;
}

// Holds the algorithm configuration that a build works with. While the feature is being upgraded, that is
// today's, not the stored one. When the build fails, the stored configuration stays as it was.
class BuildConfiguration {
 public:
  explicit BuildConfiguration(ZOREBuildMbiAdpt& build) {
    // The holder may be null. Then the build works with a fresh configuration that is stored
    // nowhere.
    ZORBaseUnknown_var holder;
    build.GetFeatureWithConfigAttribute(&holder.Receive());
    m_record = holder;
    // An upgrade sets the stored configuration aside: GetConfiguration then gives today's.
    if (m_record && IsUpgraded(build.GetImpl()) && Succeeded(m_record->ReadConfigurationStream(m_old))) {
      m_record->CreateConfigurationRepository();
    }
    // Must come after the repository has been created, or an upgrade would get the stored
    // configuration instead of today's.
    if (m_record) m_record->GetConfiguration(m_configuration.Receive(), m_isNew);
    // Because of this, Get gives a configuration even when the feature has none, and InternalBuild
    // needn't test for null.
    if (!m_configuration) m_configuration = ZORSoftwareConfiguration_var::Adopt(new ZORSoftwareConfiguration);
  }
  // Runs on every way out of a build, exceptions included. The old octets are still there only if
  // an upgrade set them aside and Store didn't clear them; then they are written back.
  ~BuildConfiguration() {
    if (!m_record) return;
    m_record->ResetConfigurationCache();
    if (m_old.length() > 0) PutBack();
  }
  // A copy would write the old octets back a second time, perhaps over a configuration stored
  // since.
  BuildConfiguration(const BuildConfiguration&) = delete;
  BuildConfiguration& operator=(const BuildConfiguration&) = delete;

  // The configuration belongs to this object, so the pointer must not be kept beyond the build.
  ZORSoftwareConfiguration* Get() const { return m_configuration; }
  // Stores the configuration if it is new, but not in a build with nothing hidden (ZORAllShown.h). A feature
  // that is off or hidden and has used no algorithm stores none: once it gives a shape again, it takes the
  // algorithms of that day.
  void Store(ZORBaseUnknown* feature) {
    // Leaving here keeps m_old, so a configuration that was set aside for an upgrade comes back at
    // the end.
    if (!m_record || !m_isNew || ZORAllShown::IsBuilding()) return;
    const bool hasNothingToStore = m_configuration->IsEmpty() && GivesNothing(feature);
    // With an empty m_old, nothing is put back at the end.
    if (hasNothingToStore || Succeeded(m_record->StoreConfiguration())) m_old.length(0);
  }

 private:
  // Writes the attribute directly: functional specifications refuse to write the octet by which old documents
  // mark a missing configuration.
  void PutBack() {
    const ZORISpecAttrAccess_var access(m_record);
    ZORISpecAttrKey_var key;
    access->GetAttrKey(MaAlgorithmConfiguration, key.Receive());
    access->SetOctetSequence(key, m_old);
  }

  ZORIAlgorithmConfiguration_var m_record;
  ZORSoftwareConfiguration_var m_configuration;
  int m_isNew = 0;
  _SEQUENCE_octet m_old;  // the stored configuration, set aside during an upgrade
};

}  // namespace

// ---- The driver

HRESULT ZOREBuildMbiAdpt::Build() {
  // The build may start while an import looks at this body with nothing hidden. Unless that import asked for
  // the build, the build sees the body as its designer does.
  std::optional<ZORAllShown::Pause> asTheDesignerSeesIt;
  // The pause lasts until Build returns or throws, so it also covers storing the configuration and
  // reporting an error.
  if (!ZORAllShown::IsBuilding()) asTheDesignerSeesIt.emplace();
  ZORMfErrUpdate* error = nullptr;
  // Stays a failure if an exception comes before InternalBuild returns, so that the handling below
  // applies to it as well.
  HRESULT code = E_FAIL;
  try {
    // Lives inside the try block: when something is thrown, the destructor has put the stored
    // configuration back before the handlers run.
    BuildConfiguration configuration(*this);
    RazUpdateError();
    ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
    code = InternalBuild(TypeOfBuild(GetImpl()), configuration.Get(), error, nullptr);
    // An error beside a success code tells that some of several results have failed.
    if (error) code = E_FAIL;
    // Comes after the test of `error`, so that a build with partly failed results doesn't store
    // its configuration.
    if (Succeeded(code)) configuration.Store(GetImpl());
  } catch (ZORError* raised) {
    // An error that InternalBuild has already given is kept, as it was made closer to the cause.
    // The raised one is flushed last, since the update error is made from it.
    if (!error) error = CreateUpdateError(raised, nullptr);
    raised->Flush();
  } catch (const std::exception& fault) {
    if (!error) error = CreateBasicUpdateError(__FILE__, __LINE__, fault.what());
  }
  if (Failed(code)) {
    // Must come first: it makes an error if there is none yet, and the next two calls need one.
    ManageUpdateError(code, error, nullptr, nullptr);
    SetUpdateError(error);
    ZORError::Throw(error, __FILE__, __LINE__);
  }
  ZORError* ignored = nullptr;
  // Both the code and the error of this call are dropped, so ending an upgrade can't turn a
  // finished build into a failure.
  CheckAlgorithmConfiguration(&ignored);
  if (ignored) ignored->Flush();
  return code;
}

// Unlike Build, this stores no configuration and puts no error on the feature: the caller learns
// of a failure from the code alone. A configuration set aside for an upgrade is put back on
// return.
HRESULT ZOREBuildMbiAdpt::SpecificBuild(ZORListValZORBaseUnknown_var*& bodies) {
  bodies = nullptr;
  const BuildConfiguration configuration(*this);
  ZORMfErrUpdate* error = nullptr;
  const HRESULT code = InternalBuild(ZORMbiBuildType_Specific, configuration.Get(), error, &bodies);
  if (error) error->Release();
  return code;
}

unsigned int ZOREBuildMbiAdpt::BuildBehavior() { return ZORMbiBuildBehavior_WithVGXTransaction; }

// Overrides must set `required` whatever code they return, because GenericSmartifyMode reads the
// value and ignores the code.
HRESULT ZOREBuildMbiAdpt::RequireGenericSmartifyResultBodies(ZORBoolean& required) const {
  required = FALSE;
  return E_NOTIMPL;
}

// The default is a failure: a derived class that doesn't override this gets an update error from
// Build.
HRESULT ZOREBuildMbiAdpt::InternalBuild(const ZORMbiBuildType&, ZORSoftwareConfiguration*,
                                        ZORMfErrUpdate*& error, ZORListValZORBaseUnknown_var**) {
  error = nullptr;
  return E_NOTIMPL;
}

HRESULT ZOREBuildMbiAdpt::ProcReportTranslateRules() { return E_NOTIMPL; }

// The caller owns the new error and must release it or pass it on.
ZORMfErrUpdate* ZOREBuildMbiAdpt::CreateBasicUpdateError(const char* file, int line, const char* text) {
  auto* const error = new ZORMbiErrUpdate;
  error->Setup(file, line);
  error->SetDiagnostic(text);
  return error;
}

ZORMfErrUpdate* ZOREBuildMbiAdpt::CreateUpdateError(ZORError* error, ZORListValZORBaseUnknown_var* features) {
  return ZORMbiErrorServices::CreateUpdateError(GetImpl(), error, ZORMbiErrorMngtType_New, features);
}

void ZOREBuildMbiAdpt::RazUpdateError() { ZORMbiErrorServices::RazUpdateError(GetImpl()); }

// Override this to keep the configuration on another feature. BuildConfiguration reads, stores and
// restores it on whatever feature is given here.
HRESULT ZOREBuildMbiAdpt::GetFeatureWithConfigAttribute(ZORBaseUnknown** feature) {
  if (!feature) return E_INVALIDARG;
  ZORBaseUnknown_var own = GetImpl();
  return HandOut(own, feature);
}

HRESULT ZOREBuildMbiAdpt::GetContextForParameter(ZORBaseUnknown*, const ZORMbiBuildType&,
                                                 ZORListValZORBaseUnknown_var&,
                                                 ZORListValZORISpecAttrKey_var&) {
  return E_NOTIMPL;
}

HRESULT ZOREBuildMbiAdpt::GetStreamFastRunAttrKey(ZORBaseUnknown*, ZORISpecAttrKey** key,
                                                  unsigned char) const {
  // Cleared in spite of the failure, so that the caller doesn't go on with an old pointer.
  if (key) *key = nullptr;
  return E_NOTIMPL;
}

// Ends the upgrade of the feature's algorithms, if one has been started.
HRESULT ZOREBuildMbiAdpt::CheckAlgorithmConfiguration(ZORError** error) {
  if (error) *error = nullptr;
  ZORIMbiBasicServices_var services;
  ZORCreateZORIMbiBasicServices(services.Receive());
  return services->AfterUpgradeAlgorithmConfiguration(GetImpl(), nullptr);
}

HRESULT ZOREBuildMbiAdpt::GetInteruptFunction(unsigned char (*&function)(int, int)) const {
  function = nullptr;
  // S_FALSE is a success code, so callers must test the pointer rather than just Succeeded.
  return S_FALSE;
}

// Leaves the parameter untouched, so the caller has to set it beforehand.
HRESULT ZOREBuildMbiAdpt::IsWarningDiagnosisModeOn(ZORBoolean&) const { return S_FALSE; }
HRESULT ZOREBuildMbiAdpt::StoreWarningDiagnosisForUI(ZORListPtrZORVGXDiagnosis&) { return S_FALSE; }

// ---- Modes

ZORBoolean ZOREBuildMbiAdpt::BasicFastRunMode(unsigned int) { return FALSE; }
ZORBoolean ZOREBuildMbiAdpt::ConditionalReportMode(unsigned int behaviour) {
  return HasAll(behaviour, ZORMbiBuildBehavior_ConditionalReport);
}
ZORBoolean ZOREBuildMbiAdpt::GenericSmartifyMode(unsigned int behaviour) {
  ZORBoolean required = FALSE;
  RequireGenericSmartifyResultBodies(required);
  // Either is enough: the derived class demands it, or the behaviour flags allow it.
  return required || HasAll(behaviour, ZORMbiBuildBehavior_GenericSmartifyAuthorized);
}
unsigned int ZOREBuildMbiAdpt::GetTopoOperatorMode() { return ZORMbiTopoOperatorMode_FastRun; }

// ---- Around a report

HRESULT ZOREBuildMbiAdpt::BeforeCreateProcReport(ZORBaseUnknown* feature, int, ZORISpecObject*) {
  return CheckReportPossible(feature);
}
// The same check as before creating the report is made again, since the operators have run in
// between.
HRESULT ZOREBuildMbiAdpt::BeforeStoreProcReport(ZORBaseUnknown* feature, int, ZORISpecObject*) {
  return CheckReportPossible(feature);
}

HRESULT ZOREBuildMbiAdpt::BeforeDeleteProcReport(ZORBaseUnknown* feature, const ZORBody_var& body, int,
                                                 ZORISpecObject*) {
  if (!feature) return E_INVALIDARG;
  if (!body) return S_OK;
  // Without a graph no feature can hold the body as its result, so it is removed then, too.
  ZORBrpGraph* const graph = body->GetFactory()->GetGraph();
  // A body that has become the result of a feature stays.
  if (!graph || !graph->FindScopeAssociatedTo(body)) body->GetFactory()->Remove(body, 1);
  return S_OK;
}

HRESULT ZOREBuildMbiAdpt::CheckInputResultForConditionalReport(ZORIMfProcReport* report,
                                                               unsigned int behaviour,
                                                               const ZORListValZORBaseUnknown_var& inputs,
                                                               ZORBoolean& mustReport) {
  // Starts with TRUE, so that each early or doubtful way out leads to a new computation. At worst
  // this costs time, whereas a wrong FALSE would keep an outdated result.
  mustReport = TRUE;
  if (!report) return E_INVALIDARG;
  ZORBrpScope* const result = ZORMfGNServices::GetScope(report, nullptr, 0);
  // The result is looked up on the feature of the report, but the attribute values come from the
  // adapter's own feature, as in StoreDataForFastRun. Both sides must use the same feature, or the
  // comparison would mean nothing.
  const ZORFeature* const built = ZORFeature::Behind(this);
  if (result && built && ConditionalReportMode(behaviour)) {
    mustReport = result->GetRecord().IsOutdated(*built, inputs);
  }
  return S_OK;
}

HRESULT ZOREBuildMbiAdpt::CompareResultBodiesForConditionalReport(ZORBaseUnknown* feature, ZORTopData*,
                                                                  const ZORBody_var& result,
                                                                  const ZORBody_var& old, ZORBoolean& same) {
  same = FALSE;
  if (!feature || !result || !old) return E_INVALIDARG;
  // Compares geometry, not identity: a body computed anew with the same geometry counts as the
  // same. If either shape is missing, the answer is FALSE with S_OK.
  same =
      result->GetShape() && old->GetShape() && modeler::SameGeometry(*result->GetShape(), *old->GetShape());
  return S_OK;
}

HRESULT ZOREBuildMbiAdpt::GetOldResultBody(ZORBaseUnknown* feature, ZORBody_var& body) {
  body = nullptr;
  if (!feature) return E_INVALIDARG;
  body = ZORMfGNServices::GetBody(ZORMfGNServices::GetScope(feature, nullptr, 0));
  return S_OK;
}

// ---- Operators

HRESULT ZOREBuildMbiAdpt::CopyBody(const ZORBody_var& body, ZORTopData*, ZORMfStoreProcReportType& store,
                                   ZORBody_var& copy) {
  // A plain reference would be emptied by the next line if both were the same handle.
  const ZORBody_var source = body;  // `copy` may be the same handle
  copy = nullptr;
  store = ZORMfStoreProcReportType_Default;
  if (!source) return E_INVALIDARG;
  // A body without shape gives another code than a null handle, but `copy` is null in both cases.
  if (!source->GetShape()) return E_FAIL;
  // The copy shares the faces, and so their names: the journal needs no entry.
  copy = ZORBody_var::Adopt(new ZORBody(source->GetFactory(), source->GetShape()));
  // The constructor gets just the factory and the shape, so this mark has to be carried over
  // separately.
  copy->SetHasNewFaces(source->HasNewFaces());
  return S_OK;
}

HRESULT ZOREBuildMbiAdpt::SmartifyResultBodies(ZORBaseUnknown*, const ZORMbiBuildType&, ZORTopData*,
                                               const ZORListValZORBaseUnknown_var&,
                                               const ZORListValZORBaseUnknown_var&, const ZORBody_var&,
                                               ZORBody_var& smart) {
  smart = nullptr;
  // Counts as success, so callers have to look at `smart` before they replace their result with
  // it.
  return S_FALSE;
}

HRESULT ZOREBuildMbiAdpt::ManageModificationLevel(const ZORSoftwareModification* modification, int& level) {
  // A negative level also comes with S_OK, so the return code doesn't tell the caller to refuse
  // the build.
  level = modification ? LevelOfModification(GetImpl(), *modification) : 0;
  return S_OK;
}

// ---- Fast run

HRESULT ZOREBuildMbiAdpt::CreateBodyWithBasicFastRun0(ZORBaseUnknown*, const ZORMbiBuildType&, ZORTopData*,
                                                      const ZORListValZORBaseUnknown_var&,
                                                      const ZORListValZORBaseUnknown_var&, ZORBoolean& done,
                                                      ZORMfStoreProcReportType& store, ZORBody_var& body) {
  done = FALSE;
  store = ZORMfStoreProcReportType_Default;
  body = nullptr;
  return S_OK;
}

HRESULT ZOREBuildMbiAdpt::InitializeFastRunContext(ZORBaseUnknown*, const ZORMbiBuildType&,
                                                   const unsigned int&, ZORContextForFastRun* context,
                                                   ZORUnicodeString& message) {
  return RefuseFastRun(context, &message);
}

HRESULT ZOREBuildMbiAdpt::InitUpdateDataCollectorWithProcReportInfos(
    ZORBaseUnknown* feature, const ZORListValZORBaseUnknown_var& inputs) {
  // The collector is that of the adapter's own feature, even when the report is on another one.
  const ZORIMbiUpdateDataCollector_var collector(GetImpl());
  return collector ? collector->InitWithProcReportInfos(feature, GetTopoOperatorMode(), inputs) : S_FALSE;
}

// Call this after the report has been stored, since it writes into the record of the feature's
// present result. It sets just the attribute values there; the inputs, journal and works of the
// record stay as they are. Without a result there is nothing to record, which is no error.
HRESULT ZOREBuildMbiAdpt::StoreDataForFastRun(ZORBaseUnknown* feature) {
  if (!feature) return E_INVALIDARG;
  ZORBrpScope* const result = ZORMfGNServices::GetScope(feature, nullptr, 0);
  const ZORFeature* const built = ZORFeature::Behind(this);
  if (!result || !built) return S_OK;
  // The values of an inactive feature aren't recorded: what it gives now says nothing about its result once
  // it is active again.
  if (TypeOfBuild(GetImpl()) == ZORMbiBuildType_Standard)
    result->GetRecord().values = ZORBuildRecord::ValuesOf(*built);
  return S_OK;
}

// ---- Results and their names

HRESULT ZOREBuildMbiAdpt::UpdateScopeAndNodes(ZORBaseUnknown* feature, ZORBaseUnknown* source,
                                              ZORSoftwareConfiguration*, ZORMfErrUpdate*& error,
                                              unsigned int flags) {
  error = nullptr;
  const ZORIMfScopeAccess_var target(feature);
  if (!target || !source) return E_INVALIDARG;
  try {
    // Tested before anything is changed on the target. A source without result is a regular case,
    // not a failure.
    if (!ZORMfGNServices::GetScope(source, nullptr, 0)) {
      target->DeleteScope();
      return S_OK;
    }
    if (!target->CreateScopeAndNodes(source)) return E_FAIL;
    const ZORIMmiMechanicalFeature_var coloured(feature);
    // The names must exist before colours are dealt with, so this follows CreateScopeAndNodes.
    // With the default flags of 0 the work ends here.
    if (!coloured || !HasAll(flags, ZORMbiUpdateScopeAndNode_ManageDelegatedBRepFeatureAtUpdate)) return S_OK;
    return ZORMmrColorOnNodeServices::ManageDelegatedBRepFeatureAtUpdate(coloured);
  } catch (ZORError* raised) {
    // The error is made for the feature passed in, which need not be the adapter's own, so
    // CreateUpdateError of this class isn't used.
    error = ZORMbiErrorServices::CreateUpdateError(feature, raised, ZORMbiErrorMngtType_New);
    raised->Flush();
    return E_FAIL;
  }
}

HRESULT ZOREBuildMbiAdpt::DeleteScope(ZORBaseUnknown* feature) {
  const ZORIMfScopeAccess_var ownAccess(feature);
  if (!ownAccess) return E_INVALIDARG;
  ownAccess->DeleteScope();
  const ZORIMfScopeAccess_var resultOut(ZORMfBRepServices::GetResultOut(feature));
  // For many features the result may lie on the feature itself; the comparison avoids deleting the
  // same scope twice.
  if (resultOut && !resultOut->IsEqual(ownAccess)) resultOut->DeleteScope();
  return S_OK;
}

// ---- Errors

ZORMfErrUpdate* ZOREBuildMbiAdpt::CreateBadEntryBuildError(const char* file, int line, const char* text) {
  return CreateBasicUpdateError(file, line, text);
}
// Like its two neighbours, this makes a basic error, so the kind shows only in the text that the
// caller passes.
ZORMfErrUpdate* ZOREBuildMbiAdpt::CreateInvalidBuilTypeError(const char* file, int line, const char* text) {
  return CreateBasicUpdateError(file, line, text);
}
ZORMfErrUpdate* ZOREBuildMbiAdpt::CreateInvalidContextForReportError(const char* file, int line,
                                                                     const char* text) {
  return CreateBasicUpdateError(file, line, text);
}

HRESULT ZOREBuildMbiAdpt::ManageUpdateError(HRESULT code, ZORMfErrUpdate*& error,
                                            ZORListValZORBaseUnknown_var* features, ZORError* given) {
  // An error that is already there wins over `given` and the last error. The code is passed
  // through unchanged in every case.
  if (Succeeded(code) || error) return code;
  if (given) {
    error = CreateUpdateError(given, features);
  } else if (const auto last = ZORLastError::Take(code)) {
    error = CreateUpdateError(last.Get(), features);
  }
  // Also reached when the attempts above gave no error, so after a failure `error` isn't null.
  if (!error) error = CreateBasicUpdateError(__FILE__, __LINE__, "The result can't be computed.");
  return code;
}

void ZOREBuildMbiAdpt::SetUpdateError(ZORMfErrUpdate* error) {
  // Making the update error is what puts it on the feature. Only this new object is released here;
  // `error` still belongs to the caller, and Build throws it afterwards.
  if (ZORMfErrUpdate* const set = CreateUpdateError(error, nullptr)) set->Release();
}
