/*
 * Fills a combining shape with the features that its template describes, and answers questions
 * about the template's settings. Each public answer first goes through LoadCFSTreeManager, which
 * reads and links the template once and keeps it in m_tree. Load then walks from element nodes up
 * to the root, with one filling shared by all walks, and keeps the result only when each walk has
 * succeeded.
 */
#include "ZORECFSTemplateAdpt.h"

#include "ReadCFSTemplateFile.h"
#include "ZOREnvironment.h"
#include "ZORFmTplCFENode.h"
#include "ZORFmTplFilling.h"

namespace {

// Makes the feature of the node, then those of its fathers, which combine or hold it, up to the root.
HRESULT InstanciateUpwards(ZORFmTplNode* node, ZORFmTplFilling& filling) {
  // Operands come before the operation that combines them. A father shared by several nodes is
  // reached again on each walk; a boolean node then adds the second operand that was still missing
  // the first time.
  for (; node; node = node->GetFather()) {
    if (Failed(node->Instanciate(filling))) return E_FAIL;
  }
  return S_OK;
}

HRESULT InstanciateNodesOf(const ZORFmTplCFEDefinition& definition, ZORFmTplFilling& filling) {
  for (const ZORHandle<ZORFmTplCFENode>& node : definition.GetNodes()) {
    if (Failed(InstanciateUpwards(node, filling))) return E_FAIL;
  }
  return S_OK;
}

}  // namespace

ZORECFSTemplateAdpt::ZORECFSTemplateAdpt() = default;
ZORECFSTemplateAdpt::~ZORECFSTemplateAdpt() = default;

// Gives no path itself; unless a derived class overrides it, LoadCFSTreeManager fails before it
// reads a file.
HRESULT ZORECFSTemplateAdpt::GetTemplateFilePath(ZORUnicodeString&) { return E_NOTIMPL; }

HRESULT ZORECFSTemplateAdpt::Load(const ZORListValZORUnicodeString* operands) {
  if (Failed(LoadCFSTreeManager())) return E_FAIL;
  // When this environment variable is set, only what the given operands need is made.
  static const bool isDynamic = ZORGetEnvValue("FM_DYNAMIC_CFS") == 0;
  // The variable is read once per process, so a later change has no effect. The operands matter
  // only on this path; the full load ignores them.
  if (isDynamic) return LoadPartialCFS(operands);
  ZORFmTplFilling filling(this);
  for (const ZORFmTplCFEDefinition_var& definition : m_tree->GetCFEDefinitions()) {
    if (Failed(InstanciateNodesOf(*definition, filling))) return E_FAIL;
  }
  return filling.Keep();
}

HRESULT ZORECFSTemplateAdpt::LoadPartialCFS(const ZORListValZORUnicodeString* operands) {
  // A null list is a failure, but an empty one just makes nothing. One unknown operand fails the
  // whole call. Needs m_tree, which Load has set.
  if (!operands) return E_FAIL;
  ZORFmTplFilling filling(this);
  for (const ZORUnicodeString& operand : *operands) {
    const ZORFmTplCFEDefinition* const definition = m_tree->FindCFEDefinition(operand);
    if (!definition || Failed(InstanciateNodesOf(*definition, filling))) return E_FAIL;
  }
  return filling.Keep();
}

HRESULT ZORECFSTemplateAdpt::GetDesignMode(ZORFmDesignMode& mode) {
  mode = ZORFmDesignMode_None;
  if (Failed(LoadCFSTreeManager())) return E_FAIL;
  mode = m_tree->GetParameters().designMode;
  return S_OK;
}

HRESULT ZORECFSTemplateAdpt::GetFunctionalBodyStartupData(ZORUnicodeString& catalog,
                                                          ZORUnicodeString& startup) {
  const ZORFmTplFunctionalBody* const body = GetFunctionalBody();
  // On failure both texts stay as the caller passed them.
  if (!body) return E_FAIL;
  catalog = body->catalog;
  startup = body->startup;
  return S_OK;
}

HRESULT ZORECFSTemplateAdpt::GetFunctionalBodyType(ZORFmFuncBodyType& type) {
  const ZORFmTplFunctionalBody* const body = GetFunctionalBody();
  type = body ? body->type : ZORFmFuncBodyType_Default;
  return body ? S_OK : E_FAIL;
}

HRESULT ZORECFSTemplateAdpt::GetFunctionalBodyIconName(const ZORICFS::FuncBodyIconMode& mode,
                                                       ZORUnicodeString& name) {
  name = "";
  const ZORFmTplFunctionalBody* const body = GetFunctionalBody();
  if (!body) return E_FAIL;
  const auto icon = static_cast<std::size_t>(mode);
  // A mode outside the table still succeeds, with an empty name.
  if (icon < body->icons.size()) name = body->icons[icon];
  return S_OK;
}

HRESULT ZORECFSTemplateAdpt::LoadCFSTreeManager() {
  // S_FALSE isn't a failure, so callers that test with Failed go on with the tree they have.
  if (m_tree) return S_FALSE;
  ZORUnicodeString relativePath, path;
  ZORFmTplCFSTreeManager_var tree;
  // Each step needs the result of the one before, and the first failure skips the rest. The tree
  // stays local until it is linked, so m_tree never holds a half-made one and the next call tries
  // again.
  if (Failed(GetTemplateFilePath(relativePath)) || Failed(GetFullFilePath(relativePath, path)) ||
      Failed(ReadCFSTemplateFile(path, tree)) || Failed(tree->Link())) {
    return E_FAIL;
  }
  m_tree = tree;
  return S_OK;
}

HRESULT ZORECFSTemplateAdpt::GetFullFilePath(const ZORUnicodeString& relativePath,
                                             ZORUnicodeString& fullPath) {
  if (relativePath.IsEmpty()) return E_FAIL;
  return ZORGetInstalledFilePath(relativePath.ConvertToChar(), fullPath) == 0 ? S_OK : E_FAIL;
}

const ZORFmTplFunctionalBody* ZORECFSTemplateAdpt::GetFunctionalBody() {
  if (Failed(LoadCFSTreeManager())) return nullptr;
  const auto& body = m_tree->GetParameters().functionalBody;
  // Null means a failed load or a template without functional body. Otherwise the pointer leads
  // into the tree, and is good only as long as that lives.
  return body ? &*body : nullptr;
}
