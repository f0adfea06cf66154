#include "ZORReplaceFile.h"

#include <fcntl.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cerrno>
#include <filesystem>
#include <system_error>
#include <tuple>

#include "ZORReadFile.h"

namespace {

// All of these answer 0, or the system's number of the cause, or this one.
constexpr int ChangedByOthers = -1;

int CauseUnless(bool succeeded) { return succeeded ? 0 : errno; }

int CheckReplaceable(const std::string& path, const struct stat& old) {
  if (!S_ISREG(old.st_mode)) return S_ISDIR(old.st_mode) ? EISDIR : ENOTSUP;
  // An administrator may write everywhere, but somebody protected this file.
  const bool isProtected = (old.st_mode & (S_IWUSR | S_IWGRP | S_IWOTH)) == 0;
  return isProtected ? EACCES : CauseUnless(faccessat(AT_FDCWD, path.c_str(), W_OK, AT_EACCESS) == 0);
}

// In the same folder, so that it can be renamed. Never a file that is there already.
int CreateBeside(const std::string& path, mode_t mode, int& file, std::string& name) {
  const std::filesystem::path folder = std::filesystem::path(path).parent_path();
  for (int number = 1;; ++number) {
    name = (folder / (".saving-" + std::to_string(number))).string();
    file = open(name.c_str(), O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC, mode);
    if (file >= 0 || errno != EEXIST) return CauseUnless(file >= 0);
  }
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

// Others who save in this folder wait from the look at the old file until it is replaced. Not every folder
// can be opened for that, and the new content is safe by now, so nothing fails for it.
int TakePlace(const std::string& beside, const std::string& path, const std::optional<std::size_t>& known) {
  const std::string folderPath = std::filesystem::path(path).parent_path().string();
  const int folder = open(folderPath.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
  flock(folder, LOCK_EX);
  const int cause = ZORHoldsOtherContent(path, known)
                        ? ChangedByOthers
                        : CauseUnless(rename(beside.c_str(), path.c_str()) == 0);
  if (!cause) fsync(folder);
  close(folder);
  return cause;
}

int Replace(const std::string& path, std::string_view content, const std::optional<std::size_t>& known) {
  struct stat old {};
  const bool exists = stat(path.c_str(), &old) == 0;
  if (!exists && errno != ENOENT) return errno;
  if (const int cause = exists ? CheckReplaceable(path, old) : 0) return cause;

  int file = -1;
  std::string beside;
  if (const int cause = CreateBeside(path, exists ? old.st_mode & 0777 : 0666, file, beside)) return cause;
  if (exists) KeepRights(file, old);
  int cause = Write(file, content);
  if (!cause) cause = CauseUnless(fsync(file) == 0);
  const int closed = CauseUnless(close(file) == 0);
  if (!cause) cause = closed;
  if (!cause) cause = TakePlace(beside, path, known);
  if (cause) unlink(beside.c_str());
  return cause;
}

}  // namespace

bool ZORHoldsOtherContent(const std::string& path, const std::optional<std::size_t>& known) {
  std::string content;
  return known && ZORReadFile(path, content) && ZORContentHash()(content) != *known;
}

bool ZORReplaceFile(const std::string& path, std::string_view content, std::optional<std::size_t>& known,
                    std::string& reason) {
  const int cause = Replace(path, content, known);
  if (!cause) {
    known = ZORContentHash()(content);
    return true;
  }
  reason = path + (cause == ChangedByOthers
                       ? ": somebody else has changed the file meanwhile. Save under another name."
                       : ": the file can't be written (" + std::generic_category().message(cause) + ")");
  return false;
}
