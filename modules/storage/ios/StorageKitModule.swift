import ExpoModulesCore

/// Backups hold whatever an app keeps among its documents, unless the folder says otherwise.
public class StorageKitModule: Module {
  public func definition() -> ModuleDefinition {
    Name("StorageKit")

    Function("leaveOutOfBackups") { (folder: URL) in
      var folder = folder
      var values = URLResourceValues()
      values.isExcludedFromBackup = true
      try folder.setResourceValues(values)
    }
  }
}
