import {type ChildProcess, fork} from 'node:child_process';
import {getClockOptions} from './day.mts';

/**
 * Sorts journeys by the length of their code, the longest first. Otherwise a long one could run alone at the
 * end.
 */
export const longestFirst = <Walked extends {walk: unknown}>(journeys: readonly Walked[]) =>
  journeys.toSorted((one, other) => String(other.walk).length - String(one.walk).length);

interface Asked {
  readonly id: number;
  readonly name: string;
}

interface Walked {
  readonly id: number;
  readonly failures: readonly string[];
}

/**
 * Runs journeys in a child process, by the names that it receives. `leave` closes what the process has
 * opened.
 */
export const walkOnDemand = (
  walk: (name: string) => Promise<readonly string[]>,
  leave: () => Promise<void> = async () => {},
) => {
  process.on('message', ({id, name}: Asked) => {
    void walk(name)
      .catch((error: unknown) => [error instanceof Error ? (error.stack ?? error.message) : String(error)])
      .then(failures => process.send?.({id, failures} satisfies Walked));
  });
  process.once('disconnect', () => void leave().finally(() => process.exit()));
};

/**
 * Starts several processes that run journeys in parallel. A single process would use only one core for the
 * servers and the control of all journeys.
 */
export const startWalkers = (file: string, count: number, engine: readonly string[] = []) => {
  const walkers = Array.from({length: count}, () => {
    const child = fork(file, {execArgv: [...process.execArgv, ...getClockOptions(), ...engine]});
    const waiting = new Map<number, (failures: readonly string[]) => void>();
    child.on('message', ({id, failures}: Walked) => {
      waiting.get(id)?.(failures);
      waiting.delete(id);
    });
    child.once('exit', code => {
      for (const tell of waiting.values()) tell([`The process that walked here broke off with ${code}`]);
      waiting.clear();
    });
    return {child, waiting};
  });
  let asked = 0;

  const isAlive = ({exitCode, signalCode}: ChildProcess) => exitCode === null && signalCode === null;
  return {
    /** Runs a journey in the process that is running the fewest others, and returns the problems. */
    walk: (name: string) =>
      new Promise<readonly string[]>(resolve => {
        const [freest] = walkers
          .filter(({child}) => isAlive(child))
          .sort((one, other) => one.waiting.size - other.waiting.size);
        if (!freest) return resolve(['No process is left to walk']);
        const id = asked++;
        freest.waiting.set(id, resolve);
        freest.child.send({id, name} satisfies Asked);
      }),
    leave: () => {
      for (const {child} of walkers) if (child.connected) child.disconnect();
    },
  };
};
