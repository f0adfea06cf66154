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
    FM_CFSOperandsContext_ImportSource = 1,  // operands that an import of the body has
    FM_CFSOperandsContext_ToImport = 2,      // those among them whose geometry is imported
    FM_CFSOperandsContext_Leaf = 3,
    FM_CFSOperandsContext_Dressup = 4,
    FM_CFSOperandsContext_Optional = 5,  // may be missing, and get no new contributions
  };

  // Tells the catalog and the newest version of the type. Without an answer no combining shape of this type
  // can be made.
  virtual HRESULT GetBestSoFarCFSInfos(ZORUnicodeString& catalog, int& version) const = 0;
  virtual HRESULT GetCFSOperandsName(int version, const ZORUnicodeString& informationKey,
                                     FM_CFSOperandsContext context,
                                     ZORListValZORUnicodeString& operands) const = 0;
  // Tells the client id of the application that owns the type. E_NOTIMPL means an empty one.
  virtual HRESULT GetExternalClientId(ZORUnicodeString& clientId) const = 0;
  // Tells whether two types fit. By default they must be equal, and their catalogs, too; E_FAIL when only one
  // catalog is given.
  virtual HRESULT IsCompatibleCFSType(const ZORUnicodeString& catalog1, const ZORUnicodeString& type1,
                                      const ZORUnicodeString& catalog2, const ZORUnicodeString& type2,
                                      ZORBoolean& compatible) const = 0;
  // Tells whether `version` fits where `referenceVersion` was used. `context` tells which operands are
  // compared. By default, a higher version fits if it still has all operands of `referenceVersion`. A lower
  // version fits only if it has the same operands. When the versions don't fit, the answer may also be
  // E_FAIL.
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
  // The short form, for types whose versions have no information key. By default the long form calls it.
  virtual HRESULT GetCFSOperandsName(int version, FM_CFSOperandsContext context,
                                     ZORListValZORUnicodeString& operands) const = 0;
};
using ZORICFSInfos_var = ZORHandle<ZORICFSInfos>;
