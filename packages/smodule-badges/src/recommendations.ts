/*
 * Merges news about badges into the recommendation blocks of a module's state. The first
 * lower-right badge for a product's sku is looked up in the news, and blocks and products are
 * copied, never changed in place.
 */
import type {Update} from '@lmco/core-runtime';
import {next} from '@lmco/core-runtime';
import type {ProductBadgeSet} from '@lmco/smodule-products';
import type {BadgesNews} from './api';

type Recommended = {readonly sku: string; readonly productBadges?: ProductBadgeSet | null | undefined};
type Block = {readonly products: readonly Recommended[]};
type Blocks = {readonly type: string; readonly data: object & {readonly blocks?: readonly Block[]}};

/** Gives the goods of recommendation blocks their badges: on these cards only one has its place, at the lower right. */
export const handleReceiveBadges = <State extends Blocks>({
  state,
  msg,
}: {
  readonly state: State;
  readonly msg: {readonly data: BadgesNews};
}): Update<State> => {
  const {productBadges} = msg.data.state.data;
  const {blocks} = state.data;
  const find = (sku: string) => productBadges[sku]?.bottomRight?.[0];
  // When no badge can apply, the same state object goes back, so nothing looks changed.
  if (state.type !== 'loaded' || !blocks || !Object.keys(productBadges).some(find)) return next(state);
  const badged = blocks.map(block => ({
    ...block,
    products: block.products.map(product => {
      const badge = find(product.sku);
      // The product's whole badge set is replaced: news of [a, b] at the lower right leaves just
      // [a]. Products without such news keep what they had.
      return badge ? {...product, productBadges: {bottomRight: [badge]}} : product;
    }),
  }));
  return next({...state, data: {...state.data, blocks: badged}});
};
