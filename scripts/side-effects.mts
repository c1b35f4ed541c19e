import {readdirSync, readFileSync} from 'node:fs';
import path from 'node:path';
import {findPackages} from './packages.mts';

const root = path.resolve(import.meta.dirname, '..');

// Only two kinds of files may have side effects while they load: `register.ts`, and files that are imported
// without a name. The browser build relies on this: from all other files it takes only the used exports, and
// runs them only when they are used.

const packages = path.join(root, 'packages');

const listFiles = (folder: string) =>
  readdirSync(folder, {recursive: true, encoding: 'utf8'})
    .filter(file => /\.tsx?$/.test(file))
    .map(file => path.join(folder, file));

/** Removes the file extensions, which an import may leave out. */
const removeExtension = (file: string) => file.replace(/(\.(web|native|ios|android))?(\.tsx?)?$/, '');

const IMPORT_WITHOUT_NAME = /^import '(.+)';|\bimport\('(.+?)'\)/gm;

/**
 * Returns a function that tells whether the file with this full path may have side effects while it loads.
 */
export const findFilesWithSideEffects = (): ((file: string) => boolean) => {
  const found = new Set<string>();
  const folders = findPackages();
  for (const file of [...listFiles(packages), ...listFiles(path.join(root, 'src'))]) {
    for (const [, imported, late] of readFileSync(file, 'utf8').matchAll(IMPORT_WITHOUT_NAME)) {
      const target = (imported ?? late!).replace(/^@lmco\/([^/]+)/, (_, id: string) =>
        path.join(root, folders.get(id) ?? id),
      );
      found.add(removeExtension(path.resolve(path.dirname(file), target)));
    }
  }
  return file =>
    !file.startsWith(packages) || path.basename(file) === 'register.ts' || found.has(removeExtension(file));
};

/** A top-level statement that isn't a declaration. */
const SIDE_EFFECT =
  /^(import '|(?!(import|export|const|type|interface|function|async function|class|enum)\b)\w).*$/gm;

/** Finds the side effects of a package's entry file. */
export const findSideEffects = (text: string): readonly string[] =>
  (text.replace(/\/\*[\s\S]*?\*\//g, '').match(SIDE_EFFECT) ?? []).map(line => line.trim());

const ADVICE = `
Entry files of packages, such as index.ts and views.ts, may only import and export. Any other statement would run for
every package that needs a single export, and the build for browsers may leave it out.
Move it into register.ts, or into a file that register.ts imports.`;

/** Returns the same kind of result as the tools that `npm run check` runs. */
export const checkSideEffects = async () => {
  const found = listFiles(packages)
    .map(file => path.relative(root, file))
    .filter(file => file.split(path.sep).length === 4 && !file.endsWith('register.ts'))
    .flatMap(file =>
      findSideEffects(readFileSync(path.join(root, file), 'utf8')).map(deed => `${file}: ${deed}`),
    );
  return {ok: found.length === 0, output: found.length === 0 ? '' : [...found, ADVICE].join('\n')};
};
