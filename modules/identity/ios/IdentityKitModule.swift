import ExpoModulesCore

/// The verification vendor's screens. The vendor's kit is called here once the app has an account there.
public class IdentityKitModule: Module {
  public func definition() -> ModuleDefinition {
    Name("IdentityKit")
    AsyncFunction("start") { (_: [String: Any], promise: Promise) in
      promise.reject("missing", "Identity verification is not part of this build")
    }
  }
}
