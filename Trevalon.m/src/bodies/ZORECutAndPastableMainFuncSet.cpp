// Cut and paste of main functional sets. Copied as specification, a set takes along all that it holds.
#include "Ancestors.h"
#include "CombiningShapes.h"
#include "PlaceInPart.h"
#include "TrevalonCCPServices.h"
#include "TrevalonFunctionalBodyInternalServices.h"
#include "TrevalonServices.h"
#include "ZORBaseUnknown_Associations.h"
#include "ZORECutAndPastableMainFuncSetAdpt.h"
#include "ZORExtension.h"
#include "ZORIBasicTool.h"
#include "ZORICFS.h"
#include "ZORIFunctionalSet.h"
#include "ZORPathElement.h"

class ZORECutAndPastableMainFuncSet
    : public ZORExtension<ZORECutAndPastableMainFuncSet, ZORECutAndPastableMainFuncSetAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      2,
      ZORICutAndPastable::MetaObject,
      {"MainFunctionalSet", "MainFunctionalSetSolid", "MainFunctionalSetQORGeom"}};

  int BoundaryExtract_AsSpec(Features& boundary, const Features* selection,
                             const ZORFormat* format) override {
    if (TrevalonCCPServices::ValidSpecFormat(format)) {
      if (const ZORICutAndPastable_var rootSet(RootSetOf(this)); rootSet)
        rootSet->BoundaryExtract(boundary, selection, format);
      ExtractSpecifications(boundary, format);
    }
    return ObjectCCP_SPEC::BoundaryExtract(boundary, selection, format);
  }

  HRESULT FinalTreatement_AsSpec(ZORBaseUnknown_Associations& associations, const ZORFormat* format,
                                 Features* targets) override {
    if (!IsClipboardSource()) {
      const HRESULT inserted = InsertIntoPart(associations, targets);
      if (Failed(inserted)) return inserted;
      PairTools(associations);
    }
    return ZORECutAndPastableMainFuncSetAdpt::FinalTreatement_AsSpec(associations, format, targets);
  }

 private:
  HRESULT InsertIntoPart(ZORBaseUnknown_Associations& associations, Features* targets) {
    ZORBaseUnknown_var destination;
    const HRESULT found = GetValidTargetDestination_AsSpec(associations, targets, &destination.Receive());
    const ZORIPrtPart_var part = PartOf(this);
    if (Failed(found)) return found;
    if (!destination || !part) return E_FAIL;
    return TrevalonFunctionalBodyInternalServices::InsertMainFuncSetAtValidPosition(
        this, part, nullptr, ZORFmDesignMode(), destination, ZORFmCreationMode_RetrieveOrCreate);
  }

  // Pairs the tool of the source with the one that holds the copy. Else the links of the combining shape,
  // which are copied later, would lead to the tool of the source.
  void PairTools(ZORBaseUnknown_Associations& associations) {
    const ZORICFS_var shape = CombiningShapeOf(associations.WasAssociatedTo(this));
    const ZORISpecObject_var sourceTool = shape ? ToolOfResult(shape) : nullptr;
    const ZORISpecObject_var tool(AncestorOf<ZORIBasicTool>(this));
    if (sourceTool && tool && !associations.IsAssociatedTo(sourceTool.Get()))
      associations.AddAssociation(sourceTool, tool);
  }

  // Finds the feature that decides where the pasted body is put: the body's new father, or something that
  // this father holds.
  HRESULT GetValidTargetDestination_AsSpec(ZORBaseUnknown_Associations& associations, Features* targets,
                                           ZORBaseUnknown** destination) {
    ZORISpecObject_var father;
    ZORPathElement_var path;
    ZORBoolean created = FALSE, setFromPath = FALSE, rootSet = FALSE;
    const HRESULT found = TrevalonCCPServices::CreateOrRetrieveMainFuncSetFather(
        this, associations, targets, ZORFmCreationMode_RetrieveOrCreate, &father.Receive(), &path.Receive(),
        created);
    if (Failed(found) || !father) return found;
    // A body goes right under a father that was made for it. A body without result, which is no functional
    // set, always goes right under its father.
    if (created || !ZORIFunctionalSet_var(this)) {
      ZORBaseUnknown_var itself(father);
      return HandOut(itself, destination);
    }
    int position = -1;
    return TrevalonServices::GetValidTargetDestination(father, this, path, TRUE, destination, setFromPath,
                                                       rootSet, position);
  }
};

ZOR_REGISTER_BOA(ZORICutAndPastable, ZORECutAndPastableMainFuncSet)
