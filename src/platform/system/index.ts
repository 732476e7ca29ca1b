import { isBatteryOptimizationEnabledAsync } from 'expo-battery';
import { startActivityAsync } from 'expo-intent-launcher';
import { Linking, Platform } from 'react-native';
import { device } from '../device';
import { isDangerousAddress, phoneAddress } from './address';
import { linkOfIntent, openIntent } from './intent';
import type { System } from './types';

const ANDROID = Platform.OS === 'android';

export const system: System = {
  hasSettings: true,
  openSettings: () => Linking.openSettings(),
  async openUrl(url) {
    // The usual way of a web page to another app.
    const address = (ANDROID && linkOfIntent(url)) || url;
    if (isDangerousAddress(address)) throw new Error('No such address is opened');
    await Linking.openURL(address);
  },
  canOpenUrl: (url) => Linking.canOpenURL(url),
  openIntent: (address) => (ANDROID ? openIntent(address) : Promise.resolve(false)),
  async call(number) {
    await Linking.openURL(phoneAddress(number));
  },
  isBatteryOptimized: () => (ANDROID ? isBatteryOptimizationEnabledAsync() : Promise.resolve(false)),
  async askToStayAwake() {
    if (!ANDROID) return;
    await startActivityAsync('android.settings.REQUEST_IGNORE_BATTERY_OPTIMIZATIONS', {
      data: `package:${device.appId}`,
    });
  },
};
