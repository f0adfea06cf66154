// The host's default implementation of ZORIMfProcReport, for every geometric feature.
#pragma once

#include <memory>

#include "ZORExtension.h"
#include "ZORFeatureExtension.h"
#include "ZORIMfProcReport.h"
#include "ZORVGXJournalList.h"

class ZORBrpScope;

class ZORMfProcReport : public ZORExtension<ZORMfProcReport, ZORFeatureExtension, ZORIMfProcReport> {
 public:
  static constexpr ZORClassInfo Info{2, ZORBaseUnknown::MetaObject, {"GeometricalElement3D"}};

  HRESULT CreateReport(ZORSoftwareConfiguration* configuration, const ZORListValZORBaseUnknown_var& inputs,
                       const ZORListValZORUnicodeString& keys, int mode,
                       const ZORISpecObject_var& operated) override;
  HRESULT DeleteReport() override;
  ZORVGXJournalList* GetJournal() override;
  HRESULT SetJournal(ZORVGXJournalList* journal) override;
  HRESULT StoreReport(const ZORBody_var& body, ZORMfStoreProcReportType store, int mode,
                      const ZORISpecObject_var& operated) override;
  HRESULT StoreReport(const ZORBody_var& body, const ZORListValZORBaseUnknown_var& inputs,
                      const ZORListValZORUnicodeString& keys, int mode,
                      const ZORISpecObject_var& operated) override;

 private:
  // The feature that gets the body; null when there is none.
  ZORFeature* TargetOf(int mode, const ZORISpecObject_var& operated) const;
  // Keeps with the result what it was made from.
  void Record(ZORBrpScope& scope);
  void Close();

  std::shared_ptr<ZORVGXJournalList> m_ownJournal;  // null: no report is open
  ZORVGXJournalList* m_journal = nullptr;           // the one from SetJournal, else the own one
  unsigned int m_target = 0;
  ZORListValZORBaseUnknown_var m_inputs;
};
