// Replaces lines in the kits' Android builds that today's Gradle refuses. Runs after every installation, on the
// machine's own Node.js.
import { existsSync, readFileSync, rmSync, writeFileSync } from 'node:fs';

const patches = [
  // jcenter has closed.
  ['react-native-zendesk-chat/android/build.gradle', 'jcenter()', 'mavenCentral()'],
  // Gradle refuses the old rules because they keep the shrinker from optimising.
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
    // Makes a new file, because copies of this checkout made with "cp -al" share the old one.
    rmSync(file);
    writeFileSync(file, text.replaceAll(refused, accepted));
  }
}
