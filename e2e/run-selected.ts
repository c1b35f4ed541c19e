import {CORES, withCores} from './cores';

/** The result of a run. */
export interface TestResults {
  passed: number;
  /** Contains a journey several times if it has failed several times. */
  failed: Failure[];
}

export interface Failure {
  name: string;
  /** Error messages, the most important first. */
  messages?: readonly string[];
}

export interface TestSelection {
  /** Only tests whose name or file contains one of these texts are run. Without texts, all are run. */
  filters?: readonly string[];
  /** How often each test is run, to find flaky ones. */
  repeat?: number;
}

interface RunOptions<T> extends TestSelection {
  nameOf: (item: T) => string;
  /** The text that the filters search, if it is more than the name. */
  getSearchText?: (item: T) => string;
  /** Runs the item, and returns error messages, or none if it passed. */
  runItem: (item: T) => Promise<readonly string[]>;
}

/** Runs the selected items in parallel, as many as the machine can handle, and prints each result. */
export const runSelected = async <T>(
  items: readonly T[],
  {filters = [], repeat = 1, nameOf, getSearchText = nameOf, runItem}: RunOptions<T>,
): Promise<TestResults> => {
  const chosen = items.filter(
    item => filters.length === 0 || filters.some(filter => getSearchText(item).includes(filter)),
  );
  const queue = Array.from({length: repeat}, () => chosen).flat();
  const results: TestResults = {passed: 0, failed: []};
  const runNext = async () => {
    for (let next = queue.shift(); next !== undefined; next = queue.shift()) {
      const item = next;
      let start = 0;
      const failures = await withCores(1, () => {
        start = performance.now();
        return runItem(item);
      });
      const seconds = ((performance.now() - start) / 1000).toFixed(1);
      console.log(`${failures.length === 0 ? '✓' : '✗'} ${nameOf(next)}, ${seconds} s`);
      for (const failure of failures) console.log(failure.replace(/^/gm, '    '));
      if (failures.length === 0) results.passed += 1;
      else results.failed.push({name: nameOf(next), messages: failures});
    }
  };
  await Promise.all(Array.from({length: CORES}, runNext));
  return results;
};
