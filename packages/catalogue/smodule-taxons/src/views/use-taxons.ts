import {createMemo, stateProvider} from '@lmco/core-runtime';
import {useSignal} from '@lmco/core-runtime/views';
import {useEffect, useMemo} from 'react';
import {getTaxonsHolderState} from '../api';
import {spawnTaxons} from '../ids';
import type {TaxonsHolderState, TaxonsKey} from '../state';
import {getFullTaxonsByStoreId, getMainParentTaxon, getTaxonByIdFromHolderState} from '../state';

const taxonsHolder = createMemo(() => getTaxonsHolderState(stateProvider));
const NO_TAXONS: TaxonsHolderState = {data: new Map()};

type TaxonId = number | string | null | undefined;

/** Subscribes to the categories of all stores. */
export const useGetTaxonsHelpers = () => {
  useEffect(() => void spawnTaxons(), []);
  const {state: taxonsState = NO_TAXONS} = useSignal(taxonsHolder);
  return useMemo(
    () => ({
      taxonsState,
      getTaxonById: (key: TaxonsKey | null | undefined, id: TaxonId) =>
        getTaxonByIdFromHolderState(taxonsState, key, id),
      getTaxonsByStoreId: (key: TaxonsKey | null | undefined) => getFullTaxonsByStoreId(taxonsState, key),
      getMainParentTaxon: (key: TaxonsKey | null | undefined, id: TaxonId) =>
        getMainParentTaxon(taxonsState, key, id),
    }),
    [taxonsState],
  );
};
