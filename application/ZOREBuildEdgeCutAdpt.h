// Builds the elements of dress-ups that cut edges. It takes the solid that an element starts from, and
// removes a prism along each edge. Where cuts meet they run into each other, as if one element had made them
// all. Edges are found again after changes, also in imports. An import leaves out edges that its body lacks.
//
// An application has a type of element of its own, with the supertype "ChamferElement". For this type it
// derives a class from ZOREBuildEdgeCutAdpt, and registers the class for ZORIBuild. GetProfile tells how an
// edge is cut.
#pragma once

#include <vector>

#include "ZOREBuildElementaryFuncSpecAdpt.h"
#include "ZORISpecAttrAccess.h"

class ZOREBuildEdgeCutAdpt : public ZOREBuildElementaryFuncSpecAdpt {
 public:
  // A corner of the profile: its distances from the edge, along the faces on both sides.
  struct Corner {
    double right, left;
  };

  HRESULT CreateFRTCBody(ZORBaseUnknown* frtc, const ZORMbiBuildType& type, ZORTopData* data,
                         const ZORListValZORBaseUnknown_var& inputs,
                         const ZORListValZORBaseUnknown_var& bodies, ZORMfStoreProcReportType& store,
                         ZORBody_var& body) override;

 protected:
  // Lists the corners of what is cut away: from the edge itself, {0, 0}, out along its right face, and back
  // along its left face. `input` has the values that the designer chose.
  virtual HRESULT GetProfile(const ZORISpecAttrAccess_var& input, std::vector<Corner>& profile) = 0;
};
