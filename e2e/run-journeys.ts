import {readdir} from 'node:fs/promises';
import path from 'node:path';
import {type Choice, tryAll} from './attempts';
import {launchBrowser, QUICK_PAGES} from './browser';
import {getJourneys, travel} from './journey';
import {PLACES} from './places';
import {loadBuild} from './server';
import {longestFirst, startWalkers, walkOnDemand} from './walkers';
import {createWindows} from './windows';

/** Each guides a browser of its own. Fewer would keep their journeys waiting, more take longer altogether. */
const PROCESSES = Math.ceil(PLACES / 4);

/** All journeys with the files that they stand in. */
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

/** Walks all journeys whose name or file holds one of the texts. */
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
        // Nothing beyond this machine answers, so a journey can't lean on the network it happens to run in.
        '--host-resolver-rules=MAP * ~NOTFOUND, EXCLUDE 127.0.0.1, EXCLUDE localhost',
        QUICK_PAGES,
        // Prepared scripts lie in the engine's memory anyway. To write them down takes longer than it saves.
        '--v8-cache-options=none',
        // Else each page would have an engine of its own, and each new one another before it knows its address.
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
