/*
 * Gives the tests features whose builds can be counted and made to fail, along with documents to
 * hold them. Build writes to a log kept outside the feature, and the helpers of Feature read that
 * log or set a failure in it, so both sides must use the same implementation pointer as key. The
 * catalog with the test types is written once, before the first new document, into a folder that
 * is put at the front of the host's search path. Errors of an update leave as thrown pointers, and
 * ErrorOf turns them into text.
 */
#include "TestFeatures.h"
#include "ScratchFolder.h"

#include <cstdlib>
#include <fstream>
#include <map>

#include "ZORFeatureContainer.h"
#include "ZORIDescendants.h"
#include "ZORIPrtPart.h"
#include "ZORMbiErrUpdate.h"
#include "ZORMfMechanicalFeature.h"
#include "ZOROsmSUHandler.h"

namespace {

struct BuildLog {
  int builds = 0;
  std::string failure;
};
// The keys are addresses and own nothing. An entry must go with its feature, or a later one at the
// same address would inherit its count and failure.
std::map<const ZORBaseUnknown*, BuildLog> g_logs;

// Features of the test type count their builds, and fail when told to. Before its own update, a feature
// updates the one in its attribute "Note". Each of its builds marks the one in "Touched" as late.
class TestShapeObject : public ZORExtension<TestShapeObject, ZORMfMechanicalFeature> {
 public:
  static constexpr ZORClassInfo Info{2, ZORMfMechanicalFeature::MetaObject, {"TestShape"}};

  ~TestShapeObject() override { g_logs.erase(GetImpl()); }

  int Update(ZORBaseUnknown_var context) override {
    // This nested update runs before the host looks at the feature's own inputs, and gets the same
    // context.
    if (const ::Feature noted = ::Feature(this).Get("Note")) noted->Update(context);
    return ZORMfMechanicalFeature::Update(context);
  }

  void Build() override {
    BuildLog& log = g_logs[GetImpl()];
    // Counted before a failure is thrown, so failed builds count as well. The feature in "Touched"
    // is marked in both cases, too.
    ++log.builds;
    if (const ::Feature touched = ::Feature(this).Get("Touched")) touched->SetUpToDate(FALSE);
    if (log.failure.empty()) return;
    auto* const error = new ZORMbiErrUpdate;
    error->SetDiagnostic(log.failure);
    // Throws a pointer. Whoever catches it has to release it, as ErrorOf does with Flush.
    ZORError::Throw(error, __FILE__, __LINE__);
  }
};

ZOR_REGISTER_BOA(ZORISpecObject, TestShapeObject)
ZOR_REGISTER_BOA(ZORISpecUpdate, TestShapeObject)

constexpr const char* TestCatalog = R"(uses ZORHost.feat
type TestShape : MechanicalFeature startup
  Input    reference           in
  Inputs   list of reference   in
  Note     reference           neutral
  Touched  reference           neutral
  Result   reference           out
  Parts    list of component   neutral
  Single   component           neutral
  Size     double              in
  Count    integer             neutral
  Flag     boolean             neutral
  Text     string              neutral
  Numbers  list of integer     neutral
  Sizes    list of double      neutral
  Texts    list of string      neutral
  Bytes    list of octet       neutral
  Outside  external            neutral
  Outsides list of external    neutral
type TestOther : MechanicalFeature startup
  Count    integer             neutral
  Input    reference           in
end
)";

}  // namespace

// The first call makes the folder and changes the environment, later calls only return the path.
// With "/old" installed and a scratch folder "/new", the variable becomes "/new:/old".
std::filesystem::path TestFolder() {
  struct Folder : ScratchFolder {
    Folder() {
      std::string folders = GetPath();
      if (const char* const installed = std::getenv("ZORInstallPath")) folders.append(":").append(installed);
      setenv("ZORInstallPath", folders.c_str(), 1);
    }
  };
  static const Folder folder;
  return folder.GetPath();
}

void WriteCatalog(const std::string& name, const std::string& content) {
  // The stream is a temporary that closes at the end of the statement, so the content is in the
  // file when the function returns.
  std::ofstream(TestFolder() / name, std::ios::binary) << content;
}

ZORISpecAttrKey_var Feature::Key(const char* attribute) const {
  ZORISpecAttrKey_var key;
  access->GetAttrKey(attribute, key.Receive());
  return key;
}

HRESULT Feature::Point(const char* attribute, const Feature& target, int position) const {
  return access->SetSpecObject(Key(attribute), target, position);
}

HRESULT Feature::Follow(const char* attribute, const Feature& target, const char* targetAttribute) const {
  return access->SetValuatingAttribute(Key(attribute), target, target.Key(targetAttribute));
}

Feature Feature::Get(const char* attribute, int position) const {
  ZORISpecObject_var found;
  access->GetSpecObject(Key(attribute), position, found.Receive());
  return found;
}

std::string Feature::Names(const char* attribute) const {
  std::string names;
  // Positions in a list start at 1. Two items "left" and "right" give "left right", and an empty
  // list gives an empty text.
  for (int position = 1; position <= access->GetListSize(Key(attribute)); ++position)
    names += (position > 1 ? " " : "") + Get(attribute, position)->GetName().GetText();
  return names;
}

Feature Feature::Father() const {
  ZORISpecObject_var father;
  object->GetFather(father.Receive());
  return father;
}

// A feature that was not built yet gets a fresh entry here, which counts 0.
int Feature::Builds() const { return g_logs[object->GetImpl()].builds; }
void Feature::Fail(const char* text) const {
  g_logs[object->GetImpl()].failure = text;
  // Without this mark, an update would pass over a feature that is up to date, and the new text,
  // or its end, would have no effect.
  object->SetUpToDate(FALSE);
}

Part::Part(ZORDocument* opened) {
  if (!opened) {
    // A static local, so the catalog is written once per process. It must exist before Make looks
    // for a startup in it.
    static const bool written = (WriteCatalog("Test.feat", TestCatalog), true);
    EXPECT_TRUE(written);
    opened = ZORDocument::New();
  }
  document = opened;
  part = document->GetPart();
  ZORISpecObject_var main;
  ZORIPrtPart_var(part.object)->GetPartBody(main.Receive());
  body = main;
}

// Closes a document that was handed in as well, so the caller must not use or close it afterwards.
Part::~Part() { document->Close(); }

// Makes a copy of the catalog's startup in the document, but puts it under no father. An update of
// the part reaches it only through features that need it.
Feature Part::Make(const char* name, const char* type) const {
  ZORISpecObject_var startup;
  EXPECT_EQ(ZOROsmSUHandler(type, "", "Test.feat").RetrieveSU(startup), S_OK);
  return ZORISpecObject_var::Adopt(startup->Instanciate(name, document->GetContainer()));
}

Feature Part::Add(const char* name, std::initializer_list<Feature> inputs) const {
  const Feature made = Make(name);
  for (const Feature& input : inputs) made.Point("Inputs", input);
  ZORIDescendants_var(body.object)->Append(made.object);
  return made;
}

Feature Part::Find(const char* name) const {
  return ZORISpecObject_var(document->GetContainer()->Find(std::string(name)));
}

void Part::Update() const { EXPECT_EQ(UpdateError(), ""); }

std::string Part::UpdateError() const { return ErrorOf(part); }

std::string ErrorOf(const Feature& feature) {
  try {
    feature->Update(nullptr);
  } catch (ZORError* error) {
    // The texts are copied before Flush, as the error can't be used after it.
    const std::string text = error->GetNLSMessage().GetText();
    const std::string className = error->IsA();
    error->Flush();
    return text.empty() ? className : text;
  }
  return "";
}
