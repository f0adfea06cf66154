// Spares a feature its build when nothing that it consumes has changed. Applications derive from it and
// register their class for ZORIFmConditionalReportMngt; the builds of such specifications then ask it, if
// they want conditional reports and their update data collector looks at something.
//
// A result is compared with the old one after its build, so that whoever consumes it may be spared, too. The
// default compares nothing. A class that overrides CompareBodies must treat two bodies as different when the
// names of their faces differ: selections on them mean something else then. To compare the bodies of changed
// inputs, the feature needs an update data collector that keeps the old bodies.
#pragma once

#include <map>
#include <string>

#include "ZORIFmConditionalReportManager.h"
#include "ZORIFmConditionalReportMngt.h"

class ZORISpecAttrKey;
class ZORMbiUpdateDataCollectorElem;

class ZOREFmConditionalReportMngtAdpt : public ZORIFmConditionalReportMngt {
 public:
  HRESULT StartConditionalReportManager() override;
  HRESULT EndConditionalReportManager() override;
  HRESULT EndConditionalReportManagerWithError(ZORError* error) override;
  HRESULT CheckInputResultForConditionalReport(ZORBaseUnknown* feature, const unsigned int& mode,
                                               const ZORListValZORBaseUnknown_var& inputs,
                                               ZORBoolean& runReport, ZORUnicodeString* report) override;
  HRESULT CompareResultBodies(ZORBaseUnknown* feature, ZORTopData* topData, const ZORBody_var& oldBody,
                              const ZORBody_var& newBody, ZORBoolean& same) override;
  HRESULT GetInternalStatus(ZORBaseUnknown* feature, unsigned int& status) const override;
  HRESULT GetImpactReport(ZORBoolean& impact) const override;
  HRESULT UnsetImpactReport() override;

  // Whether the two bodies are the same for those who use them.
  virtual HRESULT CompareBodies(ZORBaseUnknown* feature, ZORTopData* topData, const ZORBody_var& body1,
                                const ZORBody_var& body2, ZORBoolean& same) const;
  // For features without internal status: the attribute that keeps the last decision. Override this only when
  // the type declares "_ConditionalReportImpact" itself, as neutral boolean. With E_NOTIMPL, the default, the
  // adapter adds that attribute to the feature.
  virtual HRESULT GetConditionalReportInfosAttrKey(ZORISpecAttrKey** key) const;

 private:
  // Whether the feature may count the collected input as unchanged.
  HRESULT CheckInput(ZORMbiUpdateDataCollectorElem& element, bool comparesBodies, bool& same, bool& sameBody);
  HRESULT CompareInputBodies(const ZORMbiUpdateDataCollectorElem& element, ZORBoolean& same);
  HRESULT Keep(ZORBaseUnknown* feature, ZORBoolean& runReport, ZORUnicodeString* report);
  HRESULT SetImpactReport(ZORBaseUnknown* feature, bool run, ZORUnicodeString* report);
  HRESULT ForceInternalStatus(ZORBaseUnknown* feature, unsigned int flags, bool on);

  HRESULT GetConditionalReportOnFeature(ZORBoolean& impact) const;
  HRESULT SetConditionalReportOnFeature(bool impact);
  HRESULT UnsetConditionalReportOnFeature();
  HRESULT GetConditionalReportImpactAttributeKey(ZORISpecAttrKey** key, bool create) const;

  unsigned int m_status = 0;
  std::map<std::string, unsigned int> m_statusOfResults;  // by operand
  ZORIFmConditionalReportManager_var m_partManager;       // while a report is on its way
};
