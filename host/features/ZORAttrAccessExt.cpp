// The host's own class for ZORISpecAttrAccess, which serves every feature.
#include <algorithm>
#include <unordered_set>

#include "Answers.h"
#include "FeatureNames.h"
#include "ZORAttributeKey.h"
#include "ZORExtension.h"
#include "ZORFeatureCatalog.h"
#include "ZORFeatureContainer.h"
#include "ZORFeatureExtension.h"
#include "ZORFeatureLink.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecObject.h"
#include "ZORMbiErrorServices.h"
#include "ZORMbiInputError.h"
#include "ZORTrace.h"

namespace {

using Slot = ZORFeature::Slot;

constexpr int MayLoad = 0;  // as load option of GetExternalObject: a closed document may be opened

// Tells how a plain value is stored in an attribute: its kind, and the C++ type of a single value outside of
// lists.
template <class T>
struct Stored;
template <>
struct Stored<ZORBoolean> {
  static constexpr TCKind Kind = tk_boolean;
  using Single = ZORBoolean;
};
template <>
struct Stored<int> {
  static constexpr TCKind Kind = tk_integer;
  using Single = int;
};
template <>
struct Stored<double> {
  static constexpr TCKind Kind = tk_double;
  using Single = double;
};
template <>
struct Stored<std::string> {
  static constexpr TCKind Kind = tk_string;
  using Single = ZORBox<std::string>;
};

template <class T>
const T& Unbox(const T& single) {
  return single;
}
template <class T>
const T& Unbox(const ZORBox<T>& single) {
  return *single;
}

// Returns the item at this position, which counts from 1. Null when there is none.
template <class Item>
Item* At(std::vector<Item>& items, int position) {
  return position >= 1 && static_cast<std::size_t>(position) <= items.size()
             ? &items[static_cast<std::size_t>(position - 1)]
             : nullptr;
}

// Returns the list in the value. A value of any other type is first replaced by an empty list.
template <class List>
List& FindOrMakeList(ZORAttributeValue& value) {
  if (!std::holds_alternative<ZORBox<List>>(value)) value = std::make_unique<List>();
  return *std::get<ZORBox<List>>(value);
}

template <class T>
std::vector<T>* FindList(const ZORAttributeValue* value) {
  const auto* const list = value ? std::get_if<ZORBox<std::vector<T>>>(value) : nullptr;
  return list ? list->get() : nullptr;
}

template <class... Items>
int SizeOf(const ZORAttributeValue* value) {
  // The value holds at most one of these lists. The size of each other list counts as 0.
  std::size_t size = 0;
  ((size += FindList<Items>(value) ? FindList<Items>(value)->size() : 0), ...);
  return static_cast<int>(size);
}

// Counts how often the feature stands in the list, which must not be empty. As the list may be long, it
// isn't searched: each feature knows the references to it, and those from this list are counted. References
// from the clipboard to a document are left out.
int CountIn(const std::vector<ZORReferenceBox>& list, const ZORFeature& target) {
  const ZORReference& anyReference = *list.front();  // all in a list have the same owner and slot
  int count = 0;
  for (const ZORReference* pointing = target.GetFirstPointing(); pointing; pointing = pointing->Next()) {
    count += &pointing->Owner() == &anyReference.Owner() && pointing->OwnerSlot() == anyReference.OwnerSlot();
  }
  return count;
}

// Collects features: with an interface name, only those that have this interface. Add leaves out what it has
// added before, AddAgain doesn't.
class FeatureCollector {
 public:
  explicit FeatureCollector(const char* interfaceName) : m_interfaceName(interfaceName) {}

  void Add(ZORFeature& feature) {
    if (m_seen.insert(&feature).second) AddAgain(feature);
  }
  void AddAgain(ZORFeature& feature) {
    if (!m_interfaceName || Answers(&feature, m_interfaceName)) m_list->Append(&feature);
  }
  ZORListValZORBaseUnknown_var* HandOut() { return m_list.release(); }

 private:
  const char* m_interfaceName;
  std::unordered_set<const ZORFeature*> m_seen;
  std::unique_ptr<ZORListValZORBaseUnknown_var> m_list = std::make_unique<ZORListValZORBaseUnknown_var>();
};

}  // namespace

class ZORAttrAccessExt : public ZORExtension<ZORAttrAccessExt, ZORFeatureExtension, ZORISpecAttrAccess> {
 public:
  static constexpr ZORClassInfo Info{2, ZORBaseUnknown::MetaObject, {"MechanicalFeature"}};

  HRESULT GetAttrKey(const ZORUnicodeString& name, ZORISpecAttrKey*& key) override {
    key = nullptr;
    const ZORAttributeName internedName = ZORInternAttributeName(name.GetText());
    const Slot slot = Feature() ? Feature()->FindSlot(internedName) : ZORFeature::NoSlot;
    if (slot == ZORFeature::NoSlot) {
      s_lastNotFound = internedName;
      return S_FALSE;
    }
    key = new ZORAttributeKey(Feature(), *Feature()->GetDeclaration(slot));
    return S_OK;
  }

  HRESULT ListAttrKeys(ZORListValZORISpecAttrKey_var& keys) override {
    if (!Feature() || Feature()->IsNull()) return E_FAIL;
    for (Slot slot = 0; slot < Feature()->GetSlotCount(); ++slot) {
      if (const auto* const attribute = Feature()->GetDeclaration(slot))
        keys.Append(ZORISpecAttrKey_var::Adopt(new ZORAttributeKey(Feature(), *attribute)));
    }
    return S_OK;
  }

  ZORBoolean HasAttribute(const ZORISpecAttrKey* key) override { return Find(key) != ZORFeature::NoSlot; }

  ZORBoolean IsValued(const ZORISpecAttrKey* key) override {
    const Slot slot = Find(key);
    return slot != ZORFeature::NoSlot && Feature()->GetOwnValue(slot).index() != 0;  // 0: without value
  }

  HRESULT UnsetValue(const ZORISpecAttrKey* key) override {
    const Slot slot = Find(key);
    if (slot == ZORFeature::NoSlot) return E_FAIL;
    if (Feature()->GetOwnValue(slot).index() != 0) Feature()->SetValue(slot, {});
    return S_OK;
  }

  ZORAttrInOut GetQuality(const ZORISpecAttrKey* key) override {
    const Slot slot = Find(key);
    return slot == ZORFeature::NoSlot ? sp_NEUTRAL : Feature()->GetQuality(slot);
  }

  HRESULT SetQuality(const ZORISpecAttrKey* key, ZORAttrInOut quality) override {
    const Slot slot = Find(key);
    if (slot == ZORFeature::NoSlot) return E_FAIL;
    Feature()->SetQuality(slot, quality);
    return S_OK;
  }

  ZORBoolean GetBoolean(const ZORISpecAttrKey* key, int position) override {
    return Read<ZORBoolean>(key, position);
  }
  int GetInteger(const ZORISpecAttrKey* key, int position) override { return Read<int>(key, position); }
  double GetDouble(const ZORISpecAttrKey* key, int position) override { return Read<double>(key, position); }
  ZORUnicodeString GetString(const ZORISpecAttrKey* key, int position) override {
    return Read<std::string>(key, position);
  }
  HRESULT SetBoolean(const ZORISpecAttrKey* key, ZORBoolean value, int position) override {
    return Write<ZORBoolean>(key, value ? TRUE : FALSE, position);
  }
  HRESULT SetInteger(const ZORISpecAttrKey* key, int value, int position) override {
    return Write(key, value, position);
  }
  HRESULT SetDouble(const ZORISpecAttrKey* key, double value, int position) override {
    return Write(key, value, position);
  }
  HRESULT SetString(const ZORISpecAttrKey* key, const ZORUnicodeString& value, int position) override {
    return Write(key, value.GetText(), position);
  }

  HRESULT GetListInteger(const ZORISpecAttrKey* key, ZORRawCollint& values) override {
    return ReadList<int>(key, values);
  }
  HRESULT GetListDouble(const ZORISpecAttrKey* key, ZORListValdouble& values) override {
    return ReadList<double>(key, values);
  }
  HRESULT GetListString(const ZORISpecAttrKey* key, ZORListValZORUnicodeString& values) override {
    return ReadList<std::string>(key, values);
  }
  HRESULT SetListInteger(const ZORISpecAttrKey* key, const ZORRawCollint& values) override {
    return WriteList(key, tk_integer, std::vector<int>(values.begin(), values.end()));
  }
  HRESULT SetListDouble(const ZORISpecAttrKey* key, const ZORListValdouble& values) override {
    return WriteList(key, tk_double, std::vector<double>(values.begin(), values.end()));
  }
  HRESULT SetListString(const ZORISpecAttrKey* key, const ZORListValZORUnicodeString& values) override {
    std::vector<std::string> texts;
    for (const ZORUnicodeString& value : values) texts.push_back(value.GetText());
    return WriteList(key, tk_string, std::move(texts));
  }

  HRESULT GetOctetSequence(const ZORISpecAttrKey* key, _SEQUENCE_octet& octets) override {
    const auto* const items = ListValue<unsigned char>(key, tk_octet);
    octets = items ? _SEQUENCE_octet(*items) : _SEQUENCE_octet();
    return items ? S_OK : S_FALSE;
  }
  HRESULT SetOctetSequence(const ZORISpecAttrKey* key, const _SEQUENCE_octet& octets) override {
    return WriteList(key, tk_octet, octets.GetItems());
  }

  HRESULT GetSpecObject(const ZORISpecAttrKey* key, int position, ZORISpecObject*& feature) override {
    feature = nullptr;
    const ZORAttributeValue* const value = Value(key);
    if (!value) return S_FALSE;
    const ZORReferenceBox* reference = std::get_if<ZORReferenceBox>(value);
    if (auto* const list = FindList<ZORReferenceBox>(value)) reference = At(*list, position ? position : 1);
    ZORISpecObject_var found;
    if (reference) found = &(*reference)->Target();
    return HandOut(found, feature);
  }

  HRESULT SetSpecObject(const ZORISpecAttrKey* key, ZORISpecObject* feature, int position) override {
    const Slot slot = FindOrTrace(key);
    ZORFeature* const target = ZORFeature::Behind(feature);
    if (slot == ZORFeature::NoSlot || !Takes(slot, target)) return E_FAIL;
    // In a list, position 0 means the end.
    if (!IsList(slot) || position == 0) return SetReference(slot, *target);
    const auto* const list = OwnList(slot);
    const int size = list ? static_cast<int>(list->size()) : 0;
    if (position < 0 || position > size + 1) return E_FAIL;
    if (position == size + 1) return SetReference(slot, *target);
    const ZORReference* const oldReference = (*list)[static_cast<std::size_t>(position - 1)].get();
    if (&oldReference->Target() == target) return S_OK;
    // SetReference puts the new reference at the end. From there it moves to the place of the old one.
    if (Failed(SetReference(slot, *target))) return E_FAIL;
    MoveLastBefore(slot, *oldReference);
    ZORFeature::Drop(*oldReference);
    return S_OK;
  }

  HRESULT InsertSpecObject(const ZORISpecAttrKey* key, ZORISpecObject* feature, int position) override {
    const Slot slot = FindOrTrace(key);
    ZORFeature* const target = ZORFeature::Behind(feature);
    if (slot == ZORFeature::NoSlot || !IsList(slot) || position < 1 || !Takes(slot, target)) return E_FAIL;
    if (Failed(SetReference(slot, *target))) return E_FAIL;
    ZORReferenceList& list = *OwnList(slot);
    // The new reference stands at the end, and moves if it belongs before another.
    if (static_cast<std::size_t>(position) < list.size())
      MoveLastBefore(slot, *list[static_cast<std::size_t>(position - 1)]);
    return S_OK;
  }

  HRESULT MoveSpecObject(const ZORISpecAttrKey* key, ZORISpecObject* feature, int position) override {
    const int from = LocateSpecObject(key, feature);
    auto* const list = from ? OwnList(Find(key)) : nullptr;
    if (!list) return E_FAIL;
    const int to = std::clamp(position, 1, static_cast<int>(list->size()));
    if (from == to) return S_OK;
    const auto first = list->begin();
    if (from < to) std::rotate(first + from - 1, first + from, first + to);
    if (from > to) std::rotate(first + to - 1, first + from - 1, first + from);
    Feature()->Changed(Find(key));
    return S_OK;
  }

  HRESULT RemoveSpecObject(const ZORISpecAttrKey* key, ZORISpecObject* feature) override {
    const Slot slot = Find(key);
    if (slot == ZORFeature::NoSlot) return E_FAIL;
    const ZORReference* found = nullptr;
    const ZORFeature* const target = ZORFeature::Behind(feature);
    Feature()->ForEachReference(slot, [&](const ZORReference& reference) {
      if (!found && !reference.IsAttributeLink() && &reference.Target() == target) found = &reference;
    });
    if (!found) return S_FALSE;
    ZORFeature::Drop(*found);
    return S_OK;
  }

  int LocateSpecObject(const ZORISpecAttrKey* key, ZORISpecObject* feature) override {
    const auto* const list = FindList<ZORReferenceBox>(Value(key));
    const ZORFeature* const target = ZORFeature::Behind(feature);
    if (!list || list->empty() || !target) return 0;
    const auto isThere = [&](const ZORReferenceBox& reference) { return &reference->Target() == target; };
    const int count = CountIn(*list, *target);
    // Within one container, a count of 0 is certain. Between two containers, the list is searched: references
    // from the clipboard to a document aren't counted.
    if (count == 0 && list->front()->Owner().GetContainer() == target->GetContainer()) return 0;
    if (count == 1) {  // searched from the end, where new features stand
      return static_cast<int>(list->rend() - std::find_if(list->rbegin(), list->rend(), isThere));
    }
    // When the feature stands there several times, its first place is returned.
    const auto found = std::ranges::find_if(*list, isThere);
    return found == list->end() ? 0 : static_cast<int>(found - list->begin()) + 1;
  }

  int GetListSize(const ZORISpecAttrKey* key) override {
    return SizeOf<unsigned char, int, double, std::string, ZORReferenceBox, ZORBaseUnknown_var>(Value(key));
  }

  HRESULT GetListSpecObject(const ZORISpecAttrKey* key, const char* interfaceName,
                            ZORListValZORBaseUnknown_var*& list) override {
    list = nullptr;
    const auto* const references = FindList<ZORReferenceBox>(Value(key));
    if (!references) return S_FALSE;
    FeatureCollector collector(interfaceName);
    for (const ZORReferenceBox& reference : *references) collector.AddAgain(reference->Target());
    list = collector.HandOut();
    return S_OK;
  }

  HRESULT SetValuatingAttribute(const ZORISpecAttrKey* key, ZORISpecObject* owner,
                                const ZORISpecAttrKey* ownerKey) override {
    const Slot slot = Find(key);
    ZORFeature* const target = ZORFeature::Behind(owner);
    if (slot == ZORFeature::NoSlot || !target || !ownerKey) return E_FAIL;
    const Slot targetSlot = target->FindSlot(ZORAttributeKey::Of(*ownerKey));
    if (targetSlot == ZORFeature::NoSlot || Follows(*target, targetSlot, slot)) return E_FAIL;
    if (!Reaches(slot, *target)) return E_FAIL;
    Feature()->SetValue(slot, std::make_unique<ZORReference>(*Feature(), slot, *target, targetSlot));
    return S_OK;
  }

  HRESULT GetValuatingAttribute(const ZORISpecAttrKey* key, ZORISpecAttrKey*& ownerKey,
                                ZORISpecObject*& owner) override {
    ownerKey = nullptr;
    owner = nullptr;
    const Slot slot = Find(key);
    if (slot == ZORFeature::NoSlot) return S_FALSE;
    const auto* const link = std::get_if<ZORReferenceBox>(&Feature()->GetOwnValue(slot));
    if (!link || !(*link)->IsAttributeLink()) return S_FALSE;
    ZORFeature& target = (*link)->Target();
    ownerKey = new ZORAttributeKey(&target, *target.GetDeclaration((*link)->TargetSlot()));
    ZORISpecObject_var found(&target);
    return HandOut(found, owner);
  }

  HRESULT GetExternalObject(const ZORISpecAttrKey* key, int position, int loadOption,
                            ZORBaseUnknown*& object) override {
    object = nullptr;
    const ZORAttributeValue* const value = Value(key);
    if (!value) return S_FALSE;
    const ZORBaseUnknown_var* item = std::get_if<ZORBaseUnknown_var>(value);
    if (auto* const list = FindList<ZORBaseUnknown_var>(value)) item = At(*list, position ? position : 1);
    if (!item) return S_FALSE;
    ZORBaseUnknown_var found = *item;
    if (ZORFeatureLink* const link = ZORFeatureLink::Behind(found))
      found = link->FindFeature(Feature()->GetContainer()->GetDocument(), loadOption == MayLoad);
    if (!found || found->IsNull()) return E_FAIL;
    return HandOut(found, object);
  }

  HRESULT SetExternalObject(const ZORISpecAttrKey* key, ZORBaseUnknown* object, int position) override {
    const Slot slot = FindOrTrace(key);
    if (slot == ZORFeature::NoSlot || !ExpectAny(slot, tk_external) || !object) return E_FAIL;
    const ZORBaseUnknown_var storedObject = AsStored(object);
    if (const ZORFeatureLink* const link = ZORFeatureLink::Behind(storedObject))
      link->ComeAfterOthers(*Feature()->GetContainer());  // so that links stored before keep their documents
    if (IsList(slot)) return PutInList(slot, storedObject, position);
    Feature()->SetValue(slot, storedObject);
    return S_OK;
  }

  HRESULT ListPointingFeatures(const ZORISpecAttrKey* key, const char* interfaceName,
                               ZORListValZORBaseUnknown_var*& features) override {
    features = nullptr;
    if (!Feature() || Feature()->IsNull()) return E_FAIL;
    FeatureCollector collector(interfaceName);
    const auto addPointingAt = [&](const ZORFeature& pointed) {
      for (const ZORReference* pointing = pointed.GetFirstPointing(); pointing; pointing = pointing->Next()) {
        if (&pointing->Owner() != Feature()) collector.Add(pointing->Owner());
      }
    };
    if (key) {
      const Slot slot = Find(key);
      if (slot == ZORFeature::NoSlot) return E_FAIL;
      for (const ZORReference* link = Feature()->GetFirstAttributeLink(); link; link = link->Next()) {
        if (link->TargetSlot() == slot) collector.Add(link->Owner());
      }
      Feature()->ForEachReference(slot, [&](const ZORReference& held) { addPointingAt(held.Target()); });
    } else {
      addPointingAt(*Feature());
    }
    features = collector.HandOut();
    return S_OK;
  }

 private:
  static inline ZORAttributeName s_lastNotFound = nullptr;  // the last name for which no attribute was found

  // Returns what an attribute stores for an external object. A feature of a document is stored as a link,
  // which stays valid when the document is closed.
  static ZORBaseUnknown_var AsStored(ZORBaseUnknown* object) {
    if (ZORFeatureLink::Handle link = ZORFeatureLink::To(object))
      return ZORBaseUnknown_var::Adopt(link.Detach());
    return object;
  }
  Slot Find(const ZORISpecAttrKey* key) const {
    return key && Feature() ? Feature()->FindSlot(ZORAttributeKey::Of(*key)) : ZORFeature::NoSlot;
  }
  // Finds the slot of an attribute that is to be read or written. A trace tells when a living feature has
  // none: whoever misspells a name gets no key, and would read 0 without noticing.
  Slot FindOrTrace(const ZORISpecAttrKey* key) const {
    const Slot slot = Find(key);
    if (slot == ZORFeature::NoSlot && Feature() && !Feature()->IsNull()) {
      const std::string name = key ? " \"" + key->GetName().GetText() + '"' : "";
      const std::string hint =
          key || !s_lastNotFound ? "" : " (the last name not found: \"" + *s_lastNotFound + "\")";
      ZORTrace(ZORTraceKind::Error, Feature()->GetType().GetName() + " lacks the attribute" + name +
                                        " that is read or written" + hint);
    }
    return slot;
  }
  // Returns the value of the attribute, or that of the attribute that it follows. Null when the feature has
  // no such attribute.
  const ZORAttributeValue* Value(const ZORISpecAttrKey* key) const {
    const Slot slot = FindOrTrace(key);
    return slot == ZORFeature::NoSlot ? nullptr : &Feature()->GetValue(slot);
  }
  // Returns `isOfKind`. False means that the caller reads or writes a value as another kind than the
  // attribute has. This is traced, as the caller might not notice it. Reading features isn't checked: callers
  // ask for them in attributes of any kind.
  bool Expect(bool isOfKind, Slot slot) const {
    if (isOfKind) return true;
    const ZORAttributeDeclaration& attribute = *Feature()->GetDeclaration(slot);
    ZORTrace(ZORTraceKind::Error, "The attribute \"" + *attribute.name + "\" of " +
                                      Feature()->GetType().GetName() +
                                      " is read or written as another kind than \"" +
                                      ZORFeatureCatalog::DescribeKind(attribute) + '"');
    return false;
  }
  bool ExpectListOf(Slot slot, TCKind kind) const {
    return Expect(Feature()->GetDeclaration(slot)->elementKind == kind, slot);
  }
  // Like ExpectListOf, but accepts an attribute with a single value of this kind, too.
  bool ExpectAny(Slot slot, TCKind kind) const {
    const ZORAttributeDeclaration& attribute = *Feature()->GetDeclaration(slot);
    return Expect(attribute.kind == kind || attribute.elementKind == kind, slot);
  }
  bool IsList(Slot slot) const { return Feature()->GetDeclaration(slot)->kind == tk_list; }

  // Returns the items of a list attribute, or of the list that it follows. Null when there is no list of this
  // kind.
  template <class T>
  const std::vector<T>* ListValue(const ZORISpecAttrKey* key, TCKind elementKind) const {
    const Slot slot = FindOrTrace(key);
    if (slot == ZORFeature::NoSlot) return nullptr;
    const auto* const items = FindList<T>(&Feature()->GetValue(slot));
    if (!items) ExpectListOf(slot, elementKind);
    return items;
  }

  template <class T>
  T Read(const ZORISpecAttrKey* key, int position) const {
    const Slot slot = FindOrTrace(key);
    if (slot == ZORFeature::NoSlot) return T();
    const ZORAttributeValue& value = Feature()->GetValue(slot);
    if (const auto* const single = std::get_if<typename Stored<T>::Single>(&value)) return Unbox(*single);
    if constexpr (std::is_same_v<T, double>) {  // a double attribute may follow an integer one
      if (const int* const whole = std::get_if<int>(&value)) return *whole;
    }
    auto* const list = FindList<T>(&value);
    if (!list) ExpectAny(slot, Stored<T>::Kind);
    const T* const item = list ? At(*list, position ? position : 1) : nullptr;
    return item ? *item : T();
  }

  template <class T>
  HRESULT Write(const ZORISpecAttrKey* key, T value, int position) {
    const Slot slot = FindOrTrace(key);
    if (slot == ZORFeature::NoSlot || !ExpectAny(slot, Stored<T>::Kind)) return E_FAIL;
    if (IsList(slot)) return PutInList(slot, std::move(value), position);
    if constexpr (std::is_same_v<T, typename Stored<T>::Single>) {
      Feature()->SetValue(slot, value);
    } else {
      Feature()->SetValue(slot, std::make_unique<T>(std::move(value)));
    }
    return S_OK;
  }

  template <class T, class List>
  HRESULT ReadList(const ZORISpecAttrKey* key, List& values) const {
    const auto* const items = ListValue<T>(key, Stored<T>::Kind);
    if (!items) return S_FALSE;
    for (const T& item : *items) values.Append(item);
    return S_OK;
  }

  template <class T>
  HRESULT WriteList(const ZORISpecAttrKey* key, TCKind elementKind, std::vector<T> items) {
    const Slot slot = FindOrTrace(key);
    if (slot == ZORFeature::NoSlot || !ExpectListOf(slot, elementKind)) return E_FAIL;
    Feature()->SetValue(slot, std::make_unique<std::vector<T>>(std::move(items)));
    return S_OK;
  }

  // Puts the item into the list. It replaces the item at this position, which counts from 1. Position 0 and
  // the one right behind the last item append it; any position further behind fails. An attribute that
  // follows the list of another one first gets a copy of that list.
  template <class Item>
  HRESULT PutInList(Slot slot, Item item, int position) {
    const auto* const list = FindList<Item>(&Feature()->GetValue(slot));
    if (position < 0 || static_cast<std::size_t>(position) > (list ? list->size() : 0) + 1) return E_FAIL;
    ZORAttributeValue& value = Feature()->EditValue(slot);
    if (list && std::holds_alternative<ZORReferenceBox>(value))
      value = std::make_unique<std::vector<Item>>(*list);
    auto& items = FindOrMakeList<std::vector<Item>>(value);
    if (Item* const replacedItem = At(items, position)) {
      *replacedItem = std::move(item);
    } else {
      items.push_back(std::move(item));
    }
    Feature()->Changed(slot);
    return S_OK;
  }

  ZORReferenceList* OwnList(Slot slot) { return FindList<ZORReferenceBox>(&Feature()->GetOwnValue(slot)); }

  // Moves the last reference of the list before the given one.
  void MoveLastBefore(Slot slot, const ZORReference& place) {
    ZORReferenceList& list = *OwnList(slot);
    const auto before = std::ranges::find(list, &place, &ZORReferenceBox::get);
    std::rotate(before, list.end() - 1, list.end());
  }

  // Whether the attribute can refer to the target. If not, the last error tells the designer why.
  bool Reaches(Slot slot, ZORFeature& target) const {
    if (Feature()->CanReferTo(target, slot)) return true;
    auto* const error = new ZORMbiInputError("ZORMbiERR_0103", "HostErrors");
    error->SetNLSParameters(2, NameInMessage(Feature()), NameInMessage(&target));
    ZORMbiErrorServices::ReturnError(__FILE__, __LINE__, error);
    return false;
  }

  // Whether the attribute can refer to the target. An attribute that holds its features takes no target that
  // contains this feature, and none that would make the tree of features too deep.
  bool Takes(Slot slot, ZORFeature* target) const {
    const ZORAttributeDeclaration& attribute = *Feature()->GetDeclaration(slot);
    if (!target || !Expect(attribute.TakesFeatures(), slot) || !Reaches(slot, *target)) return false;
    return !attribute.HoldsFeatures() || (!Feature()->IsInside(*target) && HasRoomFor(*target));
  }

  // Whether the tree of features has at most MostLevels levels when this feature holds the target. If not,
  // the last error tells the designer why.
  bool HasRoomFor(const ZORFeature& target) const {
    constexpr int ownLevel = 1;
    if (Feature()->CountLevelsAbove() + ownLevel + target.CountLevelsInside() < ZORFeature::MostLevels)
      return true;
    auto* const error = new ZORMbiInputError("ZORMbiERR_0108", "HostErrors");
    error->SetNLSParameters(1, NameInMessage(Feature()));
    ZORMbiErrorServices::ReturnError(__FILE__, __LINE__, error);
    return false;
  }

  // Makes the attribute refer to the target; in a list, the new reference stands at the end. If the attribute
  // holds its features, the target first leaves its old father. Returns E_FAIL when an observer of these
  // changes has removed this feature or the target.
  HRESULT SetReference(Slot slot, ZORFeature& target) {
    const ZORHandle<ZORFeature> alive(&target);
    if (Feature()->GetDeclaration(slot)->HoldsFeatures()) target.LeaveFather();
    if (target.IsNull() || Feature()->IsNull()) return E_FAIL;  // a callback has removed one of them
    auto reference = std::make_unique<ZORReference>(*Feature(), slot, target);
    if (IsList(slot)) {
      FindOrMakeList<ZORReferenceList>(Feature()->EditValue(slot)).push_back(std::move(reference));
    } else {
      Feature()->EditValue(slot) = std::move(reference);
    }
    Feature()->Changed(slot);
    return target.IsNull() || Feature()->IsNull() ? E_FAIL : S_OK;
  }

  // Whether the target's attribute is the one in `slot` of this feature, or follows it. Then a link from
  // `slot` to the target's attribute would close a circle.
  bool Follows(const ZORFeature& target, Slot targetSlot, Slot slot) const {
    const ZORFeature* feature = &target;
    while (feature != Feature() || targetSlot != slot) {
      const auto* const link = std::get_if<ZORReferenceBox>(&feature->GetOwnValue(targetSlot));
      if (!link || !(*link)->IsAttributeLink()) return false;
      feature = &(*link)->Target();
      targetSlot = (*link)->TargetSlot();
    }
    return true;
  }
};

ZOR_REGISTER_BOA(ZORISpecAttrAccess, ZORAttrAccessExt)
