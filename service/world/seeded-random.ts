/** Returns a number from 0 to 1 that looks random but is the same for the same name at every start. */
export const seededRandom = (seed: string) => {
  let hash = 0x811c9dc5;
  for (let index = 0; index < seed.length; index++) {
    hash = Math.imul(hash ^ seed.charCodeAt(index), 0x01000193);
  }
  hash = Math.imul(hash ^ (hash >>> 15), 0x2c1b3c6d);
  hash = Math.imul(hash ^ (hash >>> 12), 0x297a2d39);
  return ((hash ^ (hash >>> 15)) >>> 0) / 2 ** 32;
};

export const seededBetween = (seed: string, from: number, to: number) =>
  from + seededRandom(seed) * (to - from);

export const seededPick = <T>(seed: string, list: readonly T[]): T =>
  list[Math.floor(seededRandom(seed) * list.length)]!;
