import type {ShipAddress} from '@lmco/core-utils';
import type {ListedTaxon, TaxonsEntry} from '@lmco/smodule-taxons';
import {ETaxonsState, getMainTaxonsList} from '@lmco/smodule-taxons';

export type State = {
  readonly storeType: string;
  readonly taxonsStateType: ETaxonsState;
  readonly mainTaxons: readonly ListedTaxon[];
  readonly isAgeConfirmed: boolean;
  readonly shippingAddress: ShipAddress;
  /** The category that is being opened. */
  readonly selectedTaxonId: number | null;
};

type InitialData = Pick<State, 'storeType' | 'isAgeConfirmed' | 'shippingAddress'> & {
  readonly taxons: TaxonsEntry | undefined;
};

export const makeInitialState = ({
  taxons,
  storeType,
  isAgeConfirmed,
  shippingAddress,
}: InitialData): State => ({
  storeType,
  taxonsStateType: taxons?.type ?? ETaxonsState.InitialLoading,
  mainTaxons: getMainTaxonsList(taxons),
  isAgeConfirmed,
  shippingAddress,
  selectedTaxonId: null,
});

export const updateTaxons = ({
  state,
  taxons,
}: {
  readonly state: State;
  readonly taxons: TaxonsEntry;
}): State => ({...state, mainTaxons: getMainTaxonsList(taxons), taxonsStateType: taxons.type});

export const catalogSelector = (state: State): State => state;
