import {stringifyJSON} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import type {Point} from '@lmco/core-utils';
import {isEqual, isPointsEqual} from '@lmco/core-utils';
import {type ShelvesAnswer, ShelvesHttpSchema} from './server';
import {readShelf} from './shelves';
import type {Page} from './state';

/** Items that haven't changed stay the same objects, so that they don't re-render. */
const keepSame = <T>(former: readonly T[] | undefined, loaded: readonly T[], id: (item: T) => unknown) => {
  if (!former) return loaded;
  const known = new Map(former.map(item => [id(item), item]));
  const merged = loaded.map(item => {
    const before = known.get(id(item));
    return before !== undefined && isEqual(before, item) ? before : item;
  });
  const isSame = merged.length === former.length && merged.every((item, place) => item === former[place]);
  return isSame ? former : merged;
};

export const makePage = (answer: ShelvesAnswer, loadedAt: number, former?: Page): Page => {
  const stores = new Set(answer.shop.flatMap(({uuid}) => uuid ?? []));
  const shelves = answer.shelves.flatMap(dto => readShelf(dto, stores) ?? []);
  return {
    shelves: keepSame(former?.shelves, shelves, ({uuid}) => uuid),
    storeLabels: keepSame(former?.storeLabels, answer.storeLabels, ({uuid}) => uuid),
    availableTabs: answer.availableTabs,
    shelvesData: {
      ...answer,
      shop: keepSame(former?.shelvesData.shop, answer.shop, ({id}) => id) as ShelvesAnswer['shop'],
    },
    loadedAt,
  };
};

/** Yesterday's page is better than an empty one, but an older one would be misleading. */
const KEPT_FOR_MS = 24 * 60 * 60 * 1000;

const StoredPage = z.object({
  lat: z.number(),
  lon: z.number(),
  loadedAt: z.number(),
  answer: ShelvesHttpSchema.shape,
});
export type StoredPage = z.infer<typeof StoredPage>;

export const writePage = ({lat, lon}: Point, {shelvesData, loadedAt}: Page) =>
  stringifyJSON({lat, lon, loadedAt, answer: shelvesData} satisfies StoredPage);

/** Returns `undefined` if the text can't be read. */
export const parsePage = (text: string | null): StoredPage | undefined => z.readJSON(StoredPage, text);

export const findPage = (stored: StoredPage | undefined, address: Point, now: number): Page | undefined =>
  stored && isPointsEqual(stored, address) && Math.abs(now - stored.loadedAt) < KEPT_FOR_MS
    ? makePage(stored.answer, stored.loadedAt)
    : undefined;
