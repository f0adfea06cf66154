// Spares a feature its build when nothing in its `in` attributes has changed. Applications derive from it and
// register their class for ZORIFmConditionalReportMngt. The build class of a specification asks this class if
// its own BuildBehavior has ZORMbiBuildBehavior_ConditionalReport, and the specification has an update data
// collector that looks at something (see ZORIMbiUpdateDataCollector.h). A specification that modifies others
// is never spared.
//
// When a new build has made the same faces as before, the features that use this result can be spared their
// builds, too. To spare them after small changes as well, override CompareBodies, and have the update data
// collectors of these features keep the old bodies. CompareBodies must treat two bodies as different when the
// names of their faces differ: a selection may find another face then.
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

  // Whether the two bodies are the same for those who use them. The default compares nothing: E_NOTIMPL.
  virtual HRESULT CompareBodies(ZORBaseUnknown* feature, ZORTopData* topData, const ZORBody_var& body1,
                                const ZORBody_var& body2, ZORBoolean& same) const;
  // For features that can't have an internal status: the attribute that keeps whether the feature had to be
  // built. Override this only when the type declares "_ConditionalReportImpact" itself, as neutral boolean.
  // With E_NOTIMPL, the default, the adapter adds that attribute to the feature.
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
  ZORIFmConditionalReportManager_var m_partManager;       // null between updates
};
