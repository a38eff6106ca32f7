// Runs after every installation, on whatever Node the machine has.
import { existsSync, readFileSync, rmSync, writeFileSync } from 'node:fs';

// The chat kit's Android build asks jcenter, which has closed; today's Gradle does not know the name any more.
const file = 'node_modules/react-native-zendesk-chat/android/build.gradle';

const text = existsSync(file) ? readFileSync(file, 'utf8') : '';
if (text.includes('jcenter()')) {
  // A new file: the old one may be a link into a store of packages.
  rmSync(file);
  writeFileSync(file, text.replaceAll('jcenter()', 'mavenCentral()'));
}
