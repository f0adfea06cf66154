// Cut and paste of functional results. A result is only copied as specification, and takes its functional
// body along.
#include "Ancestors.h"
#include "Features.h"
#include "FunctionalResultCCP.h"
#include "PlaceInPart.h"
#include "TrevalonCCPServices.h"
#include "ZORBaseUnknown_Associations.h"
#include "ZORExtension.h"
#include "ZORIDescendants.h"

class ZORECutAndPastableFunctionalSolid
    : public ZORExtension<ZORECutAndPastableFunctionalSolid, FunctionalResultCCP> {
 public:
  static constexpr ZORClassInfo Info{2, ZORBaseUnknown::MetaObject, {"FunctionalSolid", "FunctionalQORGeom"}};
  int BoundaryExtract(Features& boundary, const Features* selection, const ZORFormat* format) override {
    // 0: nothing comes along in a format that the library doesn't know.
    if (TrevalonCCPServices::CCP_Format(format) == FMCCP_Format_Other) return 0;
    const int added = ZORMf3DGeometricalElementCCP::BoundaryExtract(boundary, selection, format);
    if (!TrevalonCCPServices::ValidSpecFormat(format)) return added;
    const ZORICutAndPastable_var body(BodyOf(this));
    return body ? added + body->BoundaryExtract(boundary, selection, format) : added;
  }

 protected:
  // Puts the copy under the copy of the source's father.
  void PlaceInClipboard(const ZORBaseUnknown_Associations& associations) override {
    const ZORISpecObject_var father = FatherOf(associations.WasAssociatedTo(this));
    const ZORIDescendants_var children(father ? associations.IsAssociatedTo(father) : nullptr);
    if (children) children->Append(this);
  }
  // Puts the copy into the tool that is meant for the result of its functional body.
  void PlaceInPart(ZORBaseUnknown_Associations& associations) override {
    // Without its links the copy wouldn't know its body yet.
    LinkWithInside(this, associations);
    if (const ZORISpecObject_var tool = ToolOfResult(this); tool)
      TrevalonBasicServices::AppendChild(tool, this);
  }
};
ZOR_REGISTER_TIE(ZORICutAndPastable, ZORECutAndPastableFunctionalSolid)
ZOR_REGISTER_TIE(ZORIMechanicalCCP, ZORECutAndPastableFunctionalSolid)
