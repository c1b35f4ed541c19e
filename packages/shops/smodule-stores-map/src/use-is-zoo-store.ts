import {createMemo, stateProvider} from '@lmco/core-runtime';
import {useSignal} from '@lmco/core-runtime/views';
import {useEffect} from 'react';
import {storesMap} from './ids';
import {findLabelCodes} from './known-stores';
import {includesZooLabelCode} from './labels';

const createIsZooStoreMemo = (storeId: number) =>
  createMemo(() => {
    const state = storesMap.read(stateProvider);
    return state !== undefined && includesZooLabelCode(findLabelCodes(state, storeId, stateProvider));
  });

/** One memo for each store, because lists show many products of few stores. */
const isZooStoreMemos = new Map<number, ReturnType<typeof createIsZooStoreMemo>>();

const getIsZooStoreMemo = (storeId: number) => {
  const memo = isZooStoreMemos.get(storeId) ?? createIsZooStoreMemo(storeId);
  isZooStoreMemos.set(storeId, memo);
  return memo;
};

/** Whether a store sells products for pets. Updates when that becomes known later. */
export const useIsZooStore = (storeId: number): boolean => {
  useEffect(() => void storesMap.spawn(), []);
  return useSignal(getIsZooStoreMemo(storeId)).state;
};
