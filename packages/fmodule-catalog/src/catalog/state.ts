import type {ListedTaxon} from '@lmco/smodule-taxons';
import {ETaxonsState} from '@lmco/smodule-taxons';

export type State = {
  /** None while the customer hasn't chosen a store. */
  readonly storeId?: number | undefined;
  /** The store was named by whoever opened the catalogue: the chosen one doesn't matter. */
  readonly isStoreGiven: boolean;
  readonly isAdditionalOrderFlow: boolean;
  readonly taxonsStateType: ETaxonsState;
  readonly mainTaxons: readonly ListedTaxon[];
  readonly isRefreshing: boolean;
};

export const makeState = (
  given: Pick<State, 'storeId' | 'isStoreGiven' | 'isAdditionalOrderFlow'>,
): State => ({
  ...given,
  taxonsStateType: ETaxonsState.InitialLoading,
  mainTaxons: [],
  isRefreshing: false,
});
