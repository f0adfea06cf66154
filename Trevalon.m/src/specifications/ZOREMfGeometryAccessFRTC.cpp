// Lists the faces of a result to connect. In a specification with generators, the generator that makes the
// result lists them; without one, no faces are listed. In any other specification, the result itself lists
// them, and the combining shape may add others.
#include "TrevalonCFSServices.h"
#include "TrevalonFRTCServices.h"
#include "ZORExtension.h"
#include "ZORICFS.h"
#include "ZORIGeometricalElement.h"
#include "ZORISpecObject.h"
#include "ZORMfGeomElemGeometryAccess.h"

class ZOREMfGeometryAccessFRTC : public ZORExtension<ZOREMfGeometryAccessFRTC, ZORMfGeomElemGeometryAccess> {
 public:
  static constexpr ZORClassInfo Info{
      2, ZORMfGeomElemGeometryAccess::MetaObject, {"FunctionalSolidToConnect", "FunctionalQORGeomToConnect"}};

  int GetBReps(ZORListValZORBaseUnknown_var& accesses, ZORMfBRepSelectInitMode mode) override {
    return Collect(
        accesses, [&](ZORIMfGeometryAccess& generator) { return generator.GetBReps(accesses, mode); },
        [&] { ZORMfGeomElemGeometryAccess::GetBReps(accesses, mode); },
        [&](ZORICFS& cfs, ZORListValZORBaseUnknown_var& added) {
          return cfs.AddFRTCBReps(GetImpl(), nullptr, added, mode);
        });
  }
  int GetBReps(const ZORIGeometricalElement_var& element, ZORListValZORBaseUnknown_var& accesses,
               ZORMfBRepSelectInitMode mode) override {
    return Collect(
        accesses,
        [&](ZORIMfGeometryAccess& generator) { return generator.GetBReps(element, accesses, mode); },
        [&] { ZORMfGeomElemGeometryAccess::GetBReps(element, accesses, mode); },
        [&](ZORICFS& cfs, ZORListValZORBaseUnknown_var& added) {
          return cfs.AddFRTCBReps(GetImpl(), element, added, mode);
        });
  }
  int GetCells(ZORListValZORBaseUnknown_var& cells) override {
    return Collect(
        cells, [&](ZORIMfGeometryAccess& generator) { return generator.GetCells(cells); },
        [&] { ZORMfGeomElemGeometryAccess::GetCells(cells); },
        [&](ZORICFS& cfs, ZORListValZORBaseUnknown_var& added) {
          return cfs.AddFRTCCells(GetImpl(), nullptr, added);
        });
  }
  int GetCells(const ZORIGeometricalElement_var& element, ZORListValZORBaseUnknown_var& cells) override {
    return Collect(
        cells, [&](ZORIMfGeometryAccess& generator) { return generator.GetCells(element, cells); },
        [&] { ZORMfGeomElemGeometryAccess::GetCells(element, cells); },
        [&](ZORICFS& cfs, ZORListValZORBaseUnknown_var& added) {
          return cfs.AddFRTCCells(GetImpl(), element, added);
        });
  }

 private:
  // In a specification with generators, `ofGenerator` appends the faces. In any other, `own` appends them,
  // and `ofShape` tells those that the combining shape adds. Answers the size of the list, or 0 when the
  // generator can't be told or has no geometry to list.
  template <class OfGenerator, class Own, class OfShape>
  int Collect(ZORListValZORBaseUnknown_var& list, const OfGenerator& ofGenerator, const Own& own,
              const OfShape& ofShape) {
    ZORISpecObject_var generator;
    if (Failed(TrevalonFRTCServices::GetInternalGenerator(GetImpl(), &generator.Receive()))) return 0;
    if (generator) {
      const ZORIMfGeometryAccess_var geometry(generator);
      return geometry ? ofGenerator(*geometry) : 0;
    }
    own();
    ZORICFS_var cfs;
    TrevalonCFSServices::GetCFS(GetImpl(), &cfs.Receive(), "");
    ZORListValZORBaseUnknown_var added;
    if (cfs && Succeeded(ofShape(*cfs, added))) list.Append(added);
    return list.Size();
  }
};
ZOR_REGISTER_BOA(ZORIMfGeometryAccess, ZOREMfGeometryAccessFRTC)
