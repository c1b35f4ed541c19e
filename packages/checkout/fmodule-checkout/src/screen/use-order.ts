import {createMemo, stateProvider} from '@lmco/core-runtime';
import {useSignal} from '@lmco/core-runtime/views';
import type {CurrentOrder} from '@lmco/smodule-current-order';
import {getCurrentOrderFromStateProvider} from '@lmco/smodule-current-order';

const order = createMemo(() => getCurrentOrderFromStateProvider(stateProvider));

/** Returns the current order. The screen only shows values from the server, no optimistic ones. */
export const useOrder = (): CurrentOrder | undefined => useSignal(order).state;
