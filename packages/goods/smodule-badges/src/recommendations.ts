import type {Update} from '@lmco/core-runtime';
import {next} from '@lmco/core-runtime';
import type {ProductBadgeSet} from '@lmco/smodule-products';
import type {BadgesNews} from './api';

type Recommended = {readonly sku: string; readonly productBadges?: ProductBadgeSet | null | undefined};
type Block = {readonly products: readonly Recommended[]};
type Blocks = {readonly type: string; readonly data: object & {readonly blocks?: readonly Block[]}};

type ProductBadges = BadgesNews['state']['data']['productBadges'];

/** What cards of recommendations take of it: only the first badge at the lower right has its place there. */
const getOneBadge = (badges: ProductBadgeSet | undefined): ProductBadgeSet | undefined => {
  const first = badges?.bottomRight?.[0];
  return first && {bottomRight: [first]};
};

/** The products with their badges; nothing when there are none to show, on whichever product. */
export const putOneBadge = (productBadges: ProductBadges) => {
  if (!Object.values(productBadges).some(getOneBadge)) return undefined;
  return <Product extends Recommended>(products: readonly Product[]): readonly Product[] =>
    products.map(product => {
      const badges = getOneBadge(productBadges[product.sku]);
      return badges ? {...product, productBadges: badges} : product;
    });
};

/** Gives the goods of recommendation blocks their badges. */
export const handleReceiveBadges = <State extends Blocks>({
  state,
  msg,
}: {
  readonly state: State;
  readonly msg: {readonly data: BadgesNews};
}): Update<State> => {
  const put = putOneBadge(msg.data.state.data.productBadges);
  const {blocks} = state.data;
  if (state.type !== 'loaded' || !blocks || !put) return next(state);
  const badged = blocks.map(block => ({...block, products: put(block.products)}));
  return next({...state, data: {...state.data, blocks: badged}});
};
