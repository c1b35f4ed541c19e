import {createMemo, stateProvider} from '@lmco/core-runtime';
import {useSignal} from '@lmco/core-runtime/views';
import {selectIsCurrentAddressSpbFromStateProvider} from '../selectors';

const isSpb = createMemo(() => selectIsCurrentAddressSpbFromStateProvider(stateProvider));

/** Whether the customer's current address is in the region. */
export const useIsSpbOrLenObl = (): boolean => useSignal(isSpb).state;
