// Builds modifiers: specifications that take the place of others. What is modified contributes nothing
// itself. So while a modifier is off (inactive or a ghost), it gives the shapes of what it modifies, each for
// its operand.
//
// An application derives a class for each of its modifiers, and registers it for ZORIBuild. ModifyBody tells
// what becomes of these shapes while the modifier is at work.
#pragma once

#include "ZOREBuildFuncSpecAdpt.h"

class ZOREBuildModifierAdpt : public ZOREBuildFuncSpecAdpt {
 public:
  unsigned int BuildBehavior() override;
  // Lists the results that the modifier is made from: those of what it modifies. Override this for a modifier
  // that has a shape of its own, and list nothing while the modifier is at work: then the chamfers of what it
  // modifies go, too, and copies of the modifier stand beside it, not on it.
  using ZOREBuildFuncSpecAdpt::GetFRTCContextForReport;
  HRESULT GetFRTCContextForReport(ZORBaseUnknown* frtc, const ZORMbiBuildType& type,
                                  ZORListValZORBaseUnknown_var& inputs,
                                  ZORListValZORUnicodeString& keys) override;
  HRESULT CreateFRTCBody(ZORBaseUnknown* frtc, const ZORMbiBuildType& type, ZORTopData* data,
                         const ZORListValZORBaseUnknown_var& inputs,
                         const ZORListValZORBaseUnknown_var& bodies, ZORMfStoreProcReportType& store,
                         ZORBody_var& body) override;

 protected:
  // Makes the modifier's own shape for the operand. `body` comes with the shape that the modified
  // specifications give for this operand, and gets that of the modifier. Null stands for no shape in both.
  virtual HRESULT ModifyBody(const ZORUnicodeString& operand, ZORBaseUnknown* frtc, ZORTopData* data,
                             ZORMfStoreProcReportType& store, ZORBody_var& body) = 0;
  bool IsAtWork();
};
