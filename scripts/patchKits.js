// Runs after every installation, on whatever Node the machine has.
import { existsSync, readFileSync, rmSync, writeFileSync } from 'node:fs';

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
