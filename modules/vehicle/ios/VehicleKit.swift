/// What the app needs of the vehicle maker's kit. The maker hands it out with an application id; an adapter for it is
/// put into `installedVehicleKit`.
protocol VehicleKit {
  func initialize(applicationId: String, applicationKey: String, onState: @escaping (_ key: String, _ value: Bool) -> Void)
  func connect(iotImei: String, macAddress: String, deviceKey: String)
  func disconnect()
  func lock()
  func unlock()
}

let installedVehicleKit: VehicleKit? = nil
