// Host default of copying and deleting one feature, with its components. Libraries derive from it for their
// own types, and call its operations by their qualified names.
#pragma once

#include "ZORExtension.h"
#include "ZORFeatureExtension.h"
#include "ZORICutAndPastable.h"

class ObjectCCP_SPEC : public ZORExtension<ObjectCCP_SPEC, ZORFeatureExtension, ZORICutAndPastable> {
 public:
  static constexpr ZORClassInfo Info{4, ZORBaseUnknown::MetaObject, {"MechanicalFeature"}};

  int BoundaryExtract(ZORListValZORBaseUnknown_var& boundary, const ZORListValZORBaseUnknown_var* selection,
                      const ZORFormat* format) override;
  int BoundaryRemove(ZORListValZORBaseUnknown_var& boundary, const ZORListValZORBaseUnknown_var* selection,
                     const ZORFormat* format) override;
  // Only containers do something in these three operations.
  ZORBaseUnknown* Extract(ZORListValZORBaseUnknown_var&, const ZORFormat*) override { return nullptr; }
  const ZORListPtrZORFormat& ListPasteFormats() override;
  ZORListValZORBaseUnknown_var* Paste(ZORListValZORBaseUnknown_var&, ZORListValZORBaseUnknown_var*,
                                      const ZORFormat*) override {
    return nullptr;
  }
  int Create(ZORBaseUnknown_Associations& associations, const ZORFormat* format) override;
  int Update(ZORBaseUnknown_Associations& associations, const ZORFormat* format,
             ZORListValZORBaseUnknown_var* objects) override;
  int Remove(ZORListValZORBaseUnknown_var& boundary, const ZORFormat* format) override;

  // Makes the first links of the copies from this pair on, before Update is called on them. A top copy (see
  // CopyRun) is linked to all features that it holds, any other copy only to the selections that it holds.
  // With `completely`, all links are made at once: copies in the clipboard need that, as Update makes no
  // links there.
  static void LinkCopies(const ZORBaseUnknown_Associations& associations, int firstPair, bool completely);
  // Makes all links of a copy, and of the copies inside it, at once. Otherwise each of them gets its last
  // links only in its own Update.
  static void LinkWithInside(ZORBaseUnknown* copy, ZORBaseUnknown_Associations& associations);
};
