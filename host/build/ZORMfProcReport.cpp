#include "ZORMfProcReport.h"

#include "ZORBody.h"
#include "ZORBrpGraph.h"
#include "ZORBrpScope.h"
#include "ZORFeature.h"
#include "ZORISpecObject.h"
#include "ZORMfBRepServices.h"

ZOR_REGISTER_BOA(ZORIMfProcReport, ZORMfProcReport)

HRESULT ZORMfProcReport::CreateReport(ZORSoftwareConfiguration* configuration,
                                      const ZORListValZORBaseUnknown_var& inputs,
                                      const ZORListValZORUnicodeString&, int mode,
                                      const ZORISpecObject_var& operated) {
  Close();
  const ZORFeature* const target = TargetOf(mode, operated);
  if (!target) return E_FAIL;
  m_target = target->GetIdentifier();
  m_ownJournal = std::make_shared<ZORVGXJournalList>(configuration);
  m_journal = m_ownJournal.get();
  m_inputs = inputs;
  const ZORBrpGraph* const graph = ZORBrpGraph::Of(Feature());
  ZORBrpScope* const formerResult = graph ? graph->FindScope(m_target) : nullptr;
  if (formerResult) m_ownJournal->SetFormerWorks(formerResult->GetRecord().works, Feature()->GetIdentifier());
  return S_OK;
}

HRESULT ZORMfProcReport::DeleteReport() {
  if (!m_ownJournal) return S_OK;
  // When the last operator has left no shape, the old result is deleted. The report's own journal is asked
  // for that, as the one from SetJournal may be gone by now.
  if (m_ownJournal->IsEmptyResult()) {
    if (ZORBrpGraph* graph = ZORBrpGraph::Of(Feature())) graph->DeleteScope(m_target);
  }
  Close();
  return S_OK;
}

ZORVGXJournalList* ZORMfProcReport::GetJournal() { return m_ownJournal ? m_journal : nullptr; }

HRESULT ZORMfProcReport::SetJournal(ZORVGXJournalList* journal) {
  if (!m_ownJournal) return E_FAIL;
  m_journal = journal ? journal : m_ownJournal.get();
  return S_OK;
}

HRESULT ZORMfProcReport::StoreReport(const ZORBody_var& body, ZORMfStoreProcReportType, int mode,
                                     const ZORISpecObject_var& operated) {
  ZORBrpGraph* const graph = ZORBrpGraph::Of(Feature());
  const ZORFeature* const target = TargetOf(mode, operated);
  if (!m_ownJournal || !graph || !target || !body || !body->GetShape()) return E_FAIL;
  ZORBrpGraph::NameNewFaces(Feature()->GetIdentifier(), *body, m_journal);
  Record(*graph->SetResult(target->GetIdentifier(), body));
  Close();
  return S_OK;
}

// Records what the result was made from, without the values of the attributes: a build may add them later by
// ZOREBuildMbiAdpt::StoreDataForFastRun.
void ZORMfProcReport::Record(ZORBrpScope& scope) {
  ZORBuildRecord record{
      .values = {}, .inputs = {}, .journal = m_ownJournal, .works = m_ownJournal->TakeWorks()};
  for (const ZORBaseUnknown_var& input : m_inputs) {
    if (ZORFeature* const feature = ZORFeature::Behind(input)) {
      record.inputs.push_back(ZORInputRecord::Of(*feature));
    }
  }
  scope.GetRecord() = std::move(record);
}

// The inputs and keys given here make no difference: the record has the inputs that CreateReport got.
HRESULT ZORMfProcReport::StoreReport(const ZORBody_var& body, const ZORListValZORBaseUnknown_var&,
                                     const ZORListValZORUnicodeString&, int mode,
                                     const ZORISpecObject_var& operated) {
  return StoreReport(body, ZORMfStoreProcReportType_Default, mode, operated);
}

// Mode 0 means this feature, 1 the one that holds its result, 2 the operated one.
ZORFeature* ZORMfProcReport::TargetOf(int mode, const ZORISpecObject_var& operated) const {
  if (mode == 0) return Feature();
  if (mode == 1) return ZORFeature::Behind(ZORMfBRepServices::GetResultOut(Feature()));
  return mode == 2 ? ZORFeature::Behind(operated) : nullptr;
}

void ZORMfProcReport::Close() {
  m_ownJournal.reset();
  m_journal = nullptr;
  m_inputs.RemoveAll();
  m_target = 0;
}
