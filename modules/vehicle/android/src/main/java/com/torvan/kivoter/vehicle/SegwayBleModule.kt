package com.torvan.kivoter.vehicle

import android.bluetooth.BluetoothAdapter
import android.bluetooth.BluetoothManager
import android.content.BroadcastReceiver
import android.content.Context
import android.content.Intent
import android.content.IntentFilter
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

class SegwayBleModule : Module() {
  private val kit = VehicleKit.installed
  private var receiver: BroadcastReceiver? = null

  private val adapter: BluetoothAdapter?
    get() = (appContext.reactContext?.getSystemService(Context.BLUETOOTH_SERVICE) as? BluetoothManager)?.adapter

  /** "unsupported" is what nobody can switch on, so the app does not ask for it. */
  private fun tellBluetooth() {
    val isOn = adapter?.isEnabled
    val state = if (kit == null || isOn == null) "unsupported" else if (isOn) "on" else "off"
    sendEvent("bluetooth", mapOf("state" to state))
  }

  private fun watchBluetooth() {
    val context = appContext.reactContext ?: return
    if (receiver == null) {
      val watcher = object : BroadcastReceiver() {
        override fun onReceive(context: Context, intent: Intent) = tellBluetooth()
      }
      context.registerReceiver(watcher, IntentFilter(BluetoothAdapter.ACTION_STATE_CHANGED))
      receiver = watcher
    }
    tellBluetooth()
  }

  override fun definition() = ModuleDefinition {
    Name("SegwayBleModule")
    Events("state", "bluetooth")

    Function("hasKit") { kit != null }
    Function("initialize") { applicationId: String, applicationKey: String ->
      kit?.initialize(applicationId, applicationKey) { key, value ->
        sendEvent("state", mapOf("key" to key, "value" to value))
      }
    }
    Function("connect") { iotImei: String, macAddress: String, deviceKey: String ->
      kit?.connect(iotImei, macAddress, deviceKey)
    }
    Function("disconnect") { kit?.disconnect() }
    Function("lock") { kit?.lock() }
    Function("unlock") { kit?.unlock() }

    Function("startBluetooth") { _: Boolean -> watchBluetooth() }
    Function("checkBluetooth") { tellBluetooth() }
    Function("enableBluetooth") {
      try {
        appContext.currentActivity?.startActivity(Intent(BluetoothAdapter.ACTION_REQUEST_ENABLE))
      } catch (_: SecurityException) {
        // The rider refused the permission, so the system does not ask.
      }
    }

    OnDestroy {
      receiver?.let { appContext.reactContext?.unregisterReceiver(it) }
      receiver = null
    }
  }
}
