// Containers copy and delete by asking each of their features.
#include "ZORExtension.h"
#include "ZORICutAndPastable.h"
#include "ZORSpecIsClipSource.h"

class ContainerCCP : public ZORExtension<ContainerCCP, ZORICutAndPastable> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORBaseUnknown::MetaObject, {"PartContainer", ZORClipboardContainerType}};

  int BoundaryExtract(ZORListValZORBaseUnknown_var& boundary, const ZORListValZORBaseUnknown_var* selection,
                      const ZORFormat* format) override {
    return Sum(selection, [&](ZORICutAndPastable& object) {
      return object.BoundaryExtract(boundary, selection, format);
    });
  }
  int BoundaryRemove(ZORListValZORBaseUnknown_var& boundary, const ZORListValZORBaseUnknown_var* selection,
                     const ZORFormat* format) override {
    return Sum(selection, [&](ZORICutAndPastable& object) {
      return object.BoundaryRemove(boundary, selection, format);
    });
  }
  int Remove(ZORListValZORBaseUnknown_var& boundary, const ZORFormat* format) override {
    int removed = 0;
    for (const ZORBaseUnknown_var& object : boundary) {
      ZORListValZORBaseUnknown_var one;
      one.Append(object);
      if (const ZORICutAndPastable_var own(object); own) removed += own->Remove(one, format);
    }
    return removed;
  }
  // A container is no feature: nothing of its own is copied.
  int Create(ZORBaseUnknown_Associations&, const ZORFormat*) override { return 0; }
  int Update(ZORBaseUnknown_Associations&, const ZORFormat*, ZORListValZORBaseUnknown_var*) override {
    return 0;
  }

 private:
  template <class Ask>
  static int Sum(const ZORListValZORBaseUnknown_var* selection, Ask&& ask) {
    int sum = 0;
    if (!selection) return sum;
    for (const ZORBaseUnknown_var& object : *selection) {
      if (const ZORICutAndPastable_var own(object); own) sum += ask(*own);
    }
    return sum;
  }
};

ZOR_REGISTER_BOA(ZORICutAndPastable, ContainerCCP)
