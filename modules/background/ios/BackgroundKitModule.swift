import ExpoModulesCore
import UIKit

/// The system lets an app finish a little work after the rider has left it. During a ride the positions keep it running.
public class BackgroundKitModule: Module {
  private var task = UIBackgroundTaskIdentifier.invalid

  private func end() {
    UIApplication.shared.endBackgroundTask(task)
    task = .invalid
  }

  public func definition() -> ModuleDefinition {
    Name("BackgroundKit")

    AsyncFunction("start") { (_: String, _: String, _: Bool) in
      if self.task == .invalid {
        self.task = UIApplication.shared.beginBackgroundTask { [weak self] in self?.end() }
      }
    }.runOnQueue(.main)

    AsyncFunction("stop") { self.end() }.runOnQueue(.main)
  }
}
