// Runs after every installation, on whatever Node the machine has.
import { existsSync, readFileSync, rmSync, writeFileSync } from 'node:fs';

const FOCUS_RING = "'button::-moz-focus-inner,input::-moz-focus-inner{border:0;padding:0;}', ";

const patches = [
  // Lines of kits' Android builds that today's Gradle refuses while it reads the project.
  // The chat kit asks jcenter, which has closed.
  ['react-native-zendesk-chat/android/build.gradle', 'jcenter()', 'mavenCentral()'],
  // The map kit takes the rules that forbid the shrinker to optimise.
  [
    '@rnmapbox/maps/android/build.gradle',
    "'proguard-android.txt'",
    "'proguard-android-optimize.txt'",
  ],
  // No browser knows this rule any more. Refusing it, an old phone's reads the whole app once more, to say where.
  ['react-native-web/dist/exports/StyleSheet/dom/index.js', FOCUS_RING, ''],
  ['react-native-web/dist/cjs/exports/StyleSheet/dom/index.js', FOCUS_RING, ''],
];

for (const [name, refused, accepted] of patches) {
  const file = `node_modules/${name}`;
  const text = existsSync(file) ? readFileSync(file, 'utf8') : '';
  if (text.includes(refused)) {
    // A new file: the old one may be a link into a store of packages.
    rmSync(file);
    writeFileSync(file, text.replaceAll(refused, accepted));
  }
}
