// Builds the elements of dress-ups that cut edges: the solid that they start from, less a prism along each
// edge. Those that meet run into each other, as if one had cut all the edges. It finds the edges again, also
// those of an import, which leaves out what it lacks.
//
// An application derives from it for its type, which derives from "ChamferElement", tells in GetProfile how
// one edge is cut, and registers the class for ZORIBuild.
#pragma once

#include <vector>

#include "ZOREBuildElementaryFuncSpecAdpt.h"
#include "ZORISpecAttrAccess.h"

class ZOREBuildEdgeCutAdpt : public ZOREBuildElementaryFuncSpecAdpt {
 public:
  // How far from the edge, along the faces on both sides of it.
  struct Corner {
    double right, left;
  };

  HRESULT CreateFRTCBody(ZORBaseUnknown* frtc, const ZORMbiBuildType& type, ZORTopData* data,
                         const ZORListValZORBaseUnknown_var& inputs,
                         const ZORListValZORBaseUnknown_var& bodies, ZORMfStoreProcReportType& store,
                         ZORBody_var& body) override;

 protected:
  // The corners of what is cut away, from the edge over its right face to the left one. The input is what the
  // designer gave.
  virtual HRESULT GetProfile(const ZORISpecAttrAccess_var& input, std::vector<Corner>& profile) = 0;
};
