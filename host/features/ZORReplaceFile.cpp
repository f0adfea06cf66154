#include "ZORReplaceFile.h"

#include <fcntl.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cerrno>
#include <chrono>
#include <filesystem>
#include <fstream>
#include <system_error>
#include <thread>
#include <tuple>

namespace {

// The functions below answer 0, the system's number of the cause, or one of these.
constexpr int ChangedByOthers = -1;
constexpr int CantBeCompared = -2;
constexpr int FolderIsBusy = -3;

int CauseUnless(bool succeeded) { return succeeded ? 0 : errno; }

// Closed on every way out, also when memory runs out; with it ends the lock.
class OpenFile {
 public:
  explicit OpenFile(int file) : m_file(file) {}
  ~OpenFile() { Close(); }
  OpenFile(const OpenFile&) = delete;
  OpenFile& operator=(const OpenFile&) = delete;

  operator int() const { return m_file; }
  int Close() { return m_file < 0 ? 0 : CauseUnless(close(std::exchange(m_file, -1)) == 0); }

 private:
  int m_file;
};

// A new file in the same folder, so that it can take the place of the old one. It is removed if it doesn't.
class FileBeside {
 public:
  explicit FileBeside(const std::string& path) : m_folder(std::filesystem::absolute(path).parent_path()) {}
  ~FileBeside() {
    if (m_isThere) unlink(m_path.c_str());
  }
  FileBeside(const FileBeside&) = delete;
  FileBeside& operator=(const FileBeside&) = delete;

  // Makes a file that wasn't there before. Answers the open file, or -1.
  int Create(mode_t mode) {
    for (int number = 1;; ++number) {
      m_path = (m_folder / (".saving-" + std::to_string(number))).string();
      const int file = open(m_path.c_str(), O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC, mode);
      m_isThere = file >= 0;
      if (m_isThere || errno != EEXIST) return file;
    }
  }
  int Replace(const std::string& path) {
    const int cause = CauseUnless(rename(m_path.c_str(), path.c_str()) == 0);
    m_isThere = cause != 0;
    return cause;
  }
  std::string GetFolder() const { return m_folder.string(); }

 private:
  std::filesystem::path m_folder;
  std::string m_path;
  bool m_isThere = false;
};

// Contents are compared by blocks, so that no file need be held whole.
constexpr std::size_t BlockSize = 1 << 16;

std::size_t HashOf(std::string_view block, std::size_t before) {
  return before * 31 + std::hash<std::string_view>()(block);
}

// Whether the file is as the caller knows it. One that is missing has nothing to lose.
int CheckUnchanged(const std::string& path, const std::optional<std::size_t>& known) {
  struct stat status {};
  if (!known) return 0;
  if (stat(path.c_str(), &status) != 0) return errno == ENOENT ? 0 : errno;
  if (!S_ISREG(status.st_mode)) return ENOTSUP;
  std::ifstream file(path, std::ios::binary);
  std::string block(BlockSize, '\0');
  std::size_t hash = 0;
  while (file) {
    file.read(block.data(), BlockSize);
    hash = HashOf(std::string_view(block).substr(0, static_cast<std::size_t>(file.gcount())), hash);
  }
  if (!file.is_open() || file.bad()) return CantBeCompared;
  return hash == *known ? 0 : ChangedByOthers;
}

int CheckReplaceable(const std::string& path, const struct stat& old) {
  if (!S_ISREG(old.st_mode)) return S_ISDIR(old.st_mode) ? EISDIR : ENOTSUP;
  // An administrator may write everywhere, but somebody protected this file.
  const bool isProtected = (old.st_mode & (S_IWUSR | S_IWGRP | S_IWOTH)) == 0;
  return isProtected ? EACCES : CauseUnless(faccessat(AT_FDCWD, path.c_str(), W_OK, AT_EACCESS) == 0);
}

// The owner where the system allows it, else at least the group. The mode comes last: a new owner changes it.
void KeepRights(int file, const struct stat& old) {
  constexpr auto sameOwner = static_cast<uid_t>(-1);
  if (fchown(file, old.st_uid, old.st_gid) != 0) std::ignore = fchown(file, sameOwner, old.st_gid);
  fchmod(file, old.st_mode & 07777);
}

int Write(int file, std::string_view content) {
  while (!content.empty()) {
    const ssize_t written = write(file, content.data(), content.size());
    if (written < 0 && errno != EINTR) return errno;
    if (written > 0) content.remove_prefix(static_cast<std::size_t>(written));
  }
  return 0;
}

// Others who save in this folder wait from the look at the old file until it is replaced, but not for ever.
int Lock(int folder) {
  using std::chrono::steady_clock;
  const auto end = steady_clock::now() + std::chrono::seconds(3);
  while (flock(folder, LOCK_EX | LOCK_NB) != 0) {
    if (errno != EWOULDBLOCK && errno != EINTR) return errno;
    if (steady_clock::now() > end) return FolderIsBusy;
    std::this_thread::sleep_for(std::chrono::milliseconds(10));
  }
  return 0;
}

int TakePlace(FileBeside& beside, const std::string& path, const std::optional<std::size_t>& known) {
  const OpenFile folder(open(beside.GetFolder().c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC));
  if (folder < 0) return errno;
  if (const int cause = Lock(folder)) return cause;
  if (const int cause = CheckUnchanged(path, known)) return cause;
  if (const int cause = beside.Replace(path)) return cause;
  fsync(folder);
  return 0;
}

int Replace(const std::string& path, std::string_view content, const std::optional<std::size_t>& known) {
  struct stat old {};
  const bool exists = stat(path.c_str(), &old) == 0;
  if (!exists && errno != ENOENT) return errno;
  if (const int cause = exists ? CheckReplaceable(path, old) : 0) return cause;

  FileBeside beside(path);
  OpenFile file(beside.Create(exists ? old.st_mode & 0777 : 0666));
  if (file < 0) return errno;
  if (exists) KeepRights(file, old);
  if (const int cause = Write(file, content)) return cause;
  if (const int cause = CauseUnless(fsync(file) == 0)) return cause;
  if (const int cause = file.Close()) return cause;
  return TakePlace(beside, path, known);
}

std::string TextOf(int cause) {
  if (cause == ChangedByOthers)
    return "somebody else has changed the file meanwhile. Save under another name.";
  if (cause == CantBeCompared)
    return "the file can't be read, so that somebody else's changes might be lost. Save under another name.";
  if (cause == FolderIsBusy) return "somebody else is saving in this folder. Try again later.";
  return "the file can't be written (" + std::generic_category().message(cause) + ")";
}

}  // namespace

std::size_t ZORHashContent(std::string_view content) {
  std::size_t hash = 0;
  for (; content.size() >= BlockSize; content.remove_prefix(BlockSize))
    hash = HashOf(content.substr(0, BlockSize), hash);
  return HashOf(content, hash);
}

bool ZORHoldsOtherContent(const std::string& path, const std::optional<std::size_t>& known) {
  return CheckUnchanged(path, known) == ChangedByOthers;
}

bool ZORReplaceFile(const std::string& path, std::string_view content, std::optional<std::size_t>& known,
                    std::string& reason) {
  const int cause = Replace(path, content, known);
  if (cause) {
    reason = path + ": " + TextOf(cause);
    return false;
  }
  known = ZORHashContent(content);
  return true;
}
