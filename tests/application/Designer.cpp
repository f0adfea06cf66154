#include "Designer.h"

#include <unistd.h>

#include <filesystem>

#include "ZORIContainer.h"
#include "ZOROsmSUHandler.h"

ZORISpecObject_var Designer::Make(const char* type, const char* catalog) const {
  ZORISpecObject_var startup;
  ZORIContainer_var container;
  ZOROsmSUHandler(type, "", catalog).RetrieveSU(startup);
  m_part->GetFeatContainer(container.Receive());
  return ZORISpecObject_var::Adopt(startup->Instanciate("", container));
}

ZORISpecObject_var Designer::In(const ZORISpecObject_var& feature, const char* attribute) {
  const ZORISpecAttrAccess_var access(feature);
  ZORISpecObject_var held;
  access->GetSpecObject(KeyNamed(access, attribute), 0, held.Receive());
  return held;
}

void Designer::Reopen() {
  const std::string path = testing::TempDir() + "designed-" + std::to_string(getpid()) + ".part";
  m_designed->Save(path);
  m_designed = nullptr;
  m_designed = std::make_unique<DesignedPart>(path);
  std::filesystem::remove(path);
  m_part = m_designed->GetPart();
  m_body = m_designed->GetBody();
}

int Designer::CountFeatures() const {
  ZORListValZORBaseUnknown_var all;
  TrevalonBasicServices::GetAllComponents(m_part, ZORISpecObject::ClassId(), all, TRUE, FALSE);
  return all.Size();
}
