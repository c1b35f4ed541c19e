import {type ChildProcess, fork} from 'node:child_process';
import {getClockOptions} from './day.mts';

/** Long ones first, by what is written of them: else the last one would walk alone. */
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

/** In a process of walkers: walks whatever the journeys' names come for. `leave` closes what it has opened. */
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
 * Several processes that walk side by side. One would keep a single core busy with the services and the hands of all
 * journeys, while the other cores wait.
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
    /** Walks where the fewest others do. Tells what went wrong. */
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
