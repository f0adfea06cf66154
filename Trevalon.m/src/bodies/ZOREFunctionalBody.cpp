// Functional bodies and main functional sets: their combining shapes and what lies in them.
#include "ArgumentError.h"
#include "OwnedList.h"
#include "TrevalonCFSInternalServices.h"
#include "TrevalonCFSServices.h"
#include "TrevalonServices.h"
#include "ZORExtension.h"
#include "ZORICFS.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalSpecification.h"

class ZOREFunctionalBody : public ZORExtension<ZOREFunctionalBody, ZORIFunctionalBody> {
 public:
  static constexpr ZORClassInfo Info{
      4,
      ZORIFunctionalBody::MetaObject,
      {"FunctionalBody", "MainFunctionalSetSolid", "MainFunctionalSetQORGeom", "MainFunctionalSet"}};

  HRESULT InitializeCFS(const ZORUnicodeString& catalog, const ZORUnicodeString& type,
                        const ZORUnicodeString& clientId, ZORBaseUnknown* fatherTool) override {
    return TrevalonCFSInternalServices::InitializeCFS(this, catalog, type, clientId, fatherTool);
  }
  HRESULT InitializeCFS(const ZORUnicodeString& catalog, const ZORUnicodeString& type,
                        ZORBaseUnknown* fatherTool) override {
    return InitializeCFS(catalog, type, "", fatherTool);
  }
  HRESULT InitializeCFS(ZORBaseUnknown* reference, ZORBaseUnknown* fatherTool) override {
    return TrevalonCFSInternalServices::InitializeCFS(this, reference, fatherTool);
  }

  HRESULT GetCFS(ZORListPtrZORBaseUnknown** list) override { return GetCFS(list, ZORICFS::ClassId()); }
  HRESULT GetCFS(ZORListPtrZORBaseUnknown** list, const IID& iid) override {
    return TrevalonCFSServices::GetCFS(this, list, iid);
  }
  HRESULT GetCFS(ZORICFS** cfs) override {
    if (!cfs) return ArgumentError();
    ZORBaseUnknown_var found;
    const HRESULT result = GetCFS(&found.Receive(), ZORICFS::ClassId());
    *cfs = ZORICFS_var(found).Detach();
    return result;
  }
  HRESULT GetCFS(ZORBaseUnknown** object, const IID& iid) override {
    if (!object) return ArgumentError();
    *object = nullptr;
    OwnedList<ZORListPtrZORBaseUnknown> listed;
    GetCFS(&listed.Receive(), iid);
    ZORListValZORBaseUnknown_var shapes;
    for (ZORBaseUnknown* shape : listed) shapes.Append(ZORBaseUnknown_var::Adopt(shape));
    // Of several combining shapes, it isn't known which one is meant.
    return shapes.Size() == 1 ? HandOut(shapes[1], object) : E_FAIL;
  }

  HRESULT AddFunctionalChild(ZORBaseUnknown* child) override {
    return TrevalonServices::AddFunctionalChild(this, child, nullptr, TRUE);
  }
  HRESULT ListAllFunctionalSpecifications(ZORListValZORBaseUnknown_var*& specifications) override {
    return TrevalonServices::ListAllFunctionalChildren(
        this, specifications, ZORIFunctionalSpecification::ClassName(), ZORFmFuncElemType_InSet);
  }
};
ZOR_REGISTER_BOA(ZORIFunctionalBody, ZOREFunctionalBody)
