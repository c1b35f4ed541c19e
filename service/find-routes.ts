import {readdir} from 'node:fs/promises';
import path from 'node:path';
import {pathToFileURL} from 'node:url';
import type {Routes} from './context';

const FOLDER = path.join(__dirname, 'routes');

/** Every file in the folder is a family of requests, and exports them as `routes`. */
export const findRoutes = async (): Promise<readonly Routes[]> => {
  const files = (await readdir(FOLDER)).filter(name => /^[\w-]+\.ts$/.test(name)).sort();
  return Promise.all(
    files.map(async file => {
      const {routes}: {routes?: Routes} = await import(pathToFileURL(path.join(FOLDER, file)).href);
      if (!routes) throw new Error(`service/routes/${file} exports no "routes"`);
      return routes;
    }),
  );
};
