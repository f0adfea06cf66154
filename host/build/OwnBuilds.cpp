#include "OwnBuilds.h"

#include <set>

#include "ZORDocument.h"
#include "ZORDocumentSection.h"
#include "ZORFeatureContainer.h"
#include "ZORIBuild.h"
#include "ZORMetaClass.h"

namespace {

// Names of the types that had a class of their own, as the opened documents tell them.
auto& Remembered() {
  static auto& remembered = *new std::set<std::string>;
  return remembered;
}

bool HasOwnBuild(const ZORFeatureType& type) {
  const auto buildOf = [](const ZORFeatureType* each) {
    return each ? each->GetMetaClass()->FindEntry(ZORIBuild::ClassId()) : nullptr;
  };
  return buildOf(&type) != buildOf(type.GetSupertype());
}

// The type itself or its nearest supertype that has a class of its own, or had one; null when there is none.
const ZORFeatureType* FindBuilder(const ZORFeatureType& type) {
  const ZORFeatureType* each = &type;
  while (each && !HasOwnBuild(*each) && !Remembered().contains(each->GetName())) each = each->GetSupertype();
  return each;
}

class OwnBuildsSection final : public ZORDocumentSection {
 public:
  OwnBuildsSection() : ZORDocumentSection("builds") {}

  void Write(ZORDocument& document, ZORByteWriter& stream) override {
    std::set<const ZORFeatureType*> types;
    for (const ZORFeature* feature : document.GetContainer()->GetFeatures())
      types.insert(&feature->GetType());
    std::set<std::string> names;
    for (const ZORFeatureType* type : types) {
      if (const ZORFeatureType* const builder = FindBuilder(*type)) names.insert(builder->GetName());
    }
    for (const std::string& name : names) stream.WriteText(name);
  }

  void Read(ZORDocument&, ZORByteReader& stream) override {
    while (!stream.IsAtEnd()) Remembered().insert(stream.ReadText());
  }
};

OwnBuildsSection s_section;

}  // namespace

const ZORFeatureType* FindMissingBuild(const ZORFeatureType& type) {
  const ZORFeatureType* const builder = FindBuilder(type);
  // When a supertype from the same catalog has its class, the application is loaded, and uses that one.
  for (const ZORFeatureType* each = builder; each && each->GetCatalog() == builder->GetCatalog();
       each = each->GetSupertype()) {
    if (HasOwnBuild(*each)) return nullptr;
  }
  return builder;
}
