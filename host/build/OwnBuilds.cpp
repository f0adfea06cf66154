#include "OwnBuilds.h"

#include <set>

#include "ZORDocument.h"
#include "ZORDocumentSection.h"
#include "ZORFeatureContainer.h"
#include "ZORIBuild.h"
#include "ZORMetaClass.h"

namespace {

// The types that had a build class of their own, as the opened documents tell.
auto& RememberedTypes() {
  static auto& types = *new std::set<std::string>;
  return types;
}

// Whether the type has a build class that its supertype doesn't have, and that class is loaded.
bool HasOwnBuild(const ZORFeatureType& type) {
  const auto buildOf = [](const ZORFeatureType* typeOrNull) {
    return typeOrNull ? typeOrNull->GetMetaClass()->FindEntry(ZORIBuild::ClassId()) : nullptr;
  };
  return buildOf(&type) != buildOf(type.GetSupertype());
}

// The type itself or its nearest supertype that has, or had, a build class of its own; null when there is
// none.
const ZORFeatureType* FindBuilder(const ZORFeatureType& type) {
  const ZORFeatureType* builder = &type;
  while (builder && !HasOwnBuild(*builder) && !RememberedTypes().contains(builder->GetName()))
    builder = builder->GetSupertype();
  return builder;
}

// Keeps in each document which types of its elements had a build class of their own.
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
    while (!stream.IsAtEnd()) RememberedTypes().insert(stream.ReadText());
  }
};

OwnBuildsSection s_section;

}  // namespace

const ZORFeatureType* FindMissingBuild(const ZORFeatureType& type) {
  const ZORFeatureType* const builder = FindBuilder(type);
  // Nothing is missing when the build class of `builder` is loaded, or that of a supertype from the same
  // catalog: then the application is loaded, and builds the elements with that class.
  for (const ZORFeatureType* ancestor = builder; ancestor && ancestor->GetCatalog() == builder->GetCatalog();
       ancestor = ancestor->GetSupertype()) {
    if (HasOwnBuild(*ancestor)) return nullptr;
  }
  return builder;
}
