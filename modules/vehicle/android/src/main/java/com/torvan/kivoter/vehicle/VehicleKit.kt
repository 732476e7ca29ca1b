package com.torvan.kivoter.vehicle

/**
 * What the app needs of the vehicle maker's kit. The maker hands it out with an application id; an adapter for it is
 * put into [VehicleKit.installed].
 */
interface VehicleKit {
  fun initialize(applicationId: String, applicationKey: String, onState: (key: String, value: Boolean) -> Unit)
  fun connect(iotImei: String, macAddress: String, deviceKey: String)
  fun disconnect()
  fun lock()
  fun unlock()

  companion object {
    val installed: VehicleKit? = null
  }
}
