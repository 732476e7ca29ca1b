/*
 * Runs Expo's prebuild in a temporary folder and reads the generated Android and iOS files, to see
 * that the settings and the native changes arrived in them. All tests share that one folder: it is
 * filled before the first and removed after the last. Each command runs there as a child process
 * with a small, fixed environment. The first test inspects the files that its own prebuild wrote,
 * while the other two look only at what a command printed.
 */
import { spawnSync } from 'node:child_process';
import { copyFileSync, mkdtempSync, readFileSync, rmSync, symlinkSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';

const ROOT = path.resolve(__dirname, '../..');
const SETTINGS = {
  KIVO_VERSION_CODE: '13',
  EXPO_PUBLIC_KIVO_LINK_HOST: 'https://links.example/app',
  EXPO_PUBLIC_KIVO_SHORT_LINKS: 'https://short.example/l/',
};

let project: string;

/**
 * The child gets PATH and HOME but nothing else of the shell, so an operator's own settings can't
 * change a result. A failing command doesn't throw here: callers have to look at status or stderr
 * themselves.
 */
function run(settings: Record<string, string>, program: string, ...options: string[]) {
  const { PATH, HOME } = process.env;
  return spawnSync(process.execPath, [path.join(ROOT, 'node_modules', program), ...options], {
    cwd: project,
    env: { PATH, HOME, NODE_ENV: 'production', CI: '1', EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', ...settings },
    encoding: 'utf8',
  });
}

/** Makes both native projects, as a release does, in a folder that only borrows the sources. */
const prebuild = (settings: Record<string, string>) => run(settings, 'expo/bin/cli', 'prebuild', '--no-install');

beforeAll(() => {
  project = mkdtempSync(path.join(tmpdir(), 'kivo-native-'));
  for (const name of ['app.json', 'app.config.js', 'modules', 'node_modules', 'src', 'tools']) {
    symlinkSync(path.join(ROOT, name), path.join(project, name));
  }
  // Copied rather than linked, because prebuild may rewrite package.json and would reach the real
  // one through a link.
  copyFileSync(path.join(ROOT, 'package.json'), path.join(project, 'package.json'));
});

afterAll(() => rmSync(project, { recursive: true, force: true }));

test('the native projects hold what phones need and an update of a library can lose', () => {
  const { status, stderr } = prebuild(SETTINGS);
  // Compared as one object, so that a failure shows the error text beside the status. A mere
  // warning on stderr fails the test too.
  expect({ status, stderr }).toEqual({ status: 0, stderr: '' });
  const read = (...names: string[]) => readFileSync(path.join(project, ...names), 'utf8');
  const main = 'android/app/src/main';

  const activity = read(main, 'java/com/torvan/kivoter/MainActivity.kt');
  const created = activity.indexOf('override fun onCreate');
  expect(activity.slice(0, created)).toMatch(/onNewIntent.*\s+take\(intent\)/);
  // The intent has to be taken before super.onCreate runs, so only the text between the two is
  // searched.
  expect(activity.slice(created, activity.indexOf('super.onCreate'))).toMatch(/take\(if \(savedInstanceState != null/);
  // The lazy match ends at the first closing tag, which keeps items of other styles out of the
  // check.
  const [, theme] = /<style name="AppTheme"([^]*?)<\/style>/.exec(read(main, 'res/values/styles.xml'))!;
  expect(theme).toMatch(/"android:useBoundsForWidth"[^>]*>false</);
  const manifest = read(main, 'AndroidManifest.xml');
  expect(manifest).toMatch(/<property [^>]*ALLOW_RESTRICTED_RESIZABILITY" android:value="true"/);
  expect(manifest).toMatch(/<activity android:name=".MainActivity"[^>]* android:taskAffinity=""/);
  for (const place of ['links.example" android:pathPrefix="/app', 'short.example" android:pathPrefix="/l/']) {
    expect(manifest).toContain(`android:host="${place}"`);
  }
  // With the g flag, match returns every hit, so a second jvmargs line would fail as well as a
  // different value.
  expect(read('android/gradle.properties').match(/jvmargs=.*/g)).toEqual(['jvmargs=-Xmx4g -XX:MaxMetaspaceSize=1g']);
  expect(read('android/app/build.gradle')).toContain('versionCode 13');

  // Without white space, a key and its value stand side by side however the file is indented.
  const info = read('ios/Kivoter/Info.plist').replace(/\s+/g, '');
  expect(info).toContain('<key>UISceneDelegateClassName</key><string>EXExpoAppSceneDelegate</string>');
  expect(info).toContain('<key>UIRequiresFullScreen</key><true/>');
  expect(info).toContain('<key>CFBundleVersion</key><string>13</string>');
  expect(read('ios/Kivoter/AppDelegate.swift')).toMatch(/class AppDelegate: .*ExpoReactNativeFactoryProvider/);
  expect(read('ios/Kivoter/Supporting/en.lproj/InfoPlist.strings')).toMatch(/NSCameraUsageDescription = ".*codes/);
  expect(read('ios/Kivoter/Kivoter.entitlements')).toContain('applinks:links.example');
  expect(read('ios/Kivoter/PrivacyInfo.xcprivacy')).toContain('NSPrivacyCollectedDataTypePreciseLocation');
  // Precompiled libraries bring no privacy manifests, and Apple refuses an app without them.
  expect(read('ios/Podfile.properties.json')).toContain('"EXPO_USE_PRECOMPILED_MODULES": "false"');
}, 120_000);

test('Android starts what makes changes go out once, which is linked by its name alone', () => {
  const linked = run(
    {},
    'expo-modules-autolinking/bin/expo-modules-autolinking.js',
    'resolve',
    '-p',
    'android',
    '--json',
  );
  expect(linked.stdout).toContain('com.torvan.kivoter.requests.RequestsPackage');
}, 120_000);

test('a version that no store can compare is refused by name', () => {
  expect(prebuild({ KIVO_VERSION_CODE: 'v13' }).stderr).toContain('KIVO_VERSION_CODE has to be a whole number');
}, 120_000);
