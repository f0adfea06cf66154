#include "ZORMetaClass.h"

#include <dlfcn.h>

#include <algorithm>
#include <filesystem>
#include <string>
#include <unordered_map>
#include <vector>

#include "ZORBaseUnknown.h"
#include "ZORTrace.h"

namespace {

using Entries = std::unordered_map<IID, ZORMetaClass::Entry, IIDHash>;

// These maps are never freed: extensions may still be released while the process ends.
auto& MetaClassesByName() {
  static auto& classes = *new std::unordered_map<std::string, ZORMetaClass*>;
  return classes;
}
auto& InterfacesById() {
  static auto& interfaces = *new std::unordered_map<IID, ZORMetaClass*, IIDHash>;
  return interfaces;
}

auto& DoubleEntriesFound() {
  static auto& found = *new std::vector<std::string>;
  return found;
}

unsigned int g_dictionaryStamp = 1;

std::string LibraryOf(ZORMetaClass::CreationFunction create) {
  Dl_info found;
  if (!dladdr(reinterpret_cast<void*>(create), &found) || !found.dli_fname) return "?";
  return std::filesystem::path(found.dli_fname).filename();
}

// Traces the double entries (see ZORMetaClass::DoubleEntries) that were found since the last call. They are
// found while libraries are loaded, when the receiver of traces may not be set yet. So FindEntry calls this
// later, with the next search.
void TellNewDoubleEntries() {
  static std::size_t told = 0;
  while (told < DoubleEntriesFound().size()) ZORTrace(ZORTraceKind::Error, DoubleEntriesFound()[told++]);
}

std::string DescribeEntry(const ZORMetaClass::Entry& entry) {
  return entry.implementation->GetClassName() + (" of " + LibraryOf(entry.create));
}

}  // namespace

struct ZORMetaClass::Data {
  std::string name;
  CLSID classId;
  IID interfaceId;
  ENUMTypeOfClass kind = 0;
  ZORMetaClass* base = nullptr;  // of a late type: its supertype
  void* (*cast)(ZORBaseUnknown*) = nullptr;

  // For a class: the late types that it extends, and an entry for each interface that it implements on them.
  // Late types that are added later get these entries, too.
  std::vector<ZORMetaClass*> lateTypes;
  std::vector<Entry> implemented;
  std::unordered_map<IID, Precondition, IIDHash> preconditions;

  // For a late type: its own entries, and the entry found for each interface that was asked for, which may be
  // that of a supertype.
  Entries entries;
  mutable std::unordered_map<IID, const Entry*, IIDHash> nearest;
  mutable unsigned int nearestStamp = 0;
};

ZORMetaClass::ZORMetaClass(std::string_view name) : m_data(std::make_unique<Data>()) {
  m_data->name = name;
  m_data->classId = IID::OfName(name);
}

ZORMetaClass::~ZORMetaClass() = default;

const char* ZORMetaClass::GetClassName() const { return m_data->name.c_str(); }
const CLSID& ZORMetaClass::GetClassId() const { return m_data->classId; }
ENUMTypeOfClass ZORMetaClass::GetTypeOfClass() const { return m_data->kind; }
const IID* ZORMetaClass::GetInterfaceId() const {
  return m_data->interfaceId == IID{} ? nullptr : &m_data->interfaceId;
}

ZORBoolean ZORMetaClass::IsAKindOf(const char* name) const {
  if (!name) return FALSE;
  for (const ZORMetaClass* type = this; type; type = type->m_data->base) {
    if (type->m_data->name == name) return TRUE;
  }
  return FALSE;
}

bool ZORMetaClass::IsAKindOf(const ZORMetaClass* other) const {
  for (const ZORMetaClass* type = this; type; type = type->m_data->base) {
    if (type == other) return true;
  }
  return false;
}

void ZORMetaClass::SetExtensionOf(ZORMetaClass* lateType) {
  if (!lateType || std::ranges::find(m_data->lateTypes, lateType) != m_data->lateTypes.end()) return;
  m_data->lateTypes.push_back(lateType);
  for (const Entry& entry : m_data->implemented) lateType->Answer(entry);
}

void ZORMetaClass::SetSupertype(ZORMetaClass* supertype) {
  m_data->base = supertype;
  ++g_dictionaryStamp;
}

ZORMetaClass* ZORMetaClass::GetSupertype() const { return m_data->base; }

// Enters which class serves an interface on this late type. If the late type has an entry for the interface
// already, that one stays, and the new one is noted as double.
void ZORMetaClass::Answer(const Entry& entry) {
  const auto [place, isNew] = m_data->entries.emplace(entry.interface->m_data->interfaceId, entry);
  if (!isNew) {
    DoubleEntriesFound().push_back(entry.interface->m_data->name + " on " + m_data->name + ": " +
                                   DescribeEntry(entry) + " is never called, as " +
                                   DescribeEntry(place->second) + " came first");
  }
  ++g_dictionaryStamp;
}

const std::vector<std::string>& ZORMetaClass::DoubleEntries() { return DoubleEntriesFound(); }

const ZORMetaClass::Entry* ZORMetaClass::FindEntry(const IID& iid) const {
  if (m_data->nearestStamp != g_dictionaryStamp) {
    TellNewDoubleEntries();
    m_data->nearest.clear();
    m_data->nearestStamp = g_dictionaryStamp;
  }
  const auto [place, isNew] = m_data->nearest.try_emplace(iid, nullptr);
  for (const ZORMetaClass* type = this; isNew && type && !place->second; type = type->m_data->base) {
    const auto ownEntry = type->m_data->entries.find(iid);
    if (ownEntry != type->m_data->entries.end()) place->second = &ownEntry->second;
  }
  return place->second;
}

void ZORMetaClass::SetPrecondition(const IID& iid, Precondition precondition) {
  m_data->preconditions[iid] = precondition;
  ++g_dictionaryStamp;
}

ZORMetaClass::Precondition ZORMetaClass::GetPrecondition(const IID& iid) const {
  const auto found = m_data->preconditions.find(iid);
  return found == m_data->preconditions.end() ? nullptr : found->second;
}

void ZORMetaClass::Implement(ZORMetaClass* interface, CreationFunction create) {
  m_data->implemented.push_back({this, interface, create});
  for (ZORMetaClass* lateType : m_data->lateTypes) lateType->Answer(m_data->implemented.back());
}

ZORMetaClass* ZORMetaClass::FindOrMake(std::string_view name) {
  ZORMetaClass*& metaClass = MetaClassesByName()[std::string(name)];
  if (!metaClass) metaClass = new ZORMetaClass(name);
  return metaClass;
}

ZORMetaClass* ZORMetaClass::MakeInterface(const IID& iid, std::string_view name,
                                          void* (*cast)(ZORBaseUnknown*)) {
  ZORMetaClass* interface = FindOrMake(name);
  interface->m_data->interfaceId = iid;
  interface->m_data->kind = 8;  // an interface
  interface->m_data->cast = cast;
  EnterInterface(iid, interface);
  return interface;
}

void ZORMetaClass::EnterInterface(const IID& iid, ZORMetaClass* interface) {
  InterfacesById()[iid] = interface;
}

const ZORMetaClass* ZORMetaClass::FindInterface(const IID& iid) {
  const auto found = InterfacesById().find(iid);
  return found == InterfacesById().end() ? nullptr : found->second;
}

void* ZORMetaClass::CastToInterface(ZORBaseUnknown* object) const {
  return m_data->cast ? m_data->cast(object) : nullptr;
}

unsigned int ZORMetaClass::DictionaryStamp() { return g_dictionaryStamp; }

ZORMetaClass* fct_RetrieveMetaObject(const char* className, ENUMTypeOfClass kind, ZORMetaClass* base,
                                     const char* lateType, const char*, int) {
  ZORMetaClass* metaClass = ZORMetaClass::FindOrMake(className);
  metaClass->m_data->kind = kind;
  metaClass->m_data->base = base;
  if (lateType) metaClass->SetExtensionOf(fct_FindMetaObject(lateType));
  return metaClass;
}

ZORMetaClass* fct_FindMetaObject(const char* lateType) { return ZORMetaClass::FindOrMake(lateType); }

ZORMetaClass* QueryMetaObject(const char* className) {
  const auto found = className ? MetaClassesByName().find(className) : MetaClassesByName().end();
  return found == MetaClassesByName().end() ? nullptr : found->second;
}

const IID* ZORFindInterfaceId(const char* className) {
  const ZORMetaClass* metaClass = QueryMetaObject(className);
  if (metaClass == ZORBaseUnknown::MetaObject())
    return &ZORBaseUnknown::ClassId();  // every object has this interface
  return metaClass ? metaClass->GetInterfaceId() : nullptr;
}

const IID* QueryDicoIIDNameByName(const char* name) { return ZORFindInterfaceId(name); }

const char* QueryDicoIIDNameByIID(const IID& iid) {
  const ZORMetaClass* interface = ZORMetaClass::FindInterface(iid);
  return interface ? interface->GetClassName() : nullptr;
}
