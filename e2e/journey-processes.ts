import {type ChildProcess, fork} from 'node:child_process';
import {readdir} from 'node:fs/promises';
import path from 'node:path';
import {getClockOptions} from './day.mts';
import {describeError} from './service-report';

/**
 * Imports all files of the folder, which define journeys. Returns the name of the file for each name of a
 * journey.
 */
export const importJourneys = async (
  folder: string,
  getJourneys: () => readonly {readonly name: string}[],
): Promise<ReadonlyMap<string, string>> => {
  const files = new Map<string, string>();
  for (const file of (await readdir(folder)).sort()) {
    const before = getJourneys().length;
    await import(path.join(folder, file));
    for (const {name} of getJourneys().slice(before)) files.set(name, file);
  }
  return files;
};

/**
 * Sorts journeys by the length of their code, the longest first. Otherwise a long one could run alone at the
 * end.
 */
export const sortByLength = <Journey extends {run: unknown}>(journeys: readonly Journey[]) =>
  journeys.toSorted((one, other) => String(other.run).length - String(one.run).length);

interface JourneyRequest {
  readonly id: number;
  readonly name: string;
}

interface JourneyProcess {
  readonly child: ChildProcess;
  /** Callbacks for the results of the running journeys, by the ID of the request. */
  readonly waiting: Map<number, (failures: readonly string[]) => void>;
  journeys: number;
}

interface JourneyResult {
  readonly id: number;
  readonly failures: readonly string[];
}

/**
 * Runs journeys in a child process, by the names that it receives. `cleanUp` closes what the process has
 * opened.
 */
export const runRequestedJourneys = (
  run: (name: string) => Promise<readonly string[]>,
  cleanUp: () => Promise<void> = async () => {},
) => {
  process.on('message', ({id, name}: JourneyRequest) => {
    void run(name)
      .catch(error => [describeError(error)])
      .then(failures => process.send?.({id, failures} satisfies JourneyResult));
  });
  const stop = () => void cleanUp().finally(() => process.exit());
  // If the run ends while this process starts, the event has already been sent.
  if (process.connected) process.once('disconnect', stop);
  else stop();
};

/**
 * Runs journeys in several parallel processes, which start with the first journey. A single process would use
 * only one core for the servers and the control of all journeys. After `maxJourneys`, a process is replaced,
 * which frees its memory.
 */
export const createJourneyProcesses = (
  file: string,
  count: number,
  engine: readonly string[] = [],
  maxJourneys = Number.POSITIVE_INFINITY,
) => {
  const startProcess = (): JourneyProcess => {
    const child = fork(file, {execArgv: [...process.execArgv, ...getClockOptions(), ...engine]});
    const waiting = new Map<number, (failures: readonly string[]) => void>();
    const started = {child, waiting, journeys: 0};
    child.on('message', ({id, failures}: JourneyResult) => {
      waiting.get(id)?.(failures);
      waiting.delete(id);
      if (waiting.size === 0 && !processes.includes(started)) child.disconnect();
    });
    child.once('exit', code => {
      for (const report of waiting.values())
        report([`The process that ran this journey ended with exit code ${code}`]);
      waiting.clear();
    });
    return started;
  };
  let processes: readonly JourneyProcess[] = [];
  let lastId = 0;

  const isAlive = ({exitCode, signalCode}: ChildProcess) => exitCode === null && signalCode === null;
  return {
    /** Runs a journey in the process that is running the fewest others, and returns the problems. */
    run: (name: string) =>
      new Promise<readonly string[]>(resolve => {
        if (processes.length === 0) processes = Array.from({length: count}, startProcess);
        const [leastBusy] = processes
          .filter(({child}) => isAlive(child))
          .sort((one, other) => one.waiting.size - other.waiting.size);
        if (!leastBusy) return resolve(['All processes that run journeys have ended']);
        const id = lastId++;
        leastBusy.waiting.set(id, resolve);
        leastBusy.journeys += 1;
        leastBusy.child.send({id, name} satisfies JourneyRequest);
        // It still finishes the journeys that it has started.
        if (leastBusy.journeys >= maxJourneys)
          processes = processes.map(one => (one === leastBusy ? startProcess() : one));
      }),
    stop: () => {
      for (const {child} of processes) if (child.connected) child.disconnect();
    },
  };
};
