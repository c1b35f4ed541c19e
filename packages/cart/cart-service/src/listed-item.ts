import type {LocalCartItem} from './items';
import type {CartProduct} from './product';
import type {CartExtendedDTO} from './server';

type ExtendedItem = CartExtendedDTO['cart']['items'][number];
/** A line of the cart whose goods are known. */
export type ListedItem = ExtendedItem & {readonly product: NonNullable<ExtendedItem['product']>};

/** A line that the customer has just put in, as the service will tell of it; nothing where its goods aren't known. */
export const toListedItem = (
  {storeId, retailerSku, offerId, packs}: LocalCartItem,
  product: CartProduct | undefined,
): ListedItem | undefined =>
  product?.sku && product.name
    ? {
        uuid: '',
        storeId,
        retailerSku,
        offerId: String(offerId),
        packs,
        active: true,
        // What they cost is in the product's price.
        itemOptions: product.options.flatMap(({id, title, items}) =>
          items
            .filter(({selected}) => selected)
            .map(({sku, name}) => ({optionGroupId: id, productSku: sku, title, name})),
        ),
        product: {
          ...product,
          productSku: product.sku,
          name: product.name,
          weight: product.gramsPerUnit,
          image: product.images?.[0],
          adult: product.isAdult,
          alcohol: product.isAlcohol,
          prescriptionDrug: product.isPrescriptionDrug,
          requirements: product.requirements && [...product.requirements],
        },
      }
    : undefined;
