// An assembly of parts, as a designer's program makes it:
//
//   DesignedAssembly assembly;
//   ZORIProduct_var lid = assembly.Add(housing, {0, 50, 0}), plate = assembly.Add(flange, {100, 0, 0});
//   assembly.Import(plate, flange.GetBody(), lid, housing.GetBody());
#pragma once

#include "DesignedPart.h"
#include "ZORIProduct.h"

class DesignedAssembly {
 public:
  DesignedAssembly();
  // Opens an assembly with all parts that are found. Raises std::runtime_error when it can't be opened.
  explicit DesignedAssembly(const std::string& path);
  DesignedAssembly(const DesignedAssembly&) = delete;
  DesignedAssembly& operator=(const DesignedAssembly&) = delete;

  ZORIProduct_var GetRoot() const;
  // The instances, in the order in which they were added.
  std::vector<ZORIProduct_var> ListInstances() const;
  ZORIProduct_var Add(const DesignedPart& part, const Triple& place) const;
  // Moves the instance by this distance.
  static void Move(const ZORIProduct_var& instance, const Triple& by);

  // Imports a feature, seen through one instance, into a body that is seen through another one. The import
  // stands where its source does in the assembly. When both instances show the same part, it stands where its
  // source does in that part, whichever instances were selected.
  static ZORISpecObject_var Import(const ZORIProduct_var& from, const ZORISpecObject_var& source,
                                   const ZORIProduct_var& to, const ZORISpecObject_var& destination);

  // Save the parts first: the assembly's file doesn't hold them, but leads to their files. When the assembly
  // or the source of an import was saved under a new name, save the importing parts once more: else they may
  // not find the new file.
  void Save(const std::string& path) const;

 private:
  OwnedDocument m_document;
};
