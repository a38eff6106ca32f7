/*
 * Patches the Android and iOS projects that Expo generates, mostly by replacing pieces of their
 * source text. Each plugin registers a change that runs when the projects are generated, and the
 * default export chains them. Both platforms get the same registered name, which has to agree with
 * the one the app's JavaScript uses. A piece of text that can't be found stops the generation.
 */
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join, resolve } from 'node:path';
import {
  AndroidConfig,
  type ConfigPlugin,
  withAndroidManifest,
  withAppBuildGradle,
  withAppDelegate,
  withDangerousMod,
  withMainActivity,
  withPlugins,
  withPodfile,
} from 'expo/config-plugins';
import operator from '../operator/operator.json';

/** The name under which src/shell/entry.ts registers the app. */
const registeredName = `${operator.name.replace(/\W/g, '')}App`;

/**
 * Replaces the first match and throws when there is none, so that a changed template is noticed
 * instead of leaving the project unpatched. In a replacement string, `$1` and the like have their
 * special meaning; a function's result is inserted as it stands.
 */
function replaceOnce(code: string, old: string | RegExp, replacement: string | (() => string)) {
  const isThere = typeof old === 'string' ? code.includes(old) : old.test(code);
  if (!isThere) throw new Error(`The generated project has no ${old} any more`);
  return code.replace(old, replacement as string);
}

/** When Android restores the app, it delivers the link that once opened it again. The rider has already followed it. */
const withoutFollowedLink = `
    val isBroughtBack = savedInstanceState != null ||
      (intent.flags and android.content.Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0
    if (isBroughtBack) intent.data = null
    super.onCreate(null)`.trimStart();

/**
 * The back key sends the app to the background instead of closing it. Since Android 12 the system does this by itself,
 * but only for the activity that the icon starts, which is LauncherActivity here.
 */
const backToBackground = `
  override fun invokeDefaultOnBackPressed() {
    if (!moveTaskToBack(false)) super.invokeDefaultOnBackPressed()
  }`.trimStart();

const withStart: ConfigPlugin = (config) =>
  withMainActivity(config, (project) => {
    const { modResults } = project;
    const named = replaceOnce(modResults.contents, '"main"', `"${registeredName}"`);
    const started = replaceOnce(named, 'super.onCreate(null)', withoutFollowedLink);
    // Ends at the first closing brace that is indented by two spaces, which is the method's own.
    // Braces of inner blocks stand deeper.
    const leaving = /override fun invokeDefaultOnBackPressed\(\) \{[\s\S]*?\n {2}\}/;
    modResults.contents = replaceOnce(started, leaving, backToBackground);
    return project;
  });

const withLauncherCode: ConfigPlugin = (config) =>
  withDangerousMod(config, [
    'android',
    (project) => {
      const { projectRoot, platformProjectRoot } = project.modRequest;
      const name = AndroidConfig.Package.getPackage(project) ?? '';
      // The folders follow the package name: com.example.app gives java/com/example/app. The same
      // name goes into the package line, which is put in front of the Kotlin code.
      const folder = join(platformProjectRoot, 'app/src/main/java', ...name.split('.'));
      const code = readFileSync(join(projectRoot, 'native/LauncherActivity.kt'), 'utf8');
      mkdirSync(folder, { recursive: true });
      writeFileSync(join(folder, 'LauncherActivity.kt'), `package ${name}\n\n${code}`);
      return project;
    },
  ]);

const withManifest: ConfigPlugin = (config) =>
  withAndroidManifest(config, (project) => {
    const { addMetaDataItemToMainApplication, getMainActivityOrThrow, getMainApplicationOrThrow } =
      AndroidConfig.Manifest;
    const application = getMainApplicationOrThrow(project.modResults);
    addMetaDataItemToMainApplication(application, 'com.onesignal.suppressLaunchURLs', 'true');

    const main = getMainActivityOrThrow(project.modResults);
    const isOfIcon = (filter: { category?: { $: { 'android:name': string } }[] }) =>
      filter.category?.some(({ $ }) => $['android:name'] === 'android.intent.category.LAUNCHER');
    const launcher = '.LauncherActivity';
    // A manifest that already has the launcher stays as it is. Otherwise the icon's filter is
    // copied to the launcher first and then taken from the main activity, which keeps its other
    // filters. With the filter on both, the app would have two icons.
    if (application.activity?.every(({ $ }) => $['android:name'] !== launcher)) {
      application.activity.push({
        $: {
          'android:name': launcher,
          'android:exported': 'true',
          'android:screenOrientation': 'portrait',
          'android:theme': main.$['android:theme'],
        },
        'intent-filter': main['intent-filter']?.filter(isOfIcon),
      });
      main['intent-filter'] = main['intent-filter']?.filter((filter) => !isOfIcon(filter));
    }
    return project;
  });

/**
 * Writes a Groovy string in single quotes, where `$` has no meaning. Backslashes and quotes are
 * escaped, so it's becomes 'it\'s', and a missing value becomes ''.
 */
const groovyText = (text = '') => `'${text.replace(/[\\']/g, '\\$&')}'`;

/** The template signs releases with the public debug key. This replaces it when `.env` names another. */
const withReleaseKey: ConfigPlugin = (config) =>
  withAppBuildGradle(config, (project) => {
    const { ANDROID_KEYSTORE, ANDROID_KEYSTORE_PASSWORD, ANDROID_KEY, ANDROID_KEY_PASSWORD } =
      process.env;
    // Without a keystore the template's signing stays. A relative path counts from the project's
    // root, and a missing key password falls back to the keystore's.
    if (!ANDROID_KEYSTORE) return project;
    const key = `signingConfigs {
        release {
            storeFile file(${groovyText(resolve(project.modRequest.projectRoot, ANDROID_KEYSTORE))})
            storePassword ${groovyText(ANDROID_KEYSTORE_PASSWORD)}
            keyAlias ${groovyText(ANDROID_KEY)}
            keyPassword ${groovyText(ANDROID_KEY_PASSWORD || ANDROID_KEYSTORE_PASSWORD)}
        }`;
    const { modResults } = project;
    // Starts at buildTypes, because signingConfigs may have blocks of its own, and changes just
    // the word after the captured part: signingConfigs.debug becomes signingConfigs.release.
    const release = /(buildTypes \{[\s\S]*?release \{[^}]*?signingConfigs\.)debug/;
    const signed = replaceOnce(modResults.contents, release, '$1release');
    // The new text opens the same block again, so the debug key behind it stays. It comes from a
    // function because a password may contain `$&`, which a replacement string would expand.
    modResults.contents = replaceOnce(signed, 'signingConfigs {', () => key);
    return project;
  });

/** Keeps out the Expo modules of these kits, which react-native.config.js doesn't cover. */
const withoutModules: ConfigPlugin<string[]> = (config, names) =>
  withPodfile(config, (project) => {
    // A JSON list of strings is also a valid Ruby array, so it can go into the Podfile unchanged.
    project.modResults.contents = replaceOnce(
      project.modResults.contents,
      /use_expo_modules!.*/,
      `use_expo_modules!(exclude: ${JSON.stringify(names)})`,
    );
    return project;
  });

const withRegisteredName: ConfigPlugin = (config) =>
  withAppDelegate(config, (project) => {
    const { modResults } = project;
    const window = 'var window: UIWindow?';
    const name = `let reactNativeFactoryModuleName = "${registeredName}"`;
    // The window's declaration serves as the anchor and is written back, with the name on the line
    // below it.
    modResults.contents = replaceOnce(modResults.contents, window, `${window}\n  ${name}`);
    return project;
  });

/** Changes the generated native projects where Expo has no setting for it. `unlinked`: the kits left out on iPhones. */
const withNativeProjects: ConfigPlugin<{ unlinked: string[] }> = (config, { unlinked }) =>
  withPlugins(config, [
    withManifest,
    withLauncherCode,
    withStart,
    withReleaseKey,
    [withoutModules, unlinked],
    withRegisteredName,
  ]);

export default withNativeProjects;
