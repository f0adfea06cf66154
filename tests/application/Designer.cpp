/*
 * Creates features in the part held by m_part, follows their attributes to other features, and can
 * replace that part with its reloaded copy.
 */
#include "Designer.h"

#include "ScratchFolder.h"
#include "ZORIContainer.h"
#include "ZOROsmSUHandler.h"

ZORISpecObject_var Designer::Make(const char* type, const char* catalog) const {
  ZORISpecObject_var startup;
  ZORIContainer_var container;
  // The catalog supplies only the startup; the feature is an instance of it, made in the part's
  // own container.
  ZOROsmSUHandler(type, "", catalog).RetrieveSU(startup);
  m_part->GetFeatContainer(container.Receive());
  return ZORISpecObject_var::Adopt(startup->Instanciate("", container));
}

ZORISpecObject_var Designer::AddTool(ZORMbiToolType type, const ZORISpecObject_var& father) const {
  ZORISpecObject_var tool;
  TrevalonBasicServices::CreateTool(nullptr, m_part, father, -1, type, FALSE, &tool.Receive());
  return tool;
}

ZORISpecObject_var Designer::In(const ZORISpecObject_var& feature, const char* attribute) {
  const ZORISpecAttrAccess_var access(feature);
  ZORISpecObject_var held;
  access->GetSpecObject(KeyNamed(access, attribute), 0, held.Receive());
  return held;
}

void Designer::Reopen() {
  const ScratchFolder folder;
  const std::string path = folder / "designed.part";
  m_designed->Save(path);
  // Without this, the file would be loaded while the old document still exists, as assignment
  // destroys the old object only after the new one is built.
  m_designed = nullptr;
  m_designed = std::make_unique<DesignedPart>(path);
  // These handles don't follow m_designed; left alone, Make and AddTool would still use the old
  // part.
  m_part = m_designed->GetPart();
  m_body = m_designed->GetBody();
}
