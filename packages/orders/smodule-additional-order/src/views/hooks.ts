import {createMemo, stateProvider} from '@lmco/core-runtime';
import {useSignal} from '@lmco/core-runtime/views';
import {additionalOrder} from '../ids';
import {getMergerData, selectMergeErrorModalState} from '../merge';
import type {State} from '../state';
import {createInitialAdditionalState} from '../state';

const initialState = createInitialAdditionalState({});
const state = createMemo((): State => additionalOrder.read(stateProvider) ?? initialState);
const isMerging = createMemo(() => additionalOrder.read(stateProvider)?.mergerData.loading === true);
const isMergeFlow = createMemo(() => additionalOrder.read(stateProvider)?.isMergeFlow === true);

export const useAdditionalOrderState = (): State => useSignal(state).state;
/** The cart is on its way into an order that is placed. */
export const useIsMerging = (): boolean => useSignal(isMerging).state;
/** Whether what the customer adds goes into an order that is placed. */
export const useCheckIsAdditionalFlow = (): boolean => useSignal(isMergeFlow).state;

export const useMergerData = () => getMergerData(useAdditionalOrderState());
export const useMergeErrorModalState = () => selectMergeErrorModalState(useAdditionalOrderState());
