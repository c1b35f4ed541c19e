import {
  CENTER,
  distanceBetween,
  lengthOf,
  type Point,
  positionAlong,
  type Spot,
  toPoint,
  toSpot,
} from './geometry';
import {type House, houses, REGION, TOWN} from './houses';
import {streets} from './streets';

export interface FoundStreet {
  kind: 'street';
  street: string;
  city: string;
  region: string;
  /** The middle of the street. */
  point: Point;
}

export interface FoundCity {
  kind: 'city';
  city: string;
  region: string;
  point: Point;
}

export type Found = FoundStreet | FoundCity | {kind: 'house'; house: House};

/** Words for the type of a street. They never exclude a street, even if they are wrong. */
const kindWords = ['улица', 'проспект', 'тракт', 'набережная', 'шоссе', 'переулок', 'бульвар', 'площадь'];
const shortForms: Readonly<Record<string, string>> = {
  'пр-т': 'проспект',
  'пр-кт': 'проспект',
  пркт: 'проспект',
};
const fillers = new Set([
  'г',
  'город',
  'д',
  'дом',
  'россия',
  'обл',
  'область',
  'п',
  'пос',
  'поселок',
  'деревня',
]);

const wordsOf = (text: string) =>
  text
    .toLowerCase()
    .replaceAll('ё', 'е')
    .split(/[\s,.;:№"«»()]+/)
    .filter(word => word !== '')
    .map(word => shortForms[word] ?? word);

/**
 * Returns the number of wrong, missing, added or swapped letters if the typed word is the start of the other
 * one.
 */
const countTypos = (typed: string, word: string, most: number): number | undefined => {
  if (word.startsWith(typed)) return 0;
  // Rows of the edit distance table. The smallest number in the last row counts, because the rest isn't typed
  // yet.
  let [before, row]: number[][] = [[], Array.from({length: word.length + 1}, (_, i) => i)];
  for (let i = 1; i <= typed.length; i++) {
    const next = [i];
    for (let j = 1; j <= word.length; j++) {
      const isSame = typed[i - 1] === word[j - 1];
      let least = Math.min(row![j]! + 1, next[j - 1]! + 1, row![j - 1]! + (isSame ? 0 : 1));
      if (i > 1 && j > 1 && typed[i - 1] === word[j - 2] && typed[i - 2] === word[j - 1]) {
        least = Math.min(least, before![j - 2]! + 1);
      }
      next.push(least);
    }
    [before, row] = [row!, next];
  }
  const fewest = Math.min(...row!);
  return fewest <= most ? fewest : undefined;
};

const maxTyposIn = (word: string) => (word.length < 4 ? 0 : word.length < 6 ? 1 : 2);

interface Entry {
  name: string;
  city: string;
  words: readonly string[];
  middle: Spot;
  houses: readonly House[];
}

let entries: readonly Entry[] | undefined;

const buildEntries = (): readonly Entry[] => {
  const byStreet = new Map<string, House[]>();
  for (const house of houses()) {
    const others = byStreet.get(house.street);
    if (others) others.push(house);
    else byStreet.set(house.street, [house]);
  }
  return [...byStreet].map(([name, inStreet]) => {
    const longest = streets
      .filter(street => street.name === name)
      .reduce((best, {line}) => (lengthOf(line) > lengthOf(best) ? line : best), [] as readonly Spot[]);
    return {
      name,
      city: inStreet[0]!.city,
      words: wordsOf(name),
      middle: positionAlong(longest, lengthOf(longest) / 2).spot,
      houses: inStreet,
    };
  });
};

/** Rates how well a street matches. Lower is better, `undefined` means that a typed word doesn't match. */
const mismatchOf = (typed: readonly string[], {words, city}: Entry): number | undefined => {
  const cityWords = wordsOf(city);
  let mismatch = 0;
  for (const word of typed) {
    const own = words
      .map((other, i) => {
        const wrong = countTypos(word, other, maxTyposIn(word));
        // "Красн" is more likely the start of a name than of its second word.
        return wrong === undefined ? undefined : wrong * 4 + (word === other ? 0 : 1) + (i === 0 ? 0 : 0.5);
      })
      .filter(value => value !== undefined);
    if (own.length > 0) mismatch += Math.min(...own);
    else if (cityWords.some(other => other.startsWith(word))) mismatch += 0.5;
    else if (kindWords.some(kind => kind.startsWith(word))) mismatch += 3;
    else return undefined;
  }
  return mismatch;
};

const HOUSE_NUMBER = /^\d+[а-яa-z]?(?:[/к]\d*)?$/;

/**
 * Finds addresses for texts such as "ленина 12", "12 ленина", "ул. Лен" or "линина". After a street come its
 * houses nearest to `near`, so half of a name is often enough.
 */
export const search = (text: string, near?: Point, limit = 10): Found[] => {
  entries ??= buildEntries();
  const typed = wordsOf(text).filter(word => !fillers.has(word));
  const number = typed.find(word => HOUSE_NUMBER.test(word));
  const names = typed.filter(word => !HOUSE_NUMBER.test(word) && !/^(к|корп|корпус)\d*$/.test(word));
  if (names.length === 0) return [];

  const here = near && toSpot(near);
  const metresTo = (spot: Spot) => (here ? distanceBetween(here, spot) : 0);
  const streetsFound = entries
    .flatMap(entry => {
      const mismatch = mismatchOf(names, entry);
      return mismatch === undefined ? [] : [{entry, mismatch: mismatch + metresTo(entry.middle) / 20_000}];
    })
    .toSorted((one, other) => one.mismatch - other.mismatch)
    // Keep matches with typing errors only if there are no better ones.
    .filter(({mismatch}, _, [best]) => mismatch < best!.mismatch + 4)
    .map(({entry}) => entry);

  if (number !== undefined) {
    const fits = (house: House) => house.number.startsWith(number);
    return streetsFound
      .flatMap(entry =>
        entry.houses
          .filter(fits)
          .toSorted(
            (one, other) =>
              one.number.length - other.number.length ||
              Number.parseInt(one.number, 10) - Number.parseInt(other.number, 10),
          ),
      )
      .slice(0, limit)
      .map(house => ({kind: 'house', house}));
  }

  const found: Found[] = streetsFound.slice(0, limit).map(({name, city, middle}) => ({
    kind: 'street',
    street: name,
    city,
    region: REGION,
    point: toPoint(middle),
  }));
  const best = streetsFound[0];
  if (best && found.length < limit) {
    const around = best.houses
      .filter(house => /^\d+$/.test(house.number))
      .toSorted((one, other) => (here ? metresTo(toSpot(one.point)) - metresTo(toSpot(other.point)) : 0));
    const closest = around
      .slice(0, Math.min(limit - found.length, 5))
      .map((house): Found => ({kind: 'house', house}));
    found.splice(1, 0, ...closest);
  }
  const isTown = names.every(word => wordsOf(TOWN)[0]!.startsWith(word) && word.length > 2);
  return isTown ? [{kind: 'city', city: TOWN, region: REGION, point: CENTER}, ...found.slice(1)] : found;
};
