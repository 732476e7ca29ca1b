// What Android's project needs and no library writes into it. `expo prebuild` runs this, at times over its own last result.
const {
  AndroidConfig,
  CodeGenerator,
  withAndroidManifest,
  withAndroidStyles,
  withGradleProperties,
  withMainActivity,
  withPlugins,
} = require('expo/config-plugins');

/** @typedef {import('expo/config-plugins').ConfigPlugin} Plugin */

const NEW_INTENT = `  override fun onNewIntent(intent: android.content.Intent) {
    take(intent)
    super.onNewIntent(intent)
  }

  private fun take(given: android.content.Intent) {
    // An intent may name its sender itself. While there is an empty one, only the system tells who it was.
    intent = android.content.Intent()
    if (referrer?.host !in setOf(packageName, "com.google.android.gms")) given.replaceExtras(Bundle())
    intent = given
  }
`;

const OLD_INTENT = `    val isFromHistory = intent.flags and android.content.Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY != 0
    take(if (savedInstanceState != null || isFromHistory) android.content.Intent(android.content.Intent.ACTION_MAIN) else intent)`;

/**
 * An app that the system has ended gets the link or message that once opened it again at each later start. What really opens
 * it then arrives as a new intent, before anybody listens, while links and messages are looked for in the first one.
 *
 * Any app can start this one, and what it hands in beside a link would count as a push message that the rider has tapped. Those
 * are shown by the app's own library, or in its place by Google's services while the phone saves power.
 * @type {Plugin}
 */
const withFreshIntent = (config) =>
  withMainActivity(config, ({ modResults, ...rest }) => {
    const anchor = /override fun onCreate\(savedInstanceState: Bundle\?\)/;
    const parts = [
      { tag: 'kivo-old-intent', newSrc: OLD_INTENT, offset: 1, comment: '    //' },
      { tag: 'kivo-new-intent', newSrc: NEW_INTENT, offset: 0, comment: '  //' },
    ];
    const contents = parts.reduce(
      (src, part) => CodeGenerator.mergeContents({ ...part, anchor, src }).contents,
      modResults.contents,
    );
    return { ...rest, modResults: { ...modResults, contents } };
  });

/**
 * React Native measures a text by its letters' advances, and Android 15 breaks it by their outlines, which may be wider: the
 * last word then stands on a line that nobody sees.
 * @type {Plugin}
 */
const withTextAsMeasured = (config) =>
  withAndroidStyles(config, (config) => {
    config.modResults = AndroidConfig.Styles.assignStylesValue(config.modResults, {
      add: true,
      parent: AndroidConfig.Styles.getAppThemeGroup(),
      name: 'android:useBoundsForWidth',
      value: 'false',
      targetApi: '35',
    });
    return config;
  });

/**
 * Up to Android 10 another app's page can join the task of this one and stand before it, unless the task has no name.
 * @type {Plugin}
 */
const withTaskOfItsOwn = (config) =>
  withAndroidManifest(config, (config) => {
    AndroidConfig.Manifest.getMainActivityOrThrow(config.modResults).$['android:taskAffinity'] = '';
    return config;
  });

const RESIZABILITY = 'android.window.PROPERTY_COMPAT_ALLOW_RESTRICTED_RESIZABILITY';

/**
 * Android 16 no longer heeds on large screens that an app stays upright, unless it asks for that.
 * @type {Plugin}
 */
const withUprightTablets = (config) =>
  withAndroidManifest(config, (config) => {
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(config.modResults);
    const others = (application.property ?? []).filter(({ $ }) => $['android:name'] !== RESIZABILITY);
    application.property = [...others, { $: { 'android:name': RESIZABILITY, 'android:value': 'true' } }];
    return config;
  });

/**
 * A bundle for the store takes more memory than the template gives.
 * @type {Plugin}
 */
const withMemoryForReleases = (config) =>
  withGradleProperties(config, (config) => {
    const others = config.modResults.filter((line) => line.type !== 'property' || line.key !== 'org.gradle.jvmargs');
    const line = { type: 'property', key: 'org.gradle.jvmargs', value: '-Xmx4g -XX:MaxMetaspaceSize=1g' };
    config.modResults = [...others, line];
    return config;
  });

module.exports = (config) =>
  withPlugins(config, [
    withFreshIntent,
    withTaskOfItsOwn,
    withTextAsMeasured,
    withUprightTablets,
    withMemoryForReleases,
  ]);
