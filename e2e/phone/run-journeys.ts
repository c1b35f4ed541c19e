import path from 'node:path';
import {CORES} from '../cores';
import {
  createJourneyProcesses,
  importJourneys,
  runRequestedJourneys,
  sortByLength,
} from '../journey-processes';
import {runSelected, type TestResults, type TestSelection} from '../run-selected';
import {type Os, SYSTEMS} from './device';
import {getJourneys, runJourney} from './journey';

/**
 * A phone's whole app runs in the process itself, so it needs more of the CPU than a process that only
 * controls a browser.
 */
const PROCESSES = Math.ceil(CORES * 0.6);

/** A phone runs only for seconds, so optimized compilation takes longer than it saves. */
const NO_OPTIMIZATION = ['--no-turbofan', '--single-threaded-gc'];

const findJourneys = () => importJourneys(path.join(__dirname, 'journeys'), getJourneys);

/** Runs all journeys whose name or file contains one of the texts, on both systems in parallel. */
export const runPhoneJourneys = async (selection: TestSelection = {}): Promise<TestResults> => {
  const files = await findJourneys();
  const processes = createJourneyProcesses(__filename, PROCESSES, NO_OPTIMIZATION);
  try {
    return await runSelected(
      sortByLength(getJourneys()).flatMap(({name}) => SYSTEMS.map(os => ({name, os}))),
      {
        ...selection,
        nameOf: ({name, os}) => `${os}: ${name}`,
        getSearchText: ({name, os}) => `${files.get(name)} ${os}: ${name}`,
        runItem: ({name, os}) => processes.run(`${os}: ${name}`),
      },
    );
  } finally {
    processes.stop();
  }
};

if (require.main === module) {
  const ready = findJourneys();
  runRequestedJourneys(async requestedName => {
    await ready;
    const [os, ...name] = requestedName.split(': ');
    return runJourney(getJourneys().find(journey => journey.name === name.join(': '))!, os as Os);
  });
}
