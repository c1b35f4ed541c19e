import type {CurrentOrder} from '@lmco/smodule-current-order';
import type {LineItem} from '@lmco/smodule-products';
import {getLineItemInfo} from '@lmco/smodule-products';
import {getFormattedVolume, NumberFormatter} from '@lmco/utils-formatters';

type Priced = Parameters<typeof getLineItemInfo>[1];
type Options = Parameters<typeof getLineItemInfo>[2];

/** Returns all lines of an order, shipment by shipment. */
export const getLineItems = (order: Pick<CurrentOrder, 'shipments'> | null | undefined) =>
  order?.shipments?.flatMap(({lineItems}) => lineItems);

/** Returns the numbers and texts of a cart line, as its row shows them. */
export const getLinePresentation = (
  line: LineItem | null | undefined,
  product: Priced,
  options?: Options,
) => {
  const {total, savingsPrice, quantityLabel, packs, discount, formattedQuantity, volumeType} =
    getLineItemInfo(line, product, options);
  return {
    total,
    savingsPrice,
    quantityLabel,
    packs,
    discount,
    formattedQuantity: NumberFormatter.format(formattedQuantity),
    formattedVolume: getFormattedVolume(product, volumeType),
  };
};
