import {GOODS_CARD_HEIGHT, SEPARATOR_PRODUCT_CARD_HEIGHT} from '@lmco/smodule-product-card';
import type {ProductBadgeSet} from '@lmco/smodule-products';

/** A card of a product list, or what stands between the cards. */
export type ListEntity = {readonly type: string};

export const PRODUCTS_CHUNK_SIZE = 2;

/** They fill a row each. */
const WIDE: ReadonlySet<string> = new Set(['ads', 'complementaryRecs', 'productFeedbackCarousel']);

/** The rows of a product list: cards side by side, or something wide. */
export const convertToChunks = <Entity extends ListEntity>(
  entities: readonly Entity[],
  size = PRODUCTS_CHUNK_SIZE,
): readonly (readonly Entity[])[] => {
  const rows: Entity[][] = [];
  let place = 0;
  while (place < entities.length) {
    const isWide = WIDE.has(entities[place]!.type);
    const row = isWide
      ? [entities[place]!]
      : entities
          .slice(place, place + size)
          // Recommendations never share a row with the card that they belong to.
          .filter(({type}) => type !== 'complementaryRecs');
    rows.push(row);
    place += row.length;
  }
  return rows;
};

/** The rows of the changed list. Those with the same cards as before stay the same, so they aren't drawn again. */
export const renewChunks = <Entity extends ListEntity>(
  entities: readonly Entity[],
  before: readonly (readonly Entity[])[],
  size?: number,
): readonly (readonly Entity[])[] =>
  convertToChunks(entities, size).map((row, place) => {
    const old = before[place];
    return old?.length === row.length && row.every((entity, index) => entity === old[index]) ? old : row;
  });

// How the list view tells rows apart.

type Row<Entity = ListEntity> = readonly (Entity & ListEntity & {readonly id?: string | undefined})[];

/** Of the cards in it; an insert goes by its kind, and by its id where several of them can be there. */
export const keyExtractor = (row: Row): string => {
  const [first] = row;
  return first && WIDE.has(first.type)
    ? [first.type, first.id].filter(Boolean).join('_')
    : row.map(({id}) => `_${id}`).join('');
};

export const getItemType = ([first]: Row): string | undefined => first?.type;

/** Every row of cards is as high as the next one. */
export const overrideItemLayout = (layout: {size?: number}): void => {
  layout.size = GOODS_CARD_HEIGHT + SEPARATOR_PRODUCT_CARD_HEIGHT;
};

type Shown = {
  readonly packs?: number;
  readonly isFavorite?: boolean;
  readonly productBadges?: ProductBadgeSet | null;
  readonly image?: unknown;
  readonly price?: number;
  readonly savingsPrice?: number;
};

const PLACES = ['topLeft', 'bottomRight', 'bottomLeft', 'underTitle'] as const;

const getBadgesHashCode = (badges: ProductBadgeSet | null | undefined): string =>
  PLACES.flatMap(place => badges?.[place]?.map(({id}) => id) ?? ['']).join('_');

/** Changes with whatever a card of the row shows. */
export const getItemHashCode = (row: Row<Shown>): string =>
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
