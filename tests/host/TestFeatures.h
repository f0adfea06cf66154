// Features of a type made for these tests, in a document of their own.
//
//   Part part;
//   auto plate = part.Add("plate");
//   auto boss = part.Add("boss", {plate});   // built from the plate
//   part.Update();
//   EXPECT_EQ(boss.Builds(), 1);
#pragma once

#include <filesystem>
#include <initializer_list>

#include "ZORDocument.h"
#include "ZORError.h"
#include "ZORFeatureContainer.h"
#include "ZORGetUniqueIdentifier.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"
#include "ZORISpecAttribute.h"
#include "ZORISpecObject.h"

// Writes a catalog into the test folder. The host searches this folder before the installed ones.
void WriteCatalog(const std::string& name, const std::string& content);
std::filesystem::path TestFolder();

class Feature {
 public:
  Feature(ZORISpecObject_var feature = nullptr) : object(feature), access(feature) {}
  operator ZORISpecObject*() const { return object; }
  ZORISpecObject* operator->() const { return object.operator->(); }

  ZORISpecAttrKey_var Key(const char* attribute) const;
  // The names of the features in a list attribute, with blanks between them.
  std::string Names(const char* attribute) const;
  // Lets the attribute hold the target. In a list, the target replaces the item at the position. With
  // position 0, it is appended.
  HRESULT Point(const char* attribute, const Feature& target, int position = 0) const;
  // Links the attribute to an attribute of the target. From then on, reading it gives the value of the
  // target's attribute.
  HRESULT Follow(const char* attribute, const Feature& target, const char* targetAttribute) const;
  Feature Get(const char* attribute, int position = 0) const;
  Feature Father() const;
  bool IsUpToDate() const { return object->IsUpToDate(nullptr); }
  int Builds() const;
  // The next builds of the feature fail with this text. An empty text ends that.
  void Fail(const char* text) const;

  ZORISpecObject_var object;
  ZORISpecAttrAccess_var access;
};

class Part {
 public:
  explicit Part(ZORDocument* opened = nullptr);
  ~Part();

  Feature Make(const char* name, const char* type = "TestShape") const;
  // A child of the main body that depends on the inputs.
  Feature Add(const char* name, std::initializer_list<Feature> inputs = {}) const;
  Feature Find(const char* name) const;
  void Update() const;
  // The message of the error that the update ends with, or the error's class if it has no message. Empty when
  // the update succeeds.
  std::string UpdateError() const;

  ZORDocument* document;
  Feature part;
  Feature body;
};

std::string ErrorOf(const Feature& feature);
