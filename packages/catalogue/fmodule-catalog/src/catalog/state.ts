import type {ListedTaxon} from '@lmco/smodule-taxons';
import {ETaxonsState} from '@lmco/smodule-taxons';
import type {RecsState} from '../waterfall/recs';

export type State = {
  /** None while the customer hasn't chosen a store. */
  readonly storeId?: number | undefined;
  /** The store was named by whoever opened the catalogue: the chosen one doesn't matter. */
  readonly isStoreGiven: boolean;
  readonly isAdditionalOrderFlow: boolean;
  readonly taxonsStateType: ETaxonsState;
  readonly mainTaxons: readonly ListedTaxon[];
  readonly isRefreshing: boolean;
  /** Large picture cards in place of circles. */
  readonly isWaterfall: boolean;
  readonly recs: RecsState;
};

export const makeState = (
  given: Pick<State, 'storeId' | 'isStoreGiven' | 'isAdditionalOrderFlow' | 'isWaterfall'>,
): State => ({
  storeId: given.storeId,
  isStoreGiven: given.isStoreGiven,
  isAdditionalOrderFlow: given.isAdditionalOrderFlow,
  isWaterfall: given.isWaterfall,
  recs: {products: []},
  taxonsStateType: ETaxonsState.InitialLoading,
  mainTaxons: [],
  isRefreshing: false,
});
