import {mkdir, mkdtemp, readdir, rename, rm} from 'node:fs/promises';
import path from 'node:path';
import {WEB_BUILD} from '../e2e/server';
import {main, root, run} from './run';

/**
 * Moves the source maps next to the build. The error monitor needs them to read stack traces, but customers
 * must not get them.
 */
const moveMaps = async (build: string, target: string) => {
  await rm(target, {recursive: true, force: true});
  await mkdir(target, {recursive: true});
  for (const file of await readdir(path.join(build, 'assets')))
    if (file.endsWith('.map')) await rename(path.join(build, 'assets', file), path.join(target, file));
};

/**
 * Builds the web app, or another one with the entry file `entry`. The previous build is replaced only when
 * the new one is complete.
 */
export const buildWeb = async (target = WEB_BUILD, entry?: string) => {
  await mkdir(path.dirname(target), {recursive: true});
  const fresh = await mkdtemp(`${target}-`);
  try {
    const args = ['build', '--outDir', fresh, '--emptyOutDir', '--logLevel', 'error', '--bypass-lock'];
    const {ok, output} = await run('vite', args, {env: entry ? {ENTRY: entry} : {}});
    if (!ok) throw new Error(`The web build failed:\n${output}`);
    await moveMaps(fresh, `${target}-maps`);
    await rm(target, {recursive: true, force: true});
    await rename(fresh, target);
  } finally {
    await rm(fresh, {recursive: true, force: true});
  }
};

export const GALLERY_BUILD = path.join(root, 'build/gallery');
export const GALLERY_ENTRY = '/gallery/main.ts';

export const buildGallery = (target = GALLERY_BUILD) => buildWeb(target, GALLERY_ENTRY);

if (require.main === module)
  main(async () => {
    await buildWeb();
    console.log('The app is in build/web, and its source maps are in build/web-maps');
    return true;
  });
