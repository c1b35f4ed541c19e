import path from 'node:path';
import {CORES} from '../cores';
import {
  createJourneyProcesses,
  importJourneys,
  runRequestedJourneys,
  sortByLength,
} from '../journey-processes';
import {runSelected, type TestResults, type TestSelection} from '../run-selected';
import type {Os, ScreenSize} from './device';
import {getJourneys, runJourney} from './journey';

/** The phones that make each journey. */
const PHONES: Readonly<Record<string, readonly [Os, ScreenSize]>> = {
  android: ['android', 'usual'],
  ios: ['ios', 'usual'],
  'small android': ['android', 'small'],
};

/**
 * A phone's whole app runs in the process itself, so it needs more of the CPU than a process that only
 * controls a browser.
 */
const PROCESSES = Math.ceil(CORES * 0.6);

/** Node.js doesn't free the memory of a phone, which is some 50 MB. */
const MAX_JOURNEYS_PER_PROCESS = 15;

/** A phone runs only for seconds, so optimized compilation takes longer than it saves. */
const NO_OPTIMIZATION = ['--no-turbofan', '--single-threaded-gc'];

const findJourneys = () => importJourneys(path.join(__dirname, 'journeys'), getJourneys);

/** Runs all journeys whose name or file contains one of the texts, on all phones in parallel. */
export const runPhoneJourneys = async (selection: TestSelection = {}): Promise<TestResults> => {
  const files = await findJourneys();
  const processes = createJourneyProcesses(__filename, PROCESSES, NO_OPTIMIZATION, MAX_JOURNEYS_PER_PROCESS);
  try {
    return await runSelected(
      sortByLength(getJourneys()).flatMap(({name}) => Object.keys(PHONES).map(phone => `${phone}: ${name}`)),
      {
        ...selection,
        nameOf: name => name,
        getSearchText: name => `${files.get(name.replace(/^[^:]*: /, ''))} ${name}`,
        runItem: name => processes.run(name),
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
    const [phone, ...name] = requestedName.split(': ');
    const [os, screenSize] = PHONES[phone!]!;
    return runJourney(getJourneys().find(journey => journey.name === name.join(': '))!, os, screenSize);
  });
}
