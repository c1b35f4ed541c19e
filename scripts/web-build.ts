import {mkdir, mkdtemp, rename, rm} from 'node:fs/promises';
import path from 'node:path';
import {WEB_BUILD} from '../e2e/server';
import {dealOut} from './chunks';
import {main, quietExpo, root, run} from './run';

/** Leaves out of the bundle what nobody imports: more than half of it. */
const lean = {EXPO_UNSTABLE_METRO_OPTIMIZE_GRAPH: '1', EXPO_UNSTABLE_TREE_SHAKING: '1'};

interface Options {
  /** The folder of another app. */
  cwd?: string;
  env?: Readonly<Record<string, string>>;
  /** As the bundler has written it, with the maps to the sources. */
  isRaw?: boolean;
}

/** Builds the browser's app. The one before is replaced at once, when the new one is whole. */
export const buildWeb = async (target = WEB_BUILD, {cwd, env, isRaw = false}: Options = {}) => {
  await mkdir(path.dirname(target), {recursive: true});
  const fresh = await mkdtemp(`${target}-`);
  try {
    const args = ['export', '--platform', 'web', '--output-dir', fresh];
    if (isRaw) args.push('--source-maps');
    const {ok, output} = await run('expo', args, {env: {...quietExpo, ...lean, CI: '1', ...env}, cwd});
    if (!ok) throw new Error(`The web build failed:\n${output}`);
    if (!isRaw) await dealOut(fresh, cwd === undefined);
    await rm(target, {recursive: true, force: true});
    await rename(fresh, target);
  } finally {
    await rm(fresh, {recursive: true, force: true});
  }
};

export const GALLERY_BUILD = path.join(root, 'build/gallery');

export const buildGallery = (target = GALLERY_BUILD) => buildWeb(target, {env: {GALLERY: '1'}});

if (require.main === module) main(() => buildWeb().then(() => true));
