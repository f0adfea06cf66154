#include "BuildInReport.h"

#include "HostFrame.h"
#include "TrevalonBuildServices.h"
#include "TrevalonGeometryServices.h"
#include "ZORAllShown.h"
#include "ZOREBuildMbiAdpt.h"
#include "ZORIMfProcReport.h"
#include "ZORISpecObject.h"
#include "ZORMbiErrorServices.h"
#include "ZORMfErrUpdate.h"
#include "ZORTopData.h"
#include "ZORTopOpInError.h"

namespace {

class ProceduralReport {
 public:
  explicit ProceduralReport(const ReportedBuild& build) : m_build(build), m_report(build.feature) {}
  ~ProceduralReport() {
    InHostFrame([&] { return Delete(); });
  }
  ProceduralReport(const ProceduralReport&) = delete;
  ProceduralReport& operator=(const ProceduralReport&) = delete;

  HRESULT Open() {
    if (!m_report) return E_FAIL;
    if (Failed(m_build.adapter.BeforeCreateProcReport(m_build.feature, m_build.mode, nullptr))) return E_FAIL;
    m_isOpen = true;
    m_report->CreateReport(m_build.configuration, m_build.reported, m_build.keys, m_build.mode,
                           m_build.operated);
    return S_OK;
  }

  HRESULT ComputeAndStore(const CreateBody& create) {
    ZORTopData data(m_build.configuration, m_report->GetJournal());
    ZORMfStoreProcReportType store{};
    const HRESULT code = create(&data, store, m_body);
    if (Failed(code)) return code;
    if (!m_body && code == S_FALSE) return S_FALSE;  // the result is empty
    if (!m_body) return Return(&ZORMbiErrorObjServices::NewError_0005_ComputingErrorInCreateBody_NullBody);

    const HRESULT checked = CheckBodies(data);
    return Failed(checked) ? checked : StoreBody(store);
  }

  // Deletes the open report. Does nothing once the body is stored, as that closes the report.
  HRESULT Delete() {
    if (!m_isOpen) return S_OK;
    m_isOpen = false;
    const HRESULT code =
        m_build.adapter.BeforeDeleteProcReport(&m_build.adapter, m_body, m_build.mode, nullptr);
    m_report->DeleteReport();
    return code;
  }

 private:
  struct BodyCheck {
    std::function<ZORBoolean()> passes;
    ReportedBuild::NewError error;
  };

  // The new body must be valid, and making it mustn't have damaged what it is made from.
  HRESULT CheckBodies(ZORTopData& data) {
    using HostErrors = ZORMbiErrorObjServices;
    using Geometry = TrevalonGeometryServices;
    const BodyCheck checks[] = {
        {[&] { return Geometry::CheckValidBody(m_body, nullptr, -1); }, m_build.invalidResult},
        {[&] { return Geometry::CheckValidBody(m_build.shape, nullptr, -1); },
         &HostErrors::NewError_0006_ComputingErrorInCreateBody_EmptyBodyShape},
        {[&] { return Geometry::CheckValidBodies(m_build.bodies, m_build.inputs, -1); },
         &HostErrors::NewError_0009_ComputingErrorInCreateBody_InputBodiesAreModified},
        {[&] {
           return TrevalonBuildServices::CheckTopData(m_report, &data, m_build.configuration,
                                                      m_report->GetJournal(), TRUE);
         },
         &HostErrors::NewError_0008_ComputingErrorInCreateBody_TopDataModified},
    };
    for (const BodyCheck& check : checks) {
      if (!check.passes()) return Return(check.error);
    }
    return S_OK;
  }

  HRESULT StoreBody(ZORMfStoreProcReportType store) {
    if (Failed(m_build.adapter.BeforeStoreProcReport(m_build.feature, m_build.mode, nullptr))) return E_FAIL;
    const HRESULT code = HasFlagForEachInput()
                             ? StoreFlagged()
                             : m_report->StoreReport(m_body, store, m_build.mode, m_build.operated);
    if (Failed(code)) return code;
    m_isOpen = false;
    // A build for somebody who also sees what is hidden (ZORAllShown) must leave the data of the designer's
    // own builds alone.
    if (!m_build.keepsFastRunData || ZORAllShown::IsBuilding()) return S_OK;
    if (Failed(m_build.adapter.StoreDataForFastRun(m_build.feature))) return E_FAIL;
    // Without these data the next build only takes longer.
    TrevalonBuildServices::StoreDataForFastRun(&m_build.adapter, m_build.feature,
                                               m_build.adapter.GetTopoOperatorMode());
    return S_OK;
  }

  // Gives the report only the inputs with flag 1, but this host's report records all inputs anyway.
  HRESULT StoreFlagged() {
    ZORListValZORBaseUnknown_var inputs;
    ZORListValZORUnicodeString keys;
    for (int position = 1; position <= m_build.flags.Size(); ++position) {
      if (m_build.flags[position] != 1) continue;
      inputs.Append(m_build.reported[position]);
      keys.Append(m_build.keys[position]);
    }
    return m_report->StoreReport(m_body, inputs, keys, m_build.mode, m_build.operated);
  }

  bool HasFlagForEachInput() const {
    const int size = m_build.flags.Size();
    return size > 0 && size == m_build.reported.Size() && size == m_build.keys.Size();
  }

  HRESULT Return(ReportedBuild::NewError error) {
    return ZORMbiErrorServices::ReturnError(__FILE__, __LINE__,
                                            error(__FILE__, __LINE__, &m_build.adapter, ""));
  }

  const ReportedBuild& m_build;
  const ZORIMfProcReport_var m_report;
  ZORBody_var m_body;
  bool m_isOpen = false;
};

// Makes an update error of the raised error, unless there is an `error` already.
void KeepAsUpdateError(const ReportedBuild& build, ZORError* raised, ZORMfErrUpdate*& error) {
  if (ZORMfErrUpdate* update = ZORMbiErrorServices::CastToZORMfErrUpdate(raised)) {
    // It is an update error already: it goes on to the feature as it is, and is raised again.
    if (!error) build.adapter.SetUpdateError(update);
    throw raised;
  }
  if (!error) {
    ZORListValZORBaseUnknown_var inputs = build.inputs;
    error = build.adapter.CreateUpdateError(raised, &inputs);
  }
  if (raised->IsAKindOf(ZORTopOpInError::ClassName())) ZORMbiErrorServices::CleanDataInError(raised);
  raised->Flush();
}

HRESULT DeleteOldResult(const ReportedBuild& build) {
  // DeleteScope also deletes the result when another feature holds it, as for a contribution.
  const HRESULT code = build.adapter.DeleteScope(build.feature);
  return Succeeded(code) && build.operated ? build.adapter.DeleteScope(build.operated) : code;
}

}  // namespace

HRESULT BuildInReport(const ReportedBuild& build, ZORMfErrUpdate*& error, const CreateBody& create) {
  ProceduralReport report(build);
  HRESULT code = E_FAIL;
  try {
    if (Failed(report.Open())) return E_FAIL;
    ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
    code = report.ComputeAndStore(create);
    if (Failed(code)) {
      ZORListValZORBaseUnknown_var inputs = build.inputs;
      build.adapter.ManageUpdateError(code, error, &inputs, nullptr);
    }
  } catch (ZORError* raised) {
    KeepAsUpdateError(build, raised, error);
    code = E_FAIL;
  }

  const HRESULT deleted = report.Delete();
  // S_FALSE: the new result is empty.
  if (code == S_FALSE && !build.keepsResultWithoutBody && Failed(DeleteOldResult(build))) return E_FAIL;
  return Failed(code) ? code : deleted;
}

HRESULT ReadInputBodies(ZOREBuildMbiAdpt& adapter, const char* question, HRESULT answer,
                        const ZORListValZORBaseUnknown_var& inputs, ZORListValZORBaseUnknown_var& bodies,
                        ZORMfErrUpdate*& error) {
  if (Failed(answer)) {
    if (ZORMbiErrorServices::ExistLastError(__FILE__, __LINE__, answer))
      adapter.ManageUpdateError(answer, error, nullptr, nullptr);  // tells more than the text below
    const std::string text =
        std::string("Invalid Build entry : ") + question + " return E_FAIL => ProcReport not started";
    if (!error) error = adapter.CreateInvalidContextForReportError(__FILE__, __LINE__, text.c_str());
    return E_FAIL;
  }
  if (Succeeded(TrevalonGeometryServices::GetAllBodies(inputs, bodies))) return answer;
  if (!error) {
    error = adapter.CreateBadEntryBuildError(__FILE__, __LINE__,
                                             "Invalid Build entry : Bad Bodies in ProcReport");
  }
  return E_FAIL;
}
