import type {Update} from '@lmco/core-runtime';
import {next} from '@lmco/core-runtime';
import type {ProductBadgeSet} from '@lmco/smodule-products';
import type {BadgesUpdate} from './api';

type BadgedProduct = {readonly sku: string; readonly productBadges?: ProductBadgeSet | null | undefined};
type Block = {readonly products: readonly BadgedProduct[]};
type StateWithBlocks = {readonly type: string; readonly data: object & {readonly blocks?: readonly Block[]}};

type ProductBadges = BadgesUpdate['state']['data']['productBadges'];

/** Cards of recommendations have room for one badge only: the first one of the lower right corner. */
const getFirstBadge = (badges: ProductBadgeSet | undefined): ProductBadgeSet | undefined => {
  const first = badges?.bottomRight?.[0];
  return first && {bottomRight: [first]};
};

/**
 * Returns a function that adds the badges to products, or `undefined` if none of the products has a badge to
 * show.
 */
export const makeAddFirstBadge = (productBadges: ProductBadges) => {
  if (!Object.values(productBadges).some(getFirstBadge)) return undefined;
  return <Product extends BadgedProduct>(products: readonly Product[]): readonly Product[] =>
    products.map(product => {
      const badges = getFirstBadge(productBadges[product.sku]);
      return badges ? {...product, productBadges: badges} : product;
    });
};

/** Adds the badges to the products of recommendation blocks. */
export const handleReceiveBadges = <State extends StateWithBlocks>({
  state,
  msg,
}: {
  readonly state: State;
  readonly msg: {readonly data: BadgesUpdate};
}): Update<State> => {
  const put = makeAddFirstBadge(msg.data.state.data.productBadges);
  const {blocks} = state.data;
  if (state.type !== 'loaded' || !blocks || !put) return next(state);
  const badged = blocks.map(block => ({...block, products: put(block.products)}));
  return next({...state, data: {...state.data, blocks: badged}});
};
