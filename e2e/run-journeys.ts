import path from 'node:path';
import {launchBrowser, NO_OPTIMIZATION} from './browser';
import {CORES} from './cores';
import {getJourneys, recordUnhandledRejections, runJourney} from './journey';
import {
  createJourneyProcesses,
  importJourneys,
  runRequestedJourneys,
  sortByLength,
} from './journey-processes';
import {runSelected, type TestSelection} from './run-selected';
import {loadBuild} from './server';
import {createWindowPool} from './window-pool';

/**
 * Each process controls its own browser. With fewer processes journeys would wait, and with more the whole
 * run would take longer.
 */
const PROCESSES = Math.ceil(CORES / 4);

const findJourneys = () => importJourneys(path.join(__dirname, 'journeys'), getJourneys);

/** Runs all journeys whose name or file contains one of the texts. */
export const runJourneys = async (selection: TestSelection = {}) => {
  const files = await findJourneys();
  const processes = createJourneyProcesses(__filename, PROCESSES);
  try {
    return await runSelected(sortByLength(getJourneys()), {
      ...selection,
      nameOf: ({name}) => name,
      getSearchText: ({name}) => `${files.get(name)} ${name}`,
      runItem: ({name}) => processes.run(name),
    });
  } finally {
    processes.stop();
  }
};

if (require.main === module) {
  recordUnhandledRejections();
  const ready = Promise.all([
    loadBuild(),
    launchBrowser({
      args: [
        // Blocks all other hosts, so that no journey depends on the network.
        '--host-resolver-rules=MAP * ~NOTFOUND, EXCLUDE 127.0.0.1, EXCLUDE localhost',
        NO_OPTIMIZATION,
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
  const borrowing = ready.then(([build, browser]) => createWindowPool(browser, build));
  runRequestedJourneys(
    async requestedName => {
      const borrowWindow = await borrowing;
      return runJourney(getJourneys().find(({name}) => name === requestedName)!, borrowWindow);
    },
    async () => (await ready)[1].close(),
  );
}
