import CoreBluetooth
import ExpoModulesCore

public class SegwayBleModule: Module {
  private let kit = installedVehicleKit
  private var watcher: BluetoothWatcher?

  /// Without the maker's kit Bluetooth is of no use, so the app is told that it is off.
  private func tellBluetooth() {
    let state = kit == nil ? .unsupported : watcher?.manager?.state ?? .unknown
    // The system finds out a moment after the first question, and then tells the watcher.
    if state == .unknown || state == .resetting { return }
    sendEvent("bluetooth", ["state": state == .poweredOn ? "on" : "off"])
  }

  /// The system asks for the permission, and with the alert also to switch Bluetooth on, when a manager is made.
  private func watchBluetooth(alert: Bool) {
    if watcher == nil || alert {
      watcher = BluetoothWatcher(alert: alert) { [weak self] in self?.tellBluetooth() }
    }
    tellBluetooth()
  }

  public func definition() -> ModuleDefinition {
    Name("SegwayBleModule")
    Events("state", "bluetooth")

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
