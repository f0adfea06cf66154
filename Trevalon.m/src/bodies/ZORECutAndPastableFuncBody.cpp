// Cut and paste of functional bodies of the old form. A pasted body gets a tool of its own for its result.
#include "CombiningShapes.h"
#include "PlaceInPart.h"
#include "TrevalonFunctionalBodyInternalServices.h"
#include "TrevalonFunctionalResultServices.h"
#include "ZORBaseUnknown_Associations.h"
#include "ZORECutAndPastableMainFuncSetAdpt.h"
#include "ZORExtension.h"
#include "ZORICFS.h"
#include "ZORIContainer.h"
#include "ZORMfErrInvalidDestination.h"

class ZORECutAndPastableFuncBody
    : public ZORExtension<ZORECutAndPastableFuncBody, ZORECutAndPastableMainFuncSetAdpt> {
 public:
  static constexpr ZORClassInfo Info{2, ZORICutAndPastable::MetaObject, {"FunctionalBody"}};

  int BoundaryExtract_AsSpec(Features& boundary, const Features* selection,
                             const ZORFormat* format) override {
    ExtractSpecifications(boundary, format);
    return ObjectCCP_SPEC::BoundaryExtract(boundary, selection, format);
  }

  HRESULT FinalTreatement_AsSpec(ZORBaseUnknown_Associations& associations, const ZORFormat* format,
                                 Features* targets) override {
    const ZORIPrtPart_var part = PartOf(this);
    if (!part) return E_FAIL;
    const HRESULT inserted = TrevalonFunctionalBodyInternalServices::InsertFuncBodyAtValidPosition(
        this, part, ZORFmDesignMode(), part);
    if (Failed(inserted)) return inserted;
    GiveOwnTool(associations);
    return Failed(ZORECutAndPastableMainFuncSetAdpt::FinalTreatement_AsSpec(associations, format, targets))
               ? E_FAIL
               : inserted;
  }

  // For each combining shape copied so far, pairs the tool that holds its result with a new, empty tool. A
  // tool that was copied itself is left out, and so is an ordinary body, as its type has no startup.
  int CreateAssociations_AsSpec(ZORBaseUnknown_Associations& associations) override {
    const ZORISpecObject_var body(this);
    ZORIContainer_var own;
    if (body) body->GetFeatContainer(own.Receive());
    if (!own) {
      ZORError::Throw(new ZORMfErrInvalidDestination("No suitable destination was found for the feature"),
                      __FILE__, __LINE__);
    }
    const ZORIContainer_var target(associations.IsAssociatedTo(own.Get()));
    int created = 0;
    // The loop adds pairs, which it needn't look at.
    const int pairs = associations.Size();
    for (int pair = 1; pair <= pairs; ++pair) {
      const ZORICFS_var combiningShape(associations.WasAssociatedTo(pair));
      const ZORISpecObject_var tool = combiningShape ? ToolOfResult(combiningShape) : nullptr;
      if (!tool || associations.IsAssociatedTo(tool.Get())) continue;
      ZORISpecObject_var startup;
      tool->GetStartUp(startup.Receive());
      const auto copy = ZORISpecObject_var::Adopt(startup ? startup->Instanciate("", target) : nullptr);
      if (!copy) continue;
      associations.AddAssociation(tool, copy);
      ++created;
    }
    return created;
  }

 private:
  // Pairs the tool of the source with that of the copy. Else the links of the combining shape, which are
  // copied later, would lead to the tool of the source.
  void GiveOwnTool(ZORBaseUnknown_Associations& associations) {
    const ZORICFS_var source = CombiningShapeOf(associations.WasAssociatedTo(this));
    const ZORISpecObject_var sourceTool = source ? ToolOfResult(source) : nullptr;
    if (!sourceTool || associations.IsAssociatedTo(sourceTool.Get())) return;
    ZORISpecObject_var ownTool;
    ZORBoolean created = FALSE;
    TrevalonFunctionalResultServices::CreateOrRetrieveFatherToolForFuncResult(
        this, &ownTool.Receive(), ZORFmCreationMode_RetrieveOrCreate, created, "", nullptr);
    if (ownTool) associations.AddAssociation(sourceTool, ownTool);
  }
};

ZOR_REGISTER_BOA(ZORICutAndPastable, ZORECutAndPastableFuncBody)
