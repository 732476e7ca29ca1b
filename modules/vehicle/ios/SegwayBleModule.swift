import CoreBluetooth
import ExpoModulesCore

public class SegwayBleModule: Module {
  private let kit = installedVehicleKit
  private var watcher: BluetoothWatcher?

  /// Without the maker's kit Bluetooth is of no use, so the app is told that it is off.
  private func tellBluetooth() {
    let on = kit != nil && watcher?.manager?.state == .poweredOn
    sendEvent("bluetooth", ["state": on ? "on" : "off"])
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

    Function("startBluetooth") { (alert: Bool) in
      // The system asks for the permission, and with the alert also to switch Bluetooth on, when a manager is made.
      if self.watcher == nil || alert {
        self.watcher = BluetoothWatcher(alert: alert) { [weak self] in self?.tellBluetooth() }
      }
      self.tellBluetooth()
    }
    Function("checkBluetooth") { self.tellBluetooth() }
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
