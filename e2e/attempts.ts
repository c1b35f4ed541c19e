import {inPlaces, PLACES} from './places';

/** What a run tells at its end. */
export interface Outcome {
  passed: number;
  /** As often as they did. */
  failed: Failure[];
}

export interface Failure {
  name: string;
  /** What went wrong, the most telling first. */
  why?: readonly string[];
}

export interface Choice {
  /** Texts of which a name holds at least one; without any all are meant. */
  filters?: readonly string[];
  /** How often each one is tried: some fail only now and then. */
  repeat?: number;
}

interface Attempts<T> extends Choice {
  nameOf: (item: T) => string;
  /** By which it is found, when that is more than its name. */
  findBy?: (item: T) => string;
  /** Tells what went wrong. */
  attempt: (item: T) => Promise<readonly string[]>;
}

/** Tries all that are chosen, as many at once as the machine carries, and tells of each as it ends. */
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
