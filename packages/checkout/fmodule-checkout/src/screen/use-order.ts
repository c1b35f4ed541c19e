import {createMemo, stateProvider} from '@lmco/core-runtime';
import {useSignal} from '@lmco/core-runtime/views';
import type {CurrentOrder} from '@lmco/smodule-current-order';
import {getCurrentOrderFromStateProvider} from '@lmco/smodule-current-order';

const order = createMemo(() => getCurrentOrderFromStateProvider(stateProvider));

/** The order as it stands. The page shows nothing of it that isn't the service's own word. */
export const useOrder = (): CurrentOrder | undefined => useSignal(order).state;
