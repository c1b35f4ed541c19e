import {createMemo, stateProvider} from '@lmco/core-runtime';
import {useSignal} from '@lmco/core-runtime/views';
import {userDebt} from '../ids';
import type {State} from '../state';

const debt = createMemo(() => userDebt.read(stateProvider));

/** Nothing until the service runs: it begins after the first screen. */
export const useDebt = (): State | undefined => useSignal(debt).state;
