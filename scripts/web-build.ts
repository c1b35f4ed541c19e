import {mkdir, mkdtemp, readdir, readFile, rename, rm, writeFile} from 'node:fs/promises';
import path from 'node:path';
import {Script} from 'node:vm';
import {WEB_BUILD} from '../e2e/server';
import {main, quietExpo, root, run} from './run';

/** Leaves out of the bundle what nobody imports: more than half of it. */
const lean = {EXPO_UNSTABLE_METRO_OPTIMIZE_GRAPH: '1', EXPO_UNSTABLE_TREE_SHAKING: '1'};

/** A module of a bundle: its function, and behind that its number and what it requires. */
const MODULE = /^__d\((function\([\s\S]*?\})(,\d+,(?:\[[\d,]*\]|\{.*\})\);)$/gm;

/**
 * Puts the modules in brackets. Browsers read a bare function twice, first only to find its end; one in brackets they
 * take for a function that runs at once, and nearly all of these do: the first screen comes a sixth sooner.
 */
const readOnce = async (folder: string) => {
  const bundles = path.join(folder, '_expo/static/js/web');
  for (const name of await readdir(bundles)) {
    if (!name.endsWith('.js')) continue;
    const file = path.join(bundles, name);
    const code = (await readFile(file, 'utf8')).replace(MODULE, '__d(($1)$2');
    // Throws where the code is no longer whole.
    new Script(code);
    await writeFile(file, code);
  }
};

interface Options {
  /** The folder of another app. */
  cwd?: string;
  env?: Readonly<Record<string, string>>;
  sourceMaps?: boolean;
}

/** Builds the browser's app. The one before is replaced at once, when the new one is whole. */
export const buildWeb = async (target = WEB_BUILD, {cwd, env, sourceMaps = false}: Options = {}) => {
  await mkdir(path.dirname(target), {recursive: true});
  const fresh = await mkdtemp(`${target}-`);
  try {
    const args = ['export', '--platform', 'web', '--output-dir', fresh];
    if (sourceMaps) args.push('--source-maps');
    const {ok, output} = await run('expo', args, {env: {...quietExpo, ...lean, CI: '1', ...env}, cwd});
    if (!ok) throw new Error(`The web build failed:\n${output}`);
    await readOnce(fresh);
    await rm(target, {recursive: true, force: true});
    await rename(fresh, target);
  } finally {
    await rm(fresh, {recursive: true, force: true});
  }
};

export const GALLERY_BUILD = path.join(root, 'build/gallery');

export const buildGallery = (target = GALLERY_BUILD) => buildWeb(target, {env: {GALLERY: '1'}});

if (require.main === module) main(() => buildWeb().then(() => true));
