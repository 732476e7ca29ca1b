/** What Expo's modules give on a phone, by their own names. It runs after nativeSide.js, in the same world. */
(function (host, os) {
  const nothing = () => {};
  const world = globalThis;
  const { device, open } = host;

  class EventEmitter {
    // Modules may have these, and are asked for them.
    removeListeners = undefined;
    startObserving = undefined;
    stopObserving = undefined;
    listeners = new Map();
    addListener(name, run) {
      this.listeners.set(run, name);
      return { remove: () => this.listeners.delete(run) };
    }
    removeListener(_name, run) {
      this.listeners.delete(run);
    }
    removeAllListeners() {
      this.listeners.clear();
    }
    emit(name, event) {
      for (const [run, wanted] of this.listeners) if (wanted === name) run(event);
    }
  }
  class SharedObject extends EventEmitter {
    release() {}
  }

  const { files } = device;
  const store = (name, content) => {
    if (device.isFull) throw new Error('No space left on device');
    files.set(name, content);
  };
  class Place extends SharedObject {
    constructor(...parts) {
      super();
      this.uri = parts.map((part) => part.uri ?? part).join('/');
    }
    validatePath() {}
    create() {}
  }
  class FileSystemFile extends Place {
    get exists() {
      return files.has(this.uri);
    }
    write(text) {
      store(this.uri, text);
    }
    async text() {
      return files.get(this.uri);
    }
    async bytes() {
      return new Uint8Array(host.encode(files.get(this.uri)));
    }
    copySync(target) {
      target.write(files.get(this.uri));
    }
    delete() {
      files.delete(this.uri);
    }
    moveSync(target) {
      files.set(target.uri, files.get(this.uri));
      this.delete();
      this.uri = target.uri;
    }
  }

  class NativeResponse extends SharedObject {
    get status() {
      return this.answer.status;
    }
    get _rawHeaders() {
      return this.answer.headers;
    }
    async arrayBuffer() {
      return new Uint8Array(this.answer.body).buffer;
    }
    async text() {
      return host.decode(this.answer.body);
    }
  }
  class NativeRequest extends SharedObject {
    constructor(response) {
      super();
      this.response = response;
    }
    start(address, { method, headers }, body) {
      return new Promise((resolve, reject) => {
        this.cancel = host.request(address, method, headers, body, (problem, answer) => {
          if (problem) reject(new Error(problem));
          else resolve(Object.assign(this.response, { answer }));
        });
      });
    }
  }

  const tell = (module, name, event) => world.expo.modules[module].emit(name, event);

  /**
   * Android keeps an app running out of sight, and tells it positions there, for a service that began before the rider had left.
   */
  const GRACE = 5000;
  let seenAt = 0;
  const isSeen = () => world.appState === 'active' || host.now() - seenAt < GRACE;
  let service;
  /** An iPhone gives the app a moment to finish its work, and lets it run on as long as it is told positions. */
  const MOMENT = 30_000;
  let taskPosition = 0;
  world.isKeptRunning = () =>
    os === 'ios' ? host.now() - taskPosition < GRACE || (!!service && host.now() - seenAt < MOMENT) : !!service;
  const keeper = {
    async start(_title, _text, isLocated) {
      if (os === 'ios') {
        service = {};
        return;
      }
      if (!isSeen() && !service) throw new Error('startForegroundService() not allowed from the background');
      host.setTimeout(() => {
        const isNew = !service;
        if (isLocated && !(isAllowed() && isSeen())) return;
        service = { isLocated };
        if (isNew) world.startTask('KivoBackground');
      }, 20);
    },
    async stop() {
      service = undefined;
    },
  };

  /**
   * Each second the system tells whoever follows the phone where it is, also when it rests. Android tells nobody out of sight;
   * an iPhone tells the app's task there as well, when that began before the rider had left.
   */
  const isAllowed = () => ['granted', 'rough'].includes(device.permissions.place);
  const position = () => ({
    coords: {
      altitude: 30,
      accuracy: 5,
      altitudeAccuracy: 5,
      heading: 0,
      speed: 0,
      ...device.place,
      ...(device.permissions.place === 'rough' && { latitude: device.place.latitude + 0.008, accuracy: 2000 }),
    },
    timestamp: Date.now(),
    mocked: device.place.mocked,
  });
  const followers = new Map();
  const follow = (name, told, pause = 1000) => {
    if (!isAllowed()) throw new Error('Not authorized to use location services');
    host.clearTimer(followers.get(name));
    followers.set(
      name,
      host.setInterval(() => isAllowed() && !device.isPlaceOff && !device.isUnderground && told(position()), pause),
    );
  };
  const unfollow = (name) => {
    host.clearTimer(followers.get(name));
    followers.delete(name);
  };
  const watching = {
    watchPositionImplAsync: async (watchId) =>
      follow(watchId, (location) => {
        if (world.appState === 'active') tell('ExpoLocation', 'Expo.locationChanged', { watchId, location });
      }),
    watchDeviceHeading: async (watchId) =>
      follow(
        watchId,
        () => {
          if (os === 'android' && world.appState !== 'active') return;
          // It points north, as the map does that never turns here, in a hand that trembles.
          const heading = 3 + 2 * Math.sin(host.now());
          const news = { trueHeading: heading, magHeading: heading, accuracy: 3 };
          tell('ExpoLocation', 'Expo.headingChanged', { watchId, heading: news });
        },
        100,
      ),
    removeWatchAsync: async (watchId) => unfollow(watchId),
    startLocationUpdatesAsync: async (taskName) => {
      let isFollowed = world.appState !== 'background';
      follow(taskName, (location) => {
        isFollowed ||= world.appState !== 'background';
        if (!isFollowed) return;
        taskPosition = host.now();
        const executionInfo = { eventId: host.uuid(), taskName };
        tell('ExpoTaskManager', TASK, { data: { locations: [location] }, error: null, executionInfo });
      });
    },
    stopLocationUpdatesAsync: async (taskName) => unfollow(taskName),
  };
  const TASK = 'TaskManager.executeTask';

  /** What is due later comes up by itself, unless the app takes it back before. */
  const { tray } = device;
  const isUp = (name) => tray.has(name) && tray.get(name).due <= host.now();
  const scheduler = {
    async scheduleNotificationAsync(name, { title, body }, trigger) {
      tray.set(name, { title, body, due: host.now() + 1000 * (trigger?.seconds ?? 0) });
      return name;
    },
    async cancelScheduledNotificationAsync(name) {
      if (!isUp(name)) tray.delete(name);
    },
  };

  const wait = (ms) => new Promise((go) => host.setTimeout(go, ms));
  const granted = async () => ({ status: 'granted', granted: true, canAskAgain: true });
  /**
   * The system asks in a window of its own, which pauses the app. Android opens that window also when nothing is left to
   * ask, and asks a second time after a refusal. When the screen that has asked goes meanwhile, no answer reaches the app any
   * more, and no further question the rider.
   */
  let isLost = false;
  const refusal = { undetermined: os === 'ios' ? 'denied' : 'refused', refused: 'denied' };
  const ROUGH = os === 'ios' ? { ios: { accuracy: 'reduced' } } : { android: { accuracy: 'coarse' } };
  const permission = (kind) => {
    const isRough = () => device.permissions[kind] === 'rough';
    const isOpen = () => device.permissions[kind] in refusal || (isRough() && os === 'android');
    const answer = () => {
      const status = device.permissions[kind].replace('refused', 'denied').replace('rough', 'granted');
      const canAskAgain = status !== 'denied' || isOpen();
      return { status, granted: status === 'granted', canAskAgain, ...(isRough() && ROUGH) };
    };
    /** What the rider makes of it. */
    const answered = () => {
      if (device.refuses.includes(kind)) return isRough() ? 'rough' : refusal[device.permissions[kind]];
      return kind === 'place' && device.isRough ? 'rough' : 'granted';
    };
    return {
      get: async () => answer(),
      request: async () => {
        if (!isOpen() && os === 'ios') return answer();
        if (isLost) return new Promise(nothing);
        const asking = world.screen;
        await wait(40);
        world.emit('appStateDidChange', { app_state: os === 'ios' ? 'inactive' : 'background' });
        device.questions.push(kind);
        await wait(isOpen() ? 500 : 60);
        if (isOpen()) device.permissions[kind] = answered();
        isLost = os === 'android' && world.screen !== asking;
        if (isLost) return new Promise(nothing);
        // An iPhone has the answer before its question has gone from the screen.
        const isBack = () => world.emit('appStateDidChange', { app_state: 'active' });
        if (os === 'ios') host.setTimeout(isBack, 100);
        else isBack();
        return answer();
      },
    };
  };
  /** Whoever asks later waits with the first one, also for an answer that was lost with the screen. */
  let placeOffer;
  const offerPlaces = async () => {
    const asking = world.screen;
    world.emit('appStateDidChange', { app_state: 'background' });
    device.questions.push('place');
    await wait(1000);
    if (world.screen !== asking) return new Promise(nothing);
    device.isPlaceOff = device.refuses.includes('place');
    placeOffer = undefined;
    host.setTimeout(() => world.emit('appStateDidChange', { app_state: 'active' }), 100);
    if (device.isPlaceOff) throw Object.assign(new Error('Unsatisfied'), { code: 'ERR_LOCATION_SETTINGS_UNSATISFIED' });
    return undefined;
  };
  const [placeQuestion, pushQuestion, cameraQuestion] = ['place', 'push', 'camera'].map(permission);
  const chosen = async () => {
    store('file:///chosen', 'chosen');
    return { canceled: false, assets: [{ uri: 'file:///chosen', width: 1200, height: 900, type: 'image' }] };
  };
  /** Android pauses the app below its camera and library. When the app's screen goes meanwhile, the picker is lost to it. */
  let isPicking = false;
  const pick = async ({ allowsEditing }) => {
    if (os === 'ios') return chosen();
    const isLost = isPicking;
    isPicking = !isLost;
    if (isLost) return { canceled: true, assets: null };
    const asking = world.screen;
    const show = (state) => world.emit('appStateDidChange', { app_state: state });
    // The app comes up for a moment between the picture and the page where the rider cuts it.
    for (let page = allowsEditing ? 2 : 1; page > 0; page--) {
      show('background');
      await wait(1000);
      if (world.screen !== asking) return new Promise(nothing);
      if (page > 1) show('active');
      await wait(50);
    }
    isPicking = false;
    host.setTimeout(() => world.emit('appStateDidChange', { app_state: 'active' }), 100);
    return chosen();
  };
  /** On Android the last camera that comes takes the device from the others, and each that goes turns it off. */
  let cameras = [];
  let lit;
  world.followCameras = (shown) => {
    if (os === 'ios') return;
    if (cameras.some((camera) => !shown.includes(camera))) lit = undefined;
    lit = shown.findLast((camera) => !cameras.includes(camera)) ?? lit;
    cameras = shown;
    if (shown.length > 0 && !lit) host.report('A camera that has gone leaves another one dark');
  };
  const edited = (original) => ({
    width: 76,
    height: 92,
    release: nothing,
    async saveAsync() {
      const uri = `file:///cache/${host.uuid()}`;
      store(uri, `edited ${original}`);
      return { uri };
    },
  });
  const made = new Map();
  const expoModules = {
    BackgroundKit: keeper,
    ExpoApplication: {
      applicationId: 'com.torvan.kivoter',
      nativeApplicationVersion: '2.420.1',
      nativeBuildVersion: '1',
      getIosIdForVendorAsync: async () => 'an installation',
    },
    ExpoCamera: {
      getCameraPermissionsAsync: cameraQuestion.get,
      requestCameraPermissionsAsync: cameraQuestion.request,
      ViewPrototypes: {
        ExpoCamera: {
          async takePicture() {
            if (os === 'android' && this.nativeTag !== lit) throw new Error('Failed to capture image');
            store('file:///photo', 'photo');
            return { uri: 'file:///photo' };
          },
        },
      },
    },
    ExpoDevice: { isDevice: true },
    ExpoFetchModule: { NativeRequest, NativeResponse },
    ExpoFontLoader: { getLoadedFonts: () => [] },
    ExpoImageManipulator: {
      manipulate: (uri) => ({ crop: nothing, resize: nothing, renderAsync: async () => edited(uri), release: nothing }),
    },
    ExponentImagePicker: {
      getCameraPermissionsAsync: granted,
      requestCameraPermissionsAsync: granted,
      getMediaLibraryPermissionsAsync: granted,
      requestMediaLibraryPermissionsAsync: granted,
      launchCameraAsync: pick,
      launchImageLibraryAsync: pick,
    },
    ExpoLocalization: { getLocales: () => [device.locale], getCalendars: () => [{}] },
    ExpoLocation: {
      getForegroundPermissionsAsync: placeQuestion.get,
      requestForegroundPermissionsAsync: placeQuestion.request,
      async getCurrentPositionAsync({ mayShowUserSettingsDialog: mayAsk = true }) {
        if (!isAllowed()) throw new Error('Not authorized to use location services');
        if (device.isPlaceOff && mayAsk) await (placeOffer ??= offerPlaces());
        if (device.isPlaceOff) throw new Error('Current location is unavailable');
        while (device.isUnderground) await wait(100);
        if (os === 'ios') while (world.appState === 'background') await wait(100);
        if (!isSeen() && !service?.isLocated) throw new Error('Current location is unavailable');
        return position();
      },
      ...watching,
    },
    ExponentConstants: { name: undefined, manifest: '{}', executionEnvironment: 'bare' },
    ExpoNotificationPermissionsModule: {
      getPermissionsAsync: pushQuestion.get,
      requestPermissionsAsync: pushQuestion.request,
    },
    ExpoNotificationPresenter: {
      async dismissNotificationAsync(name) {
        if (isUp(name)) tray.delete(name);
      },
    },
    ExpoNotificationScheduler: scheduler,
    ExpoNotificationsEmitter: { getLastNotificationResponse: () => device.tapped ?? null },
    // The first one comes over the network: an iPhone waits for it, Android gives up.
    ExpoPushTokenManager: {
      async getDevicePushTokenAsync() {
        if (device.isOffline && os === 'android') throw new Error('Fetching the token failed');
        while (device.isOffline) await wait(1000);
        return 'a phone';
      },
    },
    ExpoTaskManager: { EVENT_NAME: TASK },
    SegwayBleModule: host.kit,
    FileSystem: {
      async downloadFileAsync(_address, { uri }) {
        store(uri, 'picture');
        return uri;
      },
      FileSystemFile,
      FileSystemDirectory: Place,
      documentDirectory: 'file:///documents',
      cacheDirectory: 'file:///cache',
      bundleDirectory: 'file:///bundle',
    },
  };
  const { emit } = world;
  world.emit = (name, event) => {
    if (world.appState === 'active') seenAt = host.now();
    // The library keeps the last message that was tapped, whether anybody listens or not.
    if (name === 'onDidReceiveNotificationResponse') device.tapped = event;
    emit(name, event);
    for (const module of made.values()) module.emit(name, event);
  };
  world.expo = {
    EventEmitter,
    NativeModule: EventEmitter,
    SharedObject,
    SharedRef: SharedObject,
    uuidv4: host.uuid,
    getViewConfig(module) {
      const names = host.known[module];
      const events = names.filter((name) => /^on[A-Z]/.test(name));
      return {
        validAttributes: Object.fromEntries(names.map((name) => [name, true])),
        directEventTypes: Object.fromEntries(
          events.map((name) => [name.replace('on', 'top'), { registrationName: name }]),
        ),
      };
    },
    modules: new Proxy(expoModules, {
      get(target, name) {
        if (!Object.hasOwn(host.known, name)) return undefined;
        if (!made.has(name)) {
          const module = { __expo_module_name__: name, ViewPrototypes: {}, ...target[name] };
          made.set(name, open(Object.assign(new EventEmitter(), module), name));
        }
        return made.get(name);
      },
    }),
  };
})(host, os);
