import {readdir} from 'node:fs/promises';
import path from 'node:path';
import {type Choice, tryAll} from './attempts';
import {launchBrowser, QUICK_PAGES} from './browser';
import {getJourneys, travel} from './journey';
import {PLACES} from './places';
import {loadBuild} from './server';
import {longestFirst, startWalkers, walkOnDemand} from './walkers';
import {createWindows} from './windows';

/**
 * Each process controls its own browser. With fewer processes journeys would wait, and with more the whole
 * run would take longer.
 */
const PROCESSES = Math.ceil(PLACES / 4);

/** All journeys with their files. */
const findJourneys = async () => {
  const folder = path.join(__dirname, 'journeys');
  const files = new Map<string, string>();
  for (const file of (await readdir(folder)).sort()) {
    const before = getJourneys().length;
    await import(path.join(folder, file));
    for (const {name} of getJourneys().slice(before)) files.set(name, file);
  }
  return files;
};

/** Runs all journeys whose name or file contains one of the texts. */
export const runJourneys = async (choice: Choice = {}) => {
  const files = await findJourneys();
  const walkers = startWalkers(__filename, PROCESSES);
  try {
    return await tryAll(longestFirst(getJourneys()), {
      ...choice,
      nameOf: ({name}) => name,
      findBy: ({name}) => `${files.get(name)} ${name}`,
      attempt: ({name}) => walkers.walk(name),
    });
  } finally {
    walkers.leave();
  }
};

if (require.main === module) {
  const ready = Promise.all([
    loadBuild(),
    launchBrowser({
      args: [
        // Blocks all other hosts, so that no journey depends on the network.
        '--host-resolver-rules=MAP * ~NOTFOUND, EXCLUDE 127.0.0.1, EXCLUDE localhost',
        QUICK_PAGES,
        // Compiled scripts stay in memory anyway, and saving them takes longer than it saves.
        '--v8-cache-options=none',
        // Otherwise each page would have its own process, and each new one another process until its URL is
        // known.
        '--process-per-site',
        '--renderer-process-limit=1',
      ],
    }),
    findJourneys(),
  ]);
  const lending = ready.then(([build, browser]) => createWindows(browser, build));
  walkOnDemand(
    async asked => {
      const lendWindow = await lending;
      return travel(getJourneys().find(({name}) => name === asked)!, lendWindow);
    },
    async () => (await ready)[1].close(),
  );
}
