import fc from 'fast-check';
import {it} from 'vitest';

/** The test's name tells it: with `SEED` the same histories come again. */
const SEED = Number(process.env.SEED ?? Date.now() % 2 ** 31);

export const keysOf = <Key extends string>(table: Readonly<Record<Key, unknown>>) =>
  Object.keys(table) as Key[];

export const oneOf = <Key extends string>(table: Readonly<Record<Key, unknown>>) =>
  fc.constantFrom(...keysOf(table));

/** A step of a history, as its arbitrary makes it. */
export type ValueOf<Made> = Made extends fc.Arbitrary<infer Value> ? Value : never;

/**
 * What customers, other phones and the network do, in any order. `npm test` tries a few of these histories;
 * `HISTORIES=2000 npx vitest run <the file>` tries more.
 */
export const itHolds = <Arguments>(
  name: string,
  {histories, ...parameters}: fc.Parameters<NoInfer<Arguments>> & {readonly histories: number},
  property: fc.IRawProperty<Arguments>,
) =>
  it(`${name} (seed ${SEED})`, async () => {
    const numRuns = Number(process.env.HISTORIES ?? histories);
    await fc.assert(property, {...parameters, numRuns, seed: SEED});
  }, 3_600_000);
