#include "TrevalonCCPServices.h"
#include "ZORExtension.h"
#include "ZORIFunctionalCCPServices.h"

// Hands each question of another library about copies on to TrevalonCCPServices.
class ZOREFunctionalCCPServices : public ZORExtension<ZOREFunctionalCCPServices, ZORIFunctionalCCPServices> {
 public:
  static constexpr ZORClassInfo Info{1, ZORIFunctionalCCPServices::MetaObject, {"ZORNull"}};

  HRESULT ManageFavoriteReferenced3DSketchedGeometriesInBoundaryExtract(
      ZORBaseUnknown* copied, ZORListValZORBaseUnknown_var& boundary,
      const ZORListValZORBaseUnknown_var* selection, const ZORFormat* format,
      const unsigned int& options) override {
    return TrevalonCCPServices::ManageFavoriteReferenced3DSketchedGeometriesInBoundaryExtract(
        copied, boundary, selection, format, options);
  }
  HRESULT RetrieveFavoriteSpecificationBeforeUpdate(
      ZORBaseUnknown* pasted, ZORBaseUnknown_Associations& associations, const ZORFormat* format,
      ZORListValZORBaseUnknown_var* paths, ZORBaseUnknown** sketchSource, ZORBaseUnknown** selectedSketch,
      ZORBaseUnknown** sketchCopy, ZORIMfBRep** brepSource, ZORIMfBRep** pastedBRep,
      ZORIBRepAccess** selectedCell, ZORBaseUnknown** pickedPoint, const unsigned int& options) override {
    return TrevalonCCPServices::RetrieveFavoriteSpecificationBeforeUpdate(
        pasted, associations, format, paths, sketchSource, selectedSketch, sketchCopy, brepSource, pastedBRep,
        selectedCell, pickedPoint, options);
  }
  HRESULT ManageFavoriteSpecificationBeforeUpdate(
      ZORBaseUnknown* pasted, ZORBaseUnknown_Associations& associations, ZORBaseUnknown* source,
      ZORBaseUnknown* selection, ZORBaseUnknown* copy, ZORIMfBRep* sourceBRep, ZORIMfBRep* selectionBRep,
      ZORIMfBRep* copyBRep, ZORIBRepAccess* cell, ZORBaseUnknown* point, const unsigned int& options,
      ZORBoolean& sketchReplaced, ZORBoolean& brepReplaced) override {
    return TrevalonCCPServices::ManageFavoriteSpecificationBeforeUpdate(
        pasted, associations, source, selection, copy, sourceBRep, selectionBRep, copyBRep, cell, point,
        options, sketchReplaced, brepReplaced);
  }
  HRESULT ManageFavoriteSpecificationAfterUpdate(ZORBaseUnknown* pasted, ZORBaseUnknown* source,
                                                 ZORBaseUnknown* copy, ZORIBRepAccess* cell,
                                                 ZORBaseUnknown* point,
                                                 const unsigned int& options) override {
    return TrevalonCCPServices::ManageFavoriteSpecificationAfterUpdate(pasted, source, nullptr, copy, nullptr,
                                                                       nullptr, cell, point, options);
  }
  HRESULT IsCCPContext(ZORBaseUnknown* feature, ZORIIdentifyContext::MMCCPContext context,
                       ZORBoolean& answer) override {
    return TrevalonCCPServices::IsCCPContext(feature, context, answer);
  }
};

ZOR_REGISTER_BOA(ZORIFunctionalCCPServices, ZOREFunctionalCCPServices)
ZOR_REGISTER_FACTORY(ZOREFunctionalCCPServices)
