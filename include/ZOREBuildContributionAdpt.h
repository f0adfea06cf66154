// Base of the builds of contributions that copy their shape. It decides where this shape comes from: from the
// result of the specification or, when that takes no part, from the result that enters the contribution.
#pragma once

#include "ZOREBuildFmAdpt.h"

class ZOREBuildContributionAdpt : public ZOREBuildFmAdpt {
 public:
  enum FM_CopyScopeMode {
    FM_CopyScopeMode_None = 0,
    FM_CopyScopeMode_ResultIN = 1,
    FM_CopyScopeMode_FRTC = 2,
  };

  unsigned int BuildBehavior() override;
  ZORMfErrUpdate* CreateBasicUpdateError(const char* file, int line, const char* text) override;
  ZORBoolean IsInCFS() const override;

  // Finds the feature from which the contribution takes its shape. S_FALSE and null when there is no such
  // feature. The caller releases the source.
  HRESULT GetScopeAccessRef(FM_CopyScopeMode& mode, ZORISpecObject** source, ZORMfErrUpdate*& error);

 private:
  void TellMissingResult(HRESULT code, ZORMfErrUpdate*& error);
};
