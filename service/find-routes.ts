import {readdir} from 'node:fs/promises';
import path from 'node:path';
import {pathToFileURL} from 'node:url';
import type {Routes} from './context';

const FOLDER = path.join(__dirname, 'routes');

/** Loads every file of the folder. Each one exports the routes of a group of requests as `routes`. */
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
