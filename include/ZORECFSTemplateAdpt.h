// Base of a type of combining shape that a template file describes. An application derives from it, names the
// file, and registers the class as ZORICFSTemplate on its type:
//
//   class ZOREThinTemplate : public ZORExtension<ZOREThinTemplate, ZORECFSTemplateAdpt> {
//    public:
//     static constexpr ZORClassInfo Info{4, ZORICFSTemplate::MetaObject, {"ThinPrtCFS"}};
//     HRESULT GetTemplateFilePath(ZORUnicodeString& path) override;
//   };
//   ZOR_REGISTER_BOA(ZORICFSTemplate, ZOREThinTemplate)
//
// The file is read when it is first needed, once for each combining shape.
#pragma once

#include "ZORICFSTemplate.h"

class ZORFmTplCFSTreeManager;
struct ZORFmTplFunctionalBody;

class ZORECFSTemplateAdpt : public virtual ZORICFSTemplate {
 public:
  ZORECFSTemplateAdpt();
  ~ZORECFSTemplateAdpt() override;

  HRESULT GetTemplateFilePath(ZORUnicodeString& path) override;
  // When it fails, it leaves nothing in the document.
  HRESULT Load(const ZORListValZORUnicodeString* operands) override;
  HRESULT GetDesignMode(ZORFmDesignMode& mode) override;
  HRESULT GetFunctionalBodyStartupData(ZORUnicodeString& catalog, ZORUnicodeString& startup) override;
  HRESULT GetFunctionalBodyType(ZORFmFuncBodyType& type) override;
  HRESULT GetFunctionalBodyIconName(const ZORICFS::FuncBodyIconMode& mode, ZORUnicodeString& name) override;

 private:
  // Reads the file. S_FALSE when that was done before.
  HRESULT LoadCFSTreeManager();
  HRESULT LoadPartialCFS(const ZORListValZORUnicodeString* operands);
  static HRESULT GetFullFilePath(const ZORUnicodeString& relativePath, ZORUnicodeString& fullPath);
  const ZORFmTplFunctionalBody* GetFunctionalBody();

  ZORHandle<ZORFmTplCFSTreeManager> m_tree;
};
