import {GOODS_CARD_HEIGHT, SEPARATOR_PRODUCT_CARD_HEIGHT} from '@lmco/smodule-product-card';
import type {ProductBadgeSet} from '@lmco/smodule-products';

/** A card of a product list, or other content between the cards. */
export type ListEntity = {readonly type: string};

export const PRODUCTS_CHUNK_SIZE = 2;

const FULL_ROW_TYPES: ReadonlySet<string> = new Set(['ads', 'complementaryRecs', 'productFeedbackCarousel']);

/** Groups entities into rows: several cards, or a single wide entity. */
export const convertToChunks = <Entity extends ListEntity>(
  entities: readonly Entity[],
  size = PRODUCTS_CHUNK_SIZE,
): readonly (readonly Entity[])[] => {
  const rows: Entity[][] = [];
  let place = 0;
  while (place < entities.length) {
    const isWide = FULL_ROW_TYPES.has(entities[place]!.type);
    const row = isWide
      ? [entities[place]!]
      : entities
          .slice(place, place + size)
          // Recommendations never share a row with the product that they belong to.
          .filter(({type}) => type !== 'complementaryRecs');
    rows.push(row);
    place += row.length;
  }
  return rows;
};

/**
 * Returns the rows of the changed list. Rows with the same cards as before stay the same objects, so they
 * don't re-render.
 */
export const updateChunks = <Entity extends ListEntity>(
  entities: readonly Entity[],
  before: readonly (readonly Entity[])[],
  size?: number,
): readonly (readonly Entity[])[] =>
  convertToChunks(entities, size).map((row, place) => {
    const old = before[place];
    return old?.length === row.length && row.every((entity, index) => entity === old[index]) ? old : row;
  });

// Functions with which the list view identifies rows.

type Row<Entity = ListEntity> = readonly (Entity & ListEntity & {readonly id?: string | undefined})[];

/**
 * Returns the ids of the row's cards. Other content is identified by its type, and by its id if there can be
 * several.
 */
export const keyExtractor = (row: Row): string => {
  const [first] = row;
  return first && FULL_ROW_TYPES.has(first.type)
    ? [first.type, first.id].filter(Boolean).join('_')
    : row.map(({id}) => `_${id}`).join('');
};

export const getItemType = ([first]: Row): string | undefined => first?.type;

/** All rows of cards have the same height. */
export const overrideItemLayout = (layout: {size?: number}): void => {
  layout.size = GOODS_CARD_HEIGHT + SEPARATOR_PRODUCT_CARD_HEIGHT;
};

type ShownCardData = {
  readonly packs?: number;
  readonly isFavorite?: boolean;
  readonly productBadges?: ProductBadgeSet | null;
  readonly image?: unknown;
  readonly price?: number;
  readonly savingsPrice?: number;
};

const BADGE_PLACES = ['topLeft', 'bottomRight', 'bottomLeft', 'underTitle'] as const;

const getBadgesHashCode = (badges: ProductBadgeSet | null | undefined): string =>
  BADGE_PLACES.flatMap(place => badges?.[place]?.map(({id}) => id) ?? ['']).join('_');

/** Returns a text that changes with everything that the row's cards show. */
export const getItemHashCode = (row: Row<ShownCardData>): string =>
  row
    .map(({id, packs, isFavorite, productBadges, image, price, savingsPrice}) =>
      [
        id,
        packs,
        isFavorite ? '1' : '0',
        getBadgesHashCode(productBadges),
        JSON.stringify(image),
        price,
        savingsPrice,
      ].join('_'),
    )
    .join('_');
