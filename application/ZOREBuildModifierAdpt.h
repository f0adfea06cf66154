// Builds modifiers: specifications that take the place of others. While a modifier is off (inactive or a
// ghost), it gives the shapes of what it modifies, each for its operand.
//
// An application derives a class for each of its modifiers, and registers it for ZORIBuild. ModifyBody tells
// what becomes of these shapes while the modifier is at work.
#pragma once

#include "ZOREBuildFuncSpecAdpt.h"

class ZOREBuildModifierAdpt : public ZOREBuildFuncSpecAdpt {
 public:
  unsigned int BuildBehavior() override;
  // Lists the results that the modifier is made from: those of what it modifies. Override this for a modifier
  // that has a shape of its own, and list nothing while the modifier is at work. Then the chamfers in an
  // import or instance that it modifies disappear, too. A copy of the modifier then modifies the same
  // specifications, instead of modifying the modifier.
  using ZOREBuildFuncSpecAdpt::GetFRTCContextForReport;
  HRESULT GetFRTCContextForReport(ZORBaseUnknown* frtc, const ZORMbiBuildType& type,
                                  ZORListValZORBaseUnknown_var& inputs,
                                  ZORListValZORUnicodeString& keys) override;
  HRESULT CreateFRTCBody(ZORBaseUnknown* frtc, const ZORMbiBuildType& type, ZORTopData* data,
                         const ZORListValZORBaseUnknown_var& inputs,
                         const ZORListValZORBaseUnknown_var& bodies, ZORMfStoreProcReportType& store,
                         ZORBody_var& body) override;

 protected:
  // Makes the modifier's own shape for the operand. At first, `body` is the shape of all results that
  // GetFRTCContextForReport lists. ModifyBody puts the modifier's shape in its place. Null stands for no
  // shape, before and after.
  virtual HRESULT ModifyBody(const ZORUnicodeString& operand, ZORBaseUnknown* frtc, ZORTopData* data,
                             ZORMfStoreProcReportType& store, ZORBody_var& body) = 0;
  bool IsAtWork();
};
