import CoreBluetooth
import ExpoModulesCore

public class SegwayBleModule: Module {
  private let kit = installedVehicleKit
  private var watcher: BluetoothWatcher?

  /// "unsupported" is what nobody can switch on, so the app does not ask for it.
  private func tellBluetooth() {
    let state: CBManagerState = kit == nil ? .unsupported : watcher?.manager?.state ?? .unknown
    switch state {
    // The system finds out a moment after the first question, and then tells the watcher.
    case .unknown, .resetting: return
    case .poweredOn: sendEvent("bluetooth", ["state": "on"])
    case .unsupported: sendEvent("bluetooth", ["state": "unsupported"])
    default: sendEvent("bluetooth", ["state": "off"])
    }
  }

  /// Making a manager has the system ask for the permission and, with the alert, to switch Bluetooth on. The rider is asked
  /// for the permission only where the app wants the alert, which is never at its start.
  private func watchBluetooth(alert: Bool) {
    let isAnswered = CBCentralManager.authorization != .notDetermined
    // One that waits for the rider's answer stays: it also brings the alert.
    let isNeeded = watcher == nil ? alert || isAnswered : alert && isAnswered
    if kit != nil && isNeeded {
      watcher = BluetoothWatcher(alert: alert) { [weak self] in self?.tellBluetooth() }
    }
    tellBluetooth()
  }

  public func definition() -> ModuleDefinition {
    Name("SegwayBleModule")
    Events("state", "bluetooth")

    Function("hasKit") { self.kit != nil }
    Function("initialize") { (applicationId: String, applicationKey: String) in
      self.kit?.initialize(applicationId: applicationId, applicationKey: applicationKey) { [weak self] key, value in
        self?.sendEvent("state", ["key": key, "value": value])
      }
    }
    Function("connect") { (iotImei: String, macAddress: String, deviceKey: String) in
      self.kit?.connect(iotImei: iotImei, macAddress: macAddress, deviceKey: deviceKey)
    }
    Function("disconnect") { self.kit?.disconnect() }
    Function("lock") { self.kit?.lock() }
    Function("unlock") { self.kit?.unlock() }

    Function("startBluetooth") { (alert: Bool) in self.watchBluetooth(alert: alert) }
    Function("checkBluetooth") { self.watchBluetooth(alert: false) }
    Function("enableBluetooth") {}

    Function("bluetoothPermission") { () -> String in
      switch CBCentralManager.authorization {
      case .allowedAlways: return "granted"
      case .denied: return "blocked"
      case .restricted: return "unavailable"
      default: return "denied"
      }
    }
  }
}

private class BluetoothWatcher: NSObject, CBCentralManagerDelegate {
  private(set) var manager: CBCentralManager?
  private let onChange: () -> Void

  init(alert: Bool, onChange: @escaping () -> Void) {
    self.onChange = onChange
    super.init()
    manager = CBCentralManager(delegate: self, queue: .main, options: [CBCentralManagerOptionShowPowerAlertKey: alert])
  }

  func centralManagerDidUpdateState(_ central: CBCentralManager) {
    onChange()
  }
}
