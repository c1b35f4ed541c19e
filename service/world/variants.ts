import type {ProductDTO} from '../../packages/goods/smodule-products/src/server';
import type {Offer} from './assortment';
import type {Shelves} from './shelves';

type Group = NonNullable<ProductDTO['productGroups']>[number];

const capital = (text: string) => text.charAt(0).toUpperCase() + text.slice(1);

/** Returns a group of variants, or nothing if there is only one. */
const groupOf = (
  key: string,
  name: string,
  offer: Offer,
  offers: readonly Offer[],
  describe: (offer: Offer) => string,
): readonly Group[] =>
  offers.length < 2
    ? []
    : [
        {
          key,
          name,
          type: 'text',
          values: offers.map(other => ({
            key: String(other.id),
            name: describe(other),
            value: describe(other),
            productId: String(other.id),
            selected: other.id === offer.id,
            active: other.left > 0,
            clickable: true,
          })),
        },
      ];

/** Returns the varieties of a product, each in the size nearest to the current one. */
const varietiesOf = (shelves: Shelves, {storeId, id, goods}: Offer): readonly Offer[] => {
  const bySort = new Map<string, Offer>();
  const distance = (other: Offer) => Math.abs(other.goods.grams - goods.grams);
  for (const other of shelves.offers(storeId)) {
    if (other.goods.line !== goods.line) continue;
    const known = bySort.get(other.goods.sort);
    if (!known || (known.id !== id && distance(other) < distance(known))) bySort.set(other.goods.sort, other);
  }
  return [...bySort.values()];
};

/** Returns the sizes and varieties of the product that the store has. */
export const variantsOf = (shelves: Shelves, offer: Offer): readonly Group[] => [
  ...groupOf('sort', 'Вид', offer, varietiesOf(shelves, offer), ({goods}) =>
    capital(goods.sort.replace(/^,\s*/, '')),
  ),
  ...groupOf('size', 'Размер', offer, shelves.sizes(offer), ({goods}) => goods.size.text),
];
