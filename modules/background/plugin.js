const { AndroidConfig, withAndroidManifest } = require('expo/config-plugins');

const SERVICE = 'com.asterinet.react.bgactions.RNBackgroundActionsTask';

/**
 * Android lets a background service read positions, or run at all, only as far as the app's record names its types. The
 * library declares the service without any.
 */
module.exports = (config) =>
  withAndroidManifest(
    AndroidConfig.Permissions.withPermissions(config, [
      'android.permission.FOREGROUND_SERVICE',
      'android.permission.FOREGROUND_SERVICE_LOCATION',
      'android.permission.FOREGROUND_SERVICE_DATA_SYNC',
      'android.permission.REQUEST_IGNORE_BATTERY_OPTIMIZATIONS',
    ]),
    (changed) => {
      const application = AndroidConfig.Manifest.getMainApplicationOrThrow(changed.modResults);
      application.service = [
        ...(application.service ?? []).filter(({ $ }) => $['android:name'] !== SERVICE),
        { $: { 'android:name': SERVICE, 'android:foregroundServiceType': 'location|dataSync' } },
      ];
      return changed;
    },
  );
