/*
 * Lists the device features that the app wraps, each with small calls to try, a stream to follow
 * or a view to show. The table only describes: nothing runs until a consumer calls a try, starts
 * `follow` or mounts the view. Tries hand back their result or throw, while streams and views
 * report through the `tell` they are given. Several tries touch the real device or service, such
 * as stored text, permission prompts, notifications and documents.
 */
import { Asset } from 'expo-asset';
import type { ComponentType } from 'react';
import { cleanUpAll } from '../../../foundation/extension';
import { SERVICE_ADDRESS } from '../../../foundation/settings';
import { analytics } from '../../../platform/analytics';
import { appState } from '../../../platform/appState';
import { backKey } from '../../../platform/backKey';
import { background } from '../../../platform/background';
import { clipboard } from '../../../platform/clipboard';
import { compass } from '../../../platform/compass';
import { device } from '../../../platform/device';
import { documents } from '../../../platform/documents';
import { formFile } from '../../../platform/formFile';
import { haptics } from '../../../platform/haptics';
import { identity } from '../../../platform/identity';
import { imageEdit } from '../../../platform/imageEdit';
import { inAppMessages } from '../../../platform/inAppMessages';
import { links } from '../../../platform/links';
import { deviceLocation } from '../../../platform/location';
import { network } from '../../../platform/network';
import { notifications } from '../../../platform/notifications';
import { permissions } from '../../../platform/permissions';
import { screenReader } from '../../../platform/screenReader';
import type { PermissionName } from '../../../platform/permissions/types';
import { pictures } from '../../../platform/pictures';
import { push } from '../../../platform/push';
import { release } from '../../../platform/release';
import { secrets } from '../../../platform/secrets';
import { share } from '../../../platform/share';
import { shortLinks } from '../../../platform/shortLinks';
import { sound } from '../../../platform/sound';
import { splash } from '../../../platform/splash';
import { storage } from '../../../platform/storage';
import { system } from '../../../platform/system';
import { vehicle } from '../../../platform/vehicle';
import { CodeCameraView, KeyboardView, LottieView, MapView, PhotoCameraView, VideoView, WebPageView } from './views';

export type Tell = (value: unknown) => void;

/**
 * An entry needs just a name; the rest says which ways of trying it exist. The name also serves as
 * React key and in test ids, so it has to be unique.
 */
export type Port = {
  name: string;
  /**
   * The key is the button's label. The function may be synchronous or return a promise, and
   * undefined counts as success without a result.
   */
  tries?: Record<string, () => unknown>;
  /** Tells what arrives until the returned function is called. */
  follow?: (tell: Tell) => () => void;
  /**
   * For features that need something on the screen. It is mounted while the row is started and
   * unmounted by stop.
   */
  View?: ComponentType<{ tell: Tell }>;
};

const PERMISSIONS: PermissionName[] = ['location', 'camera', 'photos', 'bluetooth', 'notification'];

/**
 * Asks for one permission after the other and collects the answers under their names. A rejection
 * ends the loop, and the answers gathered so far are lost with it.
 */
async function each(ask: (name: PermissionName) => Promise<string>) {
  const results: Record<string, string> = {};
  // Awaiting inside the loop keeps a second system prompt from being requested while the first is
  // still open.
  for (const name of PERMISSIONS) results[name] = await ask(name);
  return results;
}

/**
 * 12 × 1024 × 1024 = 12,582,912, counted in characters and not in bytes.
 */
const LARGE = 12 * 1024 * 1024;

/**
 * Turns a bundled image into a small picture with an address of its own, so trying the image
 * functions needs neither camera nor gallery. The `formFile` try builds on it and therefore also
 * depends on `imageEdit` working.
 */
const smallPicture = () => {
  const { uri } = Asset.fromModule(require('../../../res/images/map_marker_kivoplace_parking.png') as number);
  return imageEdit.fitInside(uri, { width: 32, height: 32 });
};

export const PORTS: Port[] = [
  {
    name: 'storage',
    tries: {
      'write 12 MB': async () => {
        // One Korean letter followed by "kivo " repeated up to the full length, so the text is
        // both large and not plain ASCII. The try returns a short sentence because the text itself
        // would be far too long to show.
        await storage.write('trial', '가'.padEnd(LARGE, 'kivo '));
        return `${LARGE} characters written`;
      },
      read: async () => {
        // Null means that nothing is stored and is told apart from an empty text, which would
        // report 0 characters. After the write above, this gives 12582912 characters, and the
        // first six are the Korean letter, "kivo" and a space.
        const text = await storage.read('trial');
        return text === null ? 'nothing there' : `${text.length} characters, beginning with ${text.slice(0, 6)}`;
      },
      remove: () => storage.remove('trial'),
    },
  },
  {
    name: 'secrets',
    tries: {
      'write and read': async () => {
        // The write is awaited first, so the read can't overtake it.
        await secrets.write('trial', '1234');
        return secrets.read('trial');
      },
    },
  },
  { name: 'device', tries: { show: () => ({ ...device, locales: device.locales() }) } },
  { name: 'appState', tries: { now: () => appState.current() }, follow: (tell) => appState.onChange(tell) },
  {
    name: 'permissions',
    tries: {
      // Checking and requesting share the same loop and differ in the call, so their answers can
      // be compared name by name.
      check: () => each((name) => permissions.check(name)),
      request: () => each((name) => permissions.request(name)),
    },
  },
  {
    name: 'location',
    tries: { 'one fix': () => deviceLocation.current() },
    // Both callbacks lead to the same `tell`, so whatever arrives through the second one shows in
    // the result line as well.
    follow: (tell) => deviceLocation.watch(tell, tell),
  },
  { name: 'compass', follow: (tell) => compass.watch(tell) },
  {
    name: 'network',
    tries: {
      now: () => network.state(),
      probe: () => {
        const url = `${SERVICE_ADDRESS}/generate_204`;
        // Returns nothing, so the row just says "done"; the network state is seen through `now` or
        // by starting the row. Stopping the row does not take the probe settings back.
        network.setProbe({ url, pauseAfterSuccess: 60_000, pauseAfterFailure: 5_000, timeout: 15_000 });
      },
    },
    follow: (tell) => network.onChange(tell),
  },
  { name: 'photoCamera', View: PhotoCameraView },
  { name: 'codeCamera', View: CodeCameraView },
  {
    name: 'pictures',
    tries: {
      camera: () => pictures.takePhoto(),
      'pick 3': () => pictures.pick({ maximum: 3 }),
      'pick 320 × 320': () => pictures.pick({ cropping: true, width: 320 }),
    },
  },
  { name: 'imageEdit', tries: { 'make smaller': smallPicture } },
  {
    name: 'formFile',
    tries: {
      'read a picture': async () => `${(await formFile((await smallPicture()).uri, 'image/jpeg')).size} bytes`,
    },
  },
  { name: 'map', View: MapView },
  { name: 'lottie', View: LottieView },
  { name: 'webPage', View: WebPageView },
  { name: 'video', View: VideoView },
  { name: 'sound', tries: { notification: () => sound.play('notification'), system: () => sound.playNotification() } },
  { name: 'haptics', tries: { selection: () => haptics.play('selection'), vibrate: () => haptics.vibrate(300) } },
  { name: 'screenReader', tries: { 'is on': () => screenReader.isOn() } },
  {
    name: 'clipboard',
    tries: {
      'write and read': async () => {
        await clipboard.write('Kivo');
        return clipboard.read();
      },
    },
  },
  {
    name: 'share',
    tries: { share: () => share({ title: 'Kivo', message: 'Ride with me', url: 'https://kivo.example/' }) },
  },
  {
    name: 'backKey',
    tries: { press: () => backKey.press() },
    follow(tell) {
      // Counts from zero for each start, as the counter belongs to this call of `follow`.
      let presses = 0;
      return backKey.add(() => {
        presses += 1;
        tell(`taken ${presses} times`);
        // Sent for each press, in line with the "taken" in the text. The function that `add`
        // returns is handed on as the way to stop.
        return true;
      });
    },
  },
  { name: 'keyboardSpacer', View: KeyboardView },
  {
    name: 'system',
    tries: {
      settings: () => system.openSettings(),
      'open page': () => system.openUrl(`${SERVICE_ADDRESS}/toolkit/echo`),
      // The `intent:` form with its `#Intent;…;end` tail is Android's way of writing an intent as
      // an address.
      intent: () => system.openIntent('intent://pay?id=1#Intent;scheme=kivopay;end'),
      // Wrapped in an object so that the result line names the value and doesn't show a bare true
      // or false.
      battery: async () => ({ optimized: await system.isBatteryOptimized() }),
    },
  },
  {
    name: 'background',
    tries: { 'run a task': () => background.run({ name: 'trial', title: 'Trial' }, async () => 'finished') },
    follow(tell) {
      const start = Date.now();
      // Shows the time measured since the start and not a count of ticks, so late or missed ticks
      // become visible: a tick after 3,480 ms reads "3 s", and if the next comes after 9,100 ms it
      // reads "9 s".
      return background.every({ name: 'trial', title: 'Trial' }, 1_000, () =>
        tell(`${Math.round((Date.now() - start) / 1000)} s`),
      );
    },
  },
  {
    name: 'push',
    tries: {
      permission: () => push.requestPermission(),
      token: () => push.token(),
      'start message': () => push.initialMessage(),
      subscribe: () => push.subscribe('trial'),
    },
    follow(tell) {
      // Joins two subscriptions into the one stop function that `follow` must return. Opened
      // messages are wrapped in `opened`, since both kinds land in the same result line.
      return cleanUpAll([push.onMessage(tell), push.onOpened((message) => tell({ opened: message }))]);
    },
  },
  {
    name: 'notifications',
    tries: {
      'show in 5 s': () => notifications.show('trial', { title: 'Kivo', body: 'Trial' }, 5000),
      // Uses the same 'trial' as the try above, and the two must stay equal. The delay of 5000 ms
      // leaves time to press this before the notification is due.
      withdraw: () => notifications.withdraw('trial'),
    },
  },
  { name: 'links', tries: { 'start link': () => links.initial() }, follow: (tell) => links.onLink(tell) },
  { name: 'shortLinks', tries: { create: () => shortLinks.create(`${SERVICE_ADDRESS}/action?type=NONE`) } },
  { name: 'release', tries: { 'is there a next one': () => release.renew() } },
  { name: 'analytics', tries: { event: () => analytics.event('Trial_EVENT', { count: 1 }) } },
  {
    name: 'documents',
    tries: {
      'set and list': async () => {
        // The id is constant, so pressing again writes to the same document with a new
        // `createdAt`. Its space, colon and Korean letters also try out an id that isn't plain
        // ASCII.
        await documents.set(['Trials', '20270101 오후 5:46'], { createdAt: Date.now() });
        // Asked after the write has finished, and limited to three entries to keep the result
        // short.
        return documents.list(['Trials'], { orderBy: 'createdAt', limit: 3 });
      },
    },
  },
  {
    name: 'vehicle',
    tries: {
      // Each button sends one command and nothing here enforces an order, so connecting before the
      // lock commands is up to the person trying it.
      connect: () => vehicle.connect('IMEI', '00:11:22:33:44:55', 'KEY'),
      unlock: () => vehicle.unlock(),
      lock: () => vehicle.lock(),
      disconnect: () => vehicle.disconnect(),
      bluetooth: () => vehicle.checkBluetooth(),
    },
    follow(tell) {
      // The Bluetooth state is put into a sentence because it shares the line with the vehicle's
      // own state, and a bare value would not tell which of the two it is. One stop ends both.
      return cleanUpAll([vehicle.onState(tell), vehicle.onBluetoothState((state) => tell(`Bluetooth is ${state}`))]);
    },
  },
  { name: 'identity', tries: { start: () => identity.start({ sdkToken: 'trial' }) } },
  { name: 'inAppMessages', tries: { suppress: () => inAppMessages.suppress(true) } },
  { name: 'splash', tries: { hide: () => splash.hide() } },
];
