/*
 * Sorts content files into bundles and works out which bundles need which others. Make first drops
 * the ignored files, then Planner registers all templates and shared files before it places any
 * file, so that a file may use a template from a later one. Placing fills in paths, flags, asset
 * keys and dependencies, and only the finished graph is searched for circles. The planner keeps
 * pointers into the content vector, which therefore must not change while it works.
 */
#include "bundler/BundlePlan.h"

#include "Engine/Io/Files.h"
#include "QorGameLib/bundle/AssetBundleUtil.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/GameError.h"
#include "QorProtoBase/Text.h"

namespace Bundler {
namespace {

using Engine::ContentFile;
using TzGame::AssetBundleUtil;

// Remembers which file has taken each name.
class UniqueNames {
 public:
  explicit UniqueNames(std::string_view what) : m_what(what) {}

  void Take(const std::string& name, const ContentFile& file) {
    // An entry that exists stays untouched, so the message can name the first owner; a name given
    // twice by one file is refused too.
    const auto [taken, isNew] = m_files.try_emplace(name, &file);
    if (isNew) return;
    throw GameError(
        Format("{0} and {1} both have the {2} {3}", taken->second->file.path, file.file.path, m_what, name));
  }

  const ContentFile* Find(const std::string& name) const {
    const auto taken = m_files.find(name);
    return taken == m_files.end() ? nullptr : taken->second;
  }

 private:
  std::string_view m_what;
  std::map<std::string, const ContentFile*> m_files;
};

class Planner {
 public:
  Planner(const std::vector<ContentFile>& content, const PackingRules& rules) : m_content(content), m_rules(rules) {
    for (const ContentFile& file : content) {
      for (const std::string& name : file.templates) m_templates.Take(name, file);
      if (EntryFor(rules.common.m_listSharedDependAsset, file.file.path)) m_shared.push_back(&file);
    }
  }

  BundlePlan Plan() {
    // The client can't start without this bundle, even when it is empty.
    const std::string shaderKey = AssetBundleUtil::GetShaderBundlePath();
    m_plan.bundlesByKey[shaderKey].path = shaderKey;
    m_plan.bundlesByKey[shaderKey].neverExpires = true;

    std::set<const ContentFile*> builtin;
    for (const ContentFile& file : m_content) {
      Place(file);
      if (EntryFor(m_rules.builtin, file.file.path)) AddWithNeeds(file, builtin);
    }
    // Waits until all files are placed, because each of them may still add dependencies. Every
    // needed file is itself content, so its bundle exists by now.
    for (const auto& [key, bundle] : m_plan.bundlesByKey) RefuseCircle(key, {});
    // The set's order is that of the content, whose files lie in one array.
    for (const ContentFile* file : builtin) m_plan.builtin.push_back(file->file);
    return std::move(m_plan);
  }

 private:
  std::string BundleKeyOf(const ContentFile& file) const {
    return AssetBundleUtil::GetPathHash(m_rules.BundlePathOf(file.file.path));
  }

  // An unknown template is left for the template reader to report, which knows the line.
  std::vector<const ContentFile*> NeedsOf(const ContentFile& file) const {
    std::vector<const ContentFile*> needs;
    // Files with templates need all shared files, which may include the file itself; the callers
    // put up with that and with repeats.
    if (!file.templates.empty()) needs = m_shared;
    for (const std::string& name : file.uses) {
      if (const ContentFile* used = m_templates.Find(name)) needs.push_back(used);
    }
    return needs;
  }

  // Bundles that hold each other would never be freed.
  void RefuseCircle(const std::string& key, std::vector<std::string> way) const {
    const PlannedBundle& bundle = m_plan.bundlesByKey.at(key);
    // The way is a copy for each branch, so two bundles may need the same third one: a -> b -> d
    // and a -> c -> d pass, a -> b -> a is refused.
    const bool isCircle = std::ranges::count(way, bundle.path) > 0;
    way.push_back(bundle.path);
    if (isCircle) throw GameError(Format("the templates of these bundles copy each other: {0}", Join(way, " -> ")));
    for (const std::string& needed : bundle.dependencies) RefuseCircle(needed, way);
  }

  void AddWithNeeds(const ContentFile& file, std::set<const ContentFile*>& files) const {
    // Inserting before descending ends the recursion when files need each other.
    if (!files.insert(&file).second) return;
    for (const ContentFile* needed : NeedsOf(file)) AddWithNeeds(*needed, files);
  }

  void Place(const ContentFile& file) {
    const std::string& path = file.file.path;
    const std::string key = BundleKeyOf(file);
    PlannedBundle& bundle = m_plan.bundlesByKey[key];
    bundle.path = m_rules.BundlePathOf(path);
    // One listed file is enough to set a flag for its whole bundle.
    bundle.isEnciphered |= EntryFor(m_rules.enciphered, path).has_value();
    bundle.neverExpires |= EntryFor(m_rules.common.m_listDirNeverExpire, path).has_value();
    bundle.isResourceFolder |= EntryFor(m_rules.common.m_listResourceDir, path).has_value();

    // Renames only the copy inside the bundle; the content keeps the whole paths, which the
    // built-in list needs. The key must be made before the name is cut.
    for (std::string& name : bundle.files.emplace_back(file.file).assetNames) {
      bundle.assetKeys.push_back(AssetBundleUtil::GetPathHash(name));
      m_assetKeys.Take(bundle.assetKeys.back(), file);
      name = Engine::Files::NamePart(name);
      // Names differing only in case collide: "x/Icon" and "y/icon" cannot share a bundle.
      m_namesInBundles.Take(key + "/" + ToLower(name), file);
    }
    for (const ContentFile* needed : NeedsOf(file)) {
      // A bundle listed as its own dependency would be refused as a circle.
      if (const std::string neededKey = BundleKeyOf(*needed); neededKey != key) bundle.dependencies.insert(neededKey);
    }
  }

  const std::vector<ContentFile>& m_content;
  const PackingRules& m_rules;
  std::vector<const ContentFile*> m_shared;
  UniqueNames m_templates{"template"};
  UniqueNames m_assetKeys{"asset key"};
  UniqueNames m_namesInBundles{"bundle and name"};
  BundlePlan m_plan;
};

}  // namespace

BundlePlan BundlePlan::Make(std::vector<ContentFile> content, const PackingRules& rules) {
  // The client uses the path form of keys.
  AssetBundleUtil::m_abHashMd5 = false;
  // Erasing moves the elements, so it has to happen before the planner takes pointers to them.
  std::erase_if(content, [&](const ContentFile& file) {
    return EntryFor(rules.common.m_ignoredAssets, file.file.path).has_value();
  });
  return Planner(content, rules).Plan();
}

}  // namespace Bundler
