// What an application knows about a type of combining shape: its newest version, its operands, and what fits
// it. Applications register a class for "<type>_CFSInfos"; it is asked without any feature.
#pragma once

#include "ZORFMActionContext.h"
#include "ZORFmDesignMode.h"
#include "ZORFmFuncBodyType.h"
#include "ZORInterface.h"
#include "ZORLists.h"

class ZORICFSInfos : public ZORInterface<ZORICFSInfos> {
 public:
  // Which operands are asked for.
  enum FM_CFSOperandsContext {
    FM_CFSOperandsContext_All = 0,
    FM_CFSOperandsContext_ImportSource = 1,  // operands that an import of the body can have
    FM_CFSOperandsContext_ToImport = 2,      // those among them whose geometry is imported
    FM_CFSOperandsContext_Leaf = 3,          // take the shapes of specifications
    FM_CFSOperandsContext_Dressup = 4,       // take their dress-ups
    FM_CFSOperandsContext_Optional = 5,      // may be missing, and get no new contributions
  };

  // Tells the catalog and the newest version of the type. Applications must tell both.
  virtual HRESULT GetBestSoFarCFSInfos(ZORUnicodeString& catalog, int& version) const = 0;
  // Lists the operands of a version. The information key is a text that some types use beside the number of
  // the version.
  virtual HRESULT GetCFSOperandsName(int version, const ZORUnicodeString& informationKey,
                                     FM_CFSOperandsContext context,
                                     ZORListValZORUnicodeString& operands) const = 0;
  // Tells the client id of the application that owns the type. E_NOTIMPL means an empty one.
  virtual HRESULT GetExternalClientId(ZORUnicodeString& clientId) const = 0;
  // Tells whether `type2` accepts what is made for `type1`. By default both types must be equal, and their
  // catalogs, too; E_FAIL when only one catalog is given.
  virtual HRESULT IsCompatibleCFSType(const ZORUnicodeString& catalog1, const ZORUnicodeString& type1,
                                      const ZORUnicodeString& catalog2, const ZORUnicodeString& type2,
                                      ZORBoolean& compatible) const = 0;
  // Tells whether `version` fits where `referenceVersion` was used. `context` tells which operands are
  // compared. By default, a higher version fits if it still has all operands of `referenceVersion`, a lower
  // one if it has the same. When the versions don't fit, the answer may also be E_FAIL.
  virtual HRESULT IsCompatibleCFSVersion(int version, int referenceVersion,
                                         const ZORUnicodeString& informationKey, ZORFMActionContext context,
                                         ZORBoolean& compatible) const = 0;
  // Tells the design mode of such combining shapes. E_NOTIMPL means ZORFmDesignMode_NeverHybrid.
  virtual HRESULT DesignModeAuthorization(ZORFmDesignMode& mode) const = 0;
  // Tells the allowed bits of ZORFmBagRepType. E_NOTIMPL means ZORFmBagRepType_Standard.
  virtual HRESULT BagRepTypeAuthorization(unsigned int& mask) const = 0;
  // Tells the type of functional body that such combining shapes need. E_NOTIMPL means
  // ZORFmFuncBodyType_Default.
  virtual HRESULT GetFuncBodyType(ZORFmFuncBodyType& type) const = 0;
  // Lists the operands of a version, for types without information key. By default, the form with information
  // key calls this one.
  virtual HRESULT GetCFSOperandsName(int version, FM_CFSOperandsContext context,
                                     ZORListValZORUnicodeString& operands) const = 0;
};
using ZORICFSInfos_var = ZORHandle<ZORICFSInfos>;
