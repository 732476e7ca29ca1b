import { isBatteryOptimizationEnabledAsync } from 'expo-battery';
import { startActivityAsync } from 'expo-intent-launcher';
import { requireNativeModule } from 'expo-modules-core';
import { Linking, Platform } from 'react-native';
import { device } from '../device';
import { isDangerousAddress, phoneAddress } from './address';
import { readIntent } from './intent';
import type { System } from './types';

const ANDROID = Platform.OS === 'android';

const kit = () => requireNativeModule<{ openIn(app: string, link: string): Promise<void> }>('SystemKit');

export const system: System = {
  hasSettings: true,
  openSettings: () => Linking.openSettings(),
  async openUrl(url) {
    // The usual way of a web page to another app.
    const { link, app } = (ANDROID && readIntent(url)) || { link: url };
    if (isDangerousAddress(link)) throw new Error('No such address is opened');
    await (app ? kit().openIn(app, link) : Linking.openURL(link));
  },
  canOpenUrl: (url) => Linking.canOpenURL(url),
  async openIntent(address) {
    if (!ANDROID || !readIntent(address)) return false;
    return system.openUrl(address).then(
      () => true,
      () => false,
    );
  },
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
