/**
 * The native half of a phone, as far as the app's start needs it. It runs before the bundle, in a world that holds the
 * language alone: there is no `document`, and what Hermes lacks, or has only in its latest versions, is taken away.
 *
 * `host` leads out of that world (phone.ts). After a new library with native code its module may have to be added here.
 */
(function (host, os) {
  for (const name of ['DisplayNames', 'ListFormat', 'Locale', 'PluralRules', 'RelativeTimeFormat', 'Segmenter']) {
    delete Intl[name];
  }
  delete Array.prototype.toSorted;
  delete Array.fromAsync;
  delete Object.groupBy;
  delete Map.groupBy;
  const iterators = Object.getPrototypeOf(Object.getPrototypeOf([].values()));
  for (const name of Object.getOwnPropertyNames(iterators)) if (name !== 'constructor') delete iterators[name];
  for (const name of ['Atomics', 'Iterator', 'SharedArrayBuffer', 'WebAssembly', 'console']) delete globalThis[name];

  // The phone's own date, and the same chances in each life.
  const { prototype } = Date;
  globalThis.Date = new Proxy(Date, {
    construct: (real, given, made) => Reflect.construct(real, given.length > 0 ? given : [host.date()], made),
    apply: () => new Date().toString(),
    get: (real, name) => (name === 'now' ? host.date : real[name]),
  });
  prototype.constructor = Date;
  Math.random = host.random;

  const nothing = () => {};
  const world = globalThis;
  const { device } = host;
  /** What the app registers for the native half to call. */
  const callable = {};
  /**
   * Android's timers stand still while the rider is elsewhere, unless a task runs there. What was due meanwhile comes once, with
   * the task or with his return.
   */
  const tasks = new Set();
  const due = new Map();
  const isHeld = () => os === 'android' && world.appState === 'background' && tasks.size === 0;
  const timed = (start, run, ms) => {
    const timer = start(() => (isHeld() ? due.set(timer, run) : run()), ms);
    return timer;
  };
  const goOn = () => {
    for (const [timer, run] of due) host.setTimeout(() => due.delete(timer) && run());
  };
  const clearTimer = (timer) => {
    due.delete(timer);
    host.clearTimer(timer);
  };
  world.startTask = (name) => {
    const id = tasks.size + 1;
    tasks.add(id);
    callable.AppRegistry().startHeadlessTask(id, name, {});
    goOn();
  };

  /** An event of the device, such as a link or the back key. */
  world.emit = (name, event) => {
    if (name === 'appStateDidChange') world.appState = event.app_state;
    callable.RCTDeviceEventEmitter().emit(name, event);
    if (!isHeld()) goOn();
  };
  // An iPhone starts its apps before they have come up on the screen.
  world.appState = os === 'ios' ? 'inactive' : 'active';
  if (os === 'ios') host.setTimeout(() => world.emit('appStateDidChange', { app_state: 'active' }), 300);
  // Another `screen` is the same app drawn anew, as after a change of the system's letters.
  world.showApp = (screen) => {
    world.screen = screen;
    callable.AppRegistry().runApplication('main', { rootTag: screen });
  };
  world.hideApp = (screen) => world.RN$stopSurface(screen);

  /* What the engine and the C++ half of React Native give. */

  Object.assign(world, {
    HermesInternal: { getRuntimeProperties: () => ({}), hasPromise: () => true },
    TextEncoder: class {
      encode(text) {
        return new Uint8Array(host.encode(String(text)));
      }
    },
    btoa: host.btoa,
    atob: host.atob,
    nativePerformanceNow: host.now,
    nativeLoggingHook: nothing,
    setTimeout: (run, ms, ...values) => timed(host.setTimeout, () => run(...values), ms),
    setInterval: (run, ms, ...values) => timed(host.setInterval, () => run(...values), ms),
    clearTimeout: clearTimer,
    clearInterval: clearTimer,
    requestAnimationFrame: (run) => timed(host.setTimeout, () => run(host.now()), 16),
    cancelAnimationFrame: clearTimer,
    RN$Bridgeless: true,
    RN$registerCallableModule(name, create) {
      callable[name] = create;
    },
    // Only older views are looked up here.
    RN$LegacyInterop_UIManager_getConstants: () =>
      Object.fromEntries(
        Object.entries(host.views).map(([name, props]) => [
          name,
          { NativeProps: Object.fromEntries(props.map((prop) => [prop, true])) },
        ]),
      ),
    RN$LegacyInterop_UIManager_getConstantsForViewManager: nothing,
    __nativeComponentRegistry__hasComponent: () => true,
    nativeRuntimeScheduler: {
      unstable_ImmediatePriority: 1,
      unstable_UserBlockingPriority: 2,
      unstable_NormalPriority: 3,
      unstable_LowPriority: 4,
      unstable_IdlePriority: 5,
      unstable_getCurrentPriorityLevel: () => 3,
      unstable_now: host.now,
      unstable_shouldYield: () => false,
      unstable_requestPaint: nothing,
      unstable_scheduleCallback(_priority, run) {
        const task = { run };
        const work = () => {
          // A task that is not finished answers with its rest.
          task.run = task.run?.(false);
          if (typeof task.run === 'function') host.setTimeout(work, 0);
        };
        host.setTimeout(work, 0);
        return task;
      },
      unstable_cancelCallback(task) {
        task.run = undefined;
      },
    },
  });

  /* Native modules of React Native and of libraries built on them. */

  const { width, height, fontScale } = device;
  const size = { width, height, scale: 3, fontScale, densityDpi: 480 };
  const pixels = { ...size, width: 3 * width, height: 3 * height };
  const version = { major: 0, minor: 86, patch: 3, prerelease: null };
  const constants = (values) => ({ getConstants: () => values });
  const nowhere = { x: 0, y: 0, width: 0, height: 0, pageX: 0, pageY: 0 };
  const measure = (view, tell) => {
    const frame = view?.handle?.frame ?? nowhere;
    tell(frame.x, frame.y, frame.width, frame.height, frame.pageX, frame.pageY);
  };
  const measureInWindow = (view, tell) => {
    const frame = view?.handle?.frame ?? nowhere;
    tell(frame.pageX, frame.pageY, frame.width, frame.height);
  };
  const links = { getInitialURL: async () => device.startLink ?? null };

  const modules = {
    AccessibilityInfo: { isTouchExplorationEnabled: (tell) => tell(device.isHeard === true) },
    AccessibilityManager: {
      getCurrentVoiceOverState: (tell) => tell(device.isHeard === true),
      announceForAccessibilityWithOptions: (text) => host.tell(text),
    },
    Appearance: { getColorScheme: () => 'light' },
    AppState: {
      ...constants({ initialAppState: world.appState }),
      getCurrentAppState: (tell) => tell({ app_state: world.appState }),
    },
    BlobModule: constants({}),
    DeviceEventManager: {},
    DeviceInfo: constants({
      Dimensions: { window: size, screen: size, windowPhysicalPixels: pixels, screenPhysicalPixels: pixels },
    }),
    ExceptionsManager: { reportException: ({ message, componentStack }) => host.report(message, componentStack) },
    FileReaderModule: {},
    HeadlessJsTaskSupport: { notifyTaskFinished: (id) => void tasks.delete(id) },
    I18nManager: constants({ isRTL: false }),
    ImageLoader: { getSize: async () => ({ width: 800, height: 600 }), prefetchImage: async () => true },
    KeyboardObserver: {},
    ...host.animations,
    NativeDOMCxx: {
      linkRootNode: () => ({}),
      measure,
      measureInWindow,
      setNativeProps: nothing,
      // Bits of the web's own method of that name: 1 for what is not on the screen, 20 for what lies inside.
      compareDocumentPosition(outer, inner) {
        const find = (nodes, { handle }) => {
          for (const node of nodes) {
            const found = node.handle === handle ? node : find(node.children, { handle });
            if (found) return found;
          }
          return undefined;
        };
        const place = find(Object.values(world.roots).flat(), outer);
        return place && find(place.children, inner) ? 20 : 1;
      },
    },
    NativeIdleCallbacksCxx: { requestIdleCallback: (run) => host.setTimeout(run, 1) },
    NativeMicrotasksCxx: { queueMicrotask: (run) => void Promise.resolve().then(run) },
    NativePerformanceCxx: {},
    NativeReactNativeFeatureFlagsCxx: {},
    Networking: {},
    PlatformConstants: constants({ Version: 35, osVersion: '18.0', reactNativeVersion: version }),
    RNCNetInfo: {
      getCurrentState: async () => ({ type: device.isOffline ? 'none' : 'wifi', isConnected: !device.isOffline }),
    },
    // Some Android phones know their bars only later, and the app must not wait for them.
    RNCSafeAreaContext: constants({ initialWindowMetrics: os === 'ios' ? host.bars : null }),
    RNCWebViewModule: {},
    RNGestureHandlerModule: {},
    RNMapsAirModule: { getCamera: async () => ({ center: device.place, heading: 0, pitch: 0, zoom: 16 }) },
    RNSVGRenderableModule: {},
    RNSVGSvgViewModule: {},
    SegmentFetcher: {},
    SourceCode: constants({ scriptURL: 'file:///main.jsbundle' }),
    StatusBarManager: constants({ HEIGHT: device.insets.top }),
    Vibration: {},
    WebSocketModule: {},
    ...(os === 'android'
      ? {
          DialogManagerAndroid: constants({}),
          IntentAndroid: links,
          PermissionsAndroid: { checkPermission: async () => true },
          ToastAndroid: {},
        }
      : { LinkingManager: links }),
  };

  const later = async () => {};
  /** Stands for a method whose answer does not matter, and for a class alike. */
  const anything = function () {};
  /** Answers to every name that the real module knows, and reports what else is called: on a phone it would be missing. */
  const open = (given, title) =>
    new Proxy(given, {
      get(target, name) {
        if (name in target || typeof name === 'symbol' || name === 'then') return target[name];
        if (title && !host.known[title].includes(name)) {
          if (host.isCalled(name)) host.report(`${title} has no "${name}" on ${os}`);
          return undefined;
        }
        return host.promised.has(name) ? later : anything;
      },
    });
  host.open = open;
  world.nativeModuleProxy = Object.fromEntries(
    Object.entries(modules).map(([name, module]) => [
      name,
      // What is missing in these, React Native has a value for itself.
      name.endsWith('Cxx') ? module : open({ ...constants({}), ...module }, name),
    ]),
  );

  /* Views. */

  world.roots = {};
  const changed = (node, change) => ({ ...node, ...change });
  const page = (url) => ({ url, title: '', canGoBack: false, canGoForward: false, lockIdentifier: 0 });
  /** What a view tells by itself once it is on the screen, each after so many milliseconds. */
  const news = ({ name, props }) => {
    if (/^RNMaps\w*MapView$/.test(name)) {
      const region = { ...device.place, latitudeDelta: 0.008, longitudeDelta: 0.008 };
      return [
        [0, 'topMapReady', {}],
        [100, 'topRegionChangeComplete', { region }],
      ];
    }
    if (/ExpoCamera/.test(name)) return [[100, 'topCameraReady', {}]];
    const url = props.newSource?.uri;
    if (name === 'RNCWebView' && url) {
      return [
        [0, 'topLoadingStart', { ...page(url), loading: true, navigationType: 'other' }],
        [100, 'topLoadingProgress', { ...page(url), loading: true, progress: 1 }],
        [100, 'topLoadingFinish', { ...page(url), loading: false }],
      ];
    }
    const [uri] = [props.source ?? props.src].flat().map((source) => source?.uri);
    if (!/Image/.test(name) || !uri) return [];
    const source = { width: 100, height: 100, uri, url: uri, mediaType: null };
    return ['LoadStart', 'Load', 'LoadEnd', 'Display']
      .filter((event) => props[`on${event}`])
      .map((event) => [30, `top${event}`, { source, cacheType: 'none' }]);
  };
  const tellNews = (node) => {
    const { handle, props, children } = node;
    const source = JSON.stringify(props.newSource ?? props.source ?? props.src ?? null);
    if (handle.shown !== source) {
      handle.shown = source;
      for (const [ms, type, event] of news(node)) host.setTimeout(() => world.tellEvent(handle, type, event), ms);
    }
    children.forEach(tellNews);
  };
  /** React drops what a view does not know without a word, and a pin without its picture is a red one. */
  const checkPin = (name, { ref: _ref, children: _children, ...given }) => {
    for (const prop in given) {
      if (given[prop] !== undefined && !host.views[name].includes(prop)) {
        host.report(`${name} knows no "${prop}" on ${os}`);
      }
    }
  };
  /** Android's map keeps a list of its own, in which a view that comes between others takes the place of one of them. */
  const checkOrder = ({ name, handle, children }) => {
    if (name === 'RNMapsMapView' && os === 'android') {
      const now = children.map((child) => child.handle);
      const staying = (handle.onMap ?? []).filter((child) => now.includes(child));
      if (staying.some((child, place) => now[place] !== child)) host.report('The map lost a view to one before it');
      handle.onMap = now;
    }
    children.forEach(checkOrder);
  };
  const camerasIn = ({ tag, name, children }) => [
    ...(/ExpoCamera/.test(name) ? [tag] : []),
    ...children.flatMap(camerasIn),
  ];
  world.nativeFabricUIManager = open({
    unstable_DiscreteEventPriority: 2,
    unstable_ContinuousEventPriority: 8,
    unstable_DefaultEventPriority: 32,
    unstable_IdleEventPriority: 268435456,
    unstable_getCurrentEventPriority: () => 32,
    registerEventHandler(handler) {
      world.tellEvent = handler;
    },
    createNode(tag, name, _root, props, handle) {
      if (/^(RN|AIR)\w*Marker$/.test(name)) checkPin(name, handle.pendingProps);
      return { tag, name, props: { ...props }, handle, children: [] };
    },
    cloneNode: (node) => changed(node, { children: [...node.children] }),
    cloneNodeWithNewChildren: (node, children = []) => changed(node, { children: [...children] }),
    cloneNodeWithNewProps: (node, props) =>
      changed(node, { children: [...node.children], props: { ...node.props, ...props } }),
    cloneNodeWithNewChildrenAndProps: (node, ...change) =>
      changed(node, {
        children: [...(change.length > 1 ? change[0] : [])],
        props: { ...node.props, ...change.at(-1) },
      }),
    appendChild(parent, child) {
      parent.children.push(child);
      return parent;
    },
    createChildSet: () => [],
    appendChildToSet: (set, child) => void set.push(child),
    completeRoot(root, nodes) {
      world.roots[root] = nodes;
      nodes.forEach(tellNews);
      host.draw(Object.values(world.roots).flat(), world.tellEvent);
      nodes.forEach(checkOrder);
      world.followCameras(Object.values(world.roots).flatMap((views) => views.flatMap(camerasIn)));
    },
    measure,
    sendAccessibilityEvent: (node, type) => type === 'focus' && host.lead(node),
    dispatchCommand: ({ handle }, name, given) => host.command(handle, name, given, world.tellEvent),
  });
})(host, os);
