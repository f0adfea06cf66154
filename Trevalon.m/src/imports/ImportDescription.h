// Base class for the descriptions of imports and elementary imports. Attributes of the import list its
// results to connect, and store the type and version of the combining shape that the import fits.
#pragma once

#include "ZOREFunctionalSpecificationDescriptionAdpt.h"
#include "ZORExtension.h"
#include "ZORICFS.h"
#include "ZORISpecAttrKey.h"
#include "ZORISpecObject.h"

class ImportDescription : public ZOREFunctionalSpecificationDescriptionAdpt {
 public:
  HRESULT ComputeOperandsToConnect() override;
  HRESULT GetOperandsToConnect(ZORListValZORUnicodeString& operands) override;
  HRESULT GetFunctionalResultToConnect(const ZORUnicodeString& operand, ZORBaseUnknown** frtc) override;
  HRESULT GetOutShapeAttrKeys(ZORListValZORISpecAttrKey_var& keys) override;
  HRESULT GetOutShapeAttrKey(const ZORUnicodeString& operand, ZORISpecAttrKey** key) override;
  HRESULT GetDefaultCFS(ZORUnicodeString& catalog, ZORUnicodeString& type) override;
  // Answers S_OK also when the combining shape isn't known.
  HRESULT GetDefaultCFSInfos(ZORUnicodeString& catalog, ZORUnicodeString& type, int& minVersion,
                             int& maxVersion) override;
  // Lists all operands that an import from a combining shape of the stored type and version can have.
  virtual HRESULT GetCFSListOperands(ZORListValZORUnicodeString& operands);

 protected:
  // The attributes in which the import stores its results to connect: their keys, their operands, and the
  // results. In old imports, a result may be null.
  struct StoredResults {
    ZORListValZORISpecAttrKey_var keys;
    ZORListValZORUnicodeString operands;
    ZORListValZORISpecObject_var frtcs;
  };

  // The import that keeps type and version of the combining shape.
  virtual ZORBaseUnknown_var GetKeeper() const = 0;
  // Whether the import has no results to connect itself. Then what lies inside it has them.
  virtual bool HasNoOwnResults() const = 0;
  // Reads the results of an old import (see IsOld), which stores them in an older way.
  virtual HRESULT ReadOldResults(StoredResults&) { return E_FAIL; }
  // Finds one result of an old import by its operand.
  virtual HRESULT FindOldResult(const ZORUnicodeString&, ZORISpecAttrKey**, ZORISpecObject**) {
    return E_FAIL;
  }

  HRESULT GetCFSType(ZORUnicodeString& type) const;
  // The version of the combining shape that the import fits; -1 when it can't be read.
  int GetVersion() const;
  // The information key of the combining shape: a text that some types use beside the number of the version.
  ZORUnicodeString GetInformationKey() const;
  // The combining shape that the import fits, in the functional body that holds the import.
  ZORICFS_var GetBodyCFS();

 private:
  // Whether the import has an old form, with a level below FirstLevelAsSynchronizable. Such imports store
  // their results in another way, which ReadOldResults reads.
  HRESULT IsOld(bool& isOld);
  HRESULT ReadResults(StoredResults& results);
  HRESULT FindResult(const ZORUnicodeString& operand, ZORISpecAttrKey_var& key, ZORISpecObject_var& frtc);
};
