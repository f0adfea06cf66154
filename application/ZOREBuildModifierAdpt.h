// Builds specifications that take the place of others. These contribute nothing themselves as long as they
// are modified, so a modifier gives their shapes while it is off (inactive or a ghost), each for its operand.
//
// An application derives from it for each of its modifiers, tells in ModifyBody what becomes of these shapes
// while it is at work, and registers the class for ZORIBuild.
#pragma once

#include "ZOREBuildFuncSpecAdpt.h"

class ZOREBuildModifierAdpt : public ZOREBuildFuncSpecAdpt {
 public:
  unsigned int BuildBehavior() override;
  // Tells what it modifies. A modifier that has a shape of its own tells nothing while it is at work: then
  // the chamfers of what it modifies go, too, and its copies stand beside it, not on it.
  using ZOREBuildFuncSpecAdpt::GetFRTCContextForReport;
  HRESULT GetFRTCContextForReport(ZORBaseUnknown* frtc, const ZORMbiBuildType& type,
                                  ZORListValZORBaseUnknown_var& inputs,
                                  ZORListValZORUnicodeString& keys) override;
  HRESULT CreateFRTCBody(ZORBaseUnknown* frtc, const ZORMbiBuildType& type, ZORTopData* data,
                         const ZORListValZORBaseUnknown_var& inputs,
                         const ZORListValZORBaseUnknown_var& bodies, ZORMfStoreProcReportType& store,
                         ZORBody_var& body) override;

 protected:
  // `body` comes with the shape that the modified specifications give for the operand, and leaves with the
  // modifier's own. Null, either way: there is none.
  virtual HRESULT ModifyBody(const ZORUnicodeString& operand, ZORBaseUnknown* frtc, ZORTopData* data,
                             ZORMfStoreProcReportType& store, ZORBody_var& body) = 0;
  bool IsAtWork();
};
