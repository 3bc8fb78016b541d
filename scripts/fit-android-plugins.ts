// Three plugins were written for an older Android build than the others need. `npm run android` changes a line in each.
import { readFileSync, renameSync, writeFileSync } from 'node:fs';

const KOTLIN = "apply plugin: 'org.jetbrains.kotlin.android'";

const lines = [
  { plugin: '@capacitor-community/contacts', old: "'proguard-android.txt'", fit: "'proguard-android-optimize.txt'" },
  {
    plugin: '@capacitor-community/in-app-review',
    old: "'proguard-android.txt'",
    fit: "'proguard-android-optimize.txt'",
  },
  {
    plugin: '@ebarooni/capacitor-calendar',
    old: KOTLIN,
    // The newer build brings Kotlin along, and refuses it a second time.
    fit: `if (project.extensions.findByName('kotlin') == null) ${KOTLIN}`,
  },
];

for (const { plugin, old, fit } of lines) {
  const file = `node_modules/${plugin}/android/build.gradle`;
  const text = readFileSync(file, 'utf8');
  if (text.includes(fit)) continue;
  if (!text.includes(old)) {
    console.warn(
      `${file} no longer has ${old}: if it builds without a change, take it out of scripts/fit-android-plugins.ts`,
    );
    continue;
  }
  // Written anew: a file that several checkouts share must change in this one alone.
  writeFileSync(`${file}.fit`, text.replace(old, fit));
  renameSync(`${file}.fit`, file);
}
