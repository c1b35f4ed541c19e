import {inPlaces, PLACES} from './places';

/** The result of a run. */
export interface Outcome {
  passed: number;
  /** Contains a journey several times if it has failed several times. */
  failed: Failure[];
}

export interface Failure {
  name: string;
  /** What went wrong, the most important first. */
  why?: readonly string[];
}

export interface Choice {
  /** Only items whose name contains one of these texts are tried. Without any, all are. */
  filters?: readonly string[];
  /** How often each item is tried, because some fail only now and then. */
  repeat?: number;
}

interface Attempts<T> extends Choice {
  nameOf: (item: T) => string;
  /** The text that the filters search, if it is more than the name. */
  findBy?: (item: T) => string;
  /** Returns what went wrong. */
  attempt: (item: T) => Promise<readonly string[]>;
}

/** Tries the chosen items, as many at once as the machine can handle, and prints each result. */
export const tryAll = async <T>(
  items: readonly T[],
  {filters = [], repeat = 1, nameOf, findBy = nameOf, attempt}: Attempts<T>,
): Promise<Outcome> => {
  const chosen = items.filter(
    item => filters.length === 0 || filters.some(filter => findBy(item).includes(filter)),
  );
  const waiting = Array.from({length: repeat}, () => chosen).flat();
  const outcome: Outcome = {passed: 0, failed: []};
  const goOn = async () => {
    for (let next = waiting.shift(); next !== undefined; next = waiting.shift()) {
      const item = next;
      let start = 0;
      const failures = await inPlaces(1, () => {
        start = performance.now();
        return attempt(item);
      });
      const seconds = ((performance.now() - start) / 1000).toFixed(1);
      console.log(`${failures.length === 0 ? '✓' : '✗'} ${nameOf(next)}, ${seconds} s`);
      for (const failure of failures) console.log(failure.replace(/^/gm, '    '));
      if (failures.length === 0) outcome.passed += 1;
      else outcome.failed.push({name: nameOf(next), why: failures});
    }
  };
  await Promise.all(Array.from({length: PLACES}, goOn));
  return outcome;
};
