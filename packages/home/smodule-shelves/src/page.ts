import {stringifyJSON} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import type {Point} from '@lmco/core-utils';
import {isEqual, isPointsEqual} from '@lmco/core-utils';
import {type ShelvesAnswer, ShelvesHttpSchema} from './server';
import {parseShelf} from './shelves';
import type {Page} from './state';

/** Items that haven't changed stay the same objects, so that they don't re-render. */
const reuseUnchanged = <T>(
  previous: readonly T[] | undefined,
  loaded: readonly T[],
  id: (item: T) => unknown,
) => {
  if (!previous) return loaded;
  const previousById = new Map(previous.map(item => [id(item), item]));
  const reusedItems = loaded.map(item => {
    const previousItem = previousById.get(id(item));
    return previousItem !== undefined && isEqual(previousItem, item) ? previousItem : item;
  });
  const isSame =
    reusedItems.length === previous.length && reusedItems.every((item, index) => item === previous[index]);
  return isSame ? previous : reusedItems;
};

export const makePage = (answer: ShelvesAnswer, loadedAt: number, previous?: Page): Page => {
  const stores = new Set(answer.shop.flatMap(({uuid}) => uuid ?? []));
  const shelves = answer.shelves.flatMap(dto => parseShelf(dto, stores) ?? []);
  return {
    shelves: reuseUnchanged(previous?.shelves, shelves, ({uuid}) => uuid),
    storeLabels: reuseUnchanged(previous?.storeLabels, answer.storeLabels, ({uuid}) => uuid),
    availableTabs: answer.availableTabs,
    shelvesData: {
      ...answer,
      shop: reuseUnchanged(previous?.shelvesData.shop, answer.shop, ({id}) => id) as ShelvesAnswer['shop'],
    },
    loadedAt,
  };
};

/** Yesterday's page is better than an empty one, but an older one would be misleading. */
const MAX_PAGE_AGE_MS = 24 * 60 * 60 * 1000;

const StoredPage = z.object({
  lat: z.number(),
  lon: z.number(),
  loadedAt: z.number(),
  answer: ShelvesHttpSchema.shape,
});
export type StoredPage = z.infer<typeof StoredPage>;

export const stringifyPage = ({lat, lon}: Point, {shelvesData, loadedAt}: Page) =>
  stringifyJSON({lat, lon, loadedAt, answer: shelvesData} satisfies StoredPage);

/** Returns `undefined` if the text can't be read. */
export const parsePage = (text: string | null): StoredPage | undefined => z.readJSON(StoredPage, text);

export const restorePage = (
  stored: StoredPage | undefined,
  address: Point,
  currentTime: number,
): Page | undefined =>
  stored && isPointsEqual(stored, address) && Math.abs(currentTime - stored.loadedAt) < MAX_PAGE_AGE_MS
    ? makePage(stored.answer, stored.loadedAt)
    : undefined;
