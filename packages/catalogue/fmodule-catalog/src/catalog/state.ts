import type {ListedTaxon} from '@lmco/smodule-taxons';
import {ETaxonsState} from '@lmco/smodule-taxons';
import type {RecsState} from '../waterfall/recs';

export type State = {
  /** `undefined` until the customer chooses a store. */
  readonly storeId?: number | undefined;
  /** The caller has set the store, so changes of the chosen store are ignored. */
  readonly isStoreSetByCaller: boolean;
  readonly isAdditionalOrderFlow: boolean;
  readonly taxonsStateType: ETaxonsState;
  readonly error?: Error | undefined;
  readonly mainTaxons: readonly ListedTaxon[];
  readonly isRefreshing: boolean;
  /** Shows categories as large picture cards, not as circles. */
  readonly isWaterfall: boolean;
  readonly recs: RecsState;
};

export const makeState = (
  given: Pick<State, 'storeId' | 'isStoreSetByCaller' | 'isAdditionalOrderFlow' | 'isWaterfall'>,
): State => ({
  storeId: given.storeId,
  isStoreSetByCaller: given.isStoreSetByCaller,
  isAdditionalOrderFlow: given.isAdditionalOrderFlow,
  isWaterfall: given.isWaterfall,
  recs: {products: []},
  taxonsStateType: ETaxonsState.InitialLoading,
  mainTaxons: [],
  isRefreshing: false,
});
