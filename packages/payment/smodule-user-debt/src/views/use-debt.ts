import {createMemo, stateProvider} from '@lmco/core-runtime';
import {useSignal} from '@lmco/core-runtime/views';
import {userDebt} from '../ids';
import type {State} from '../state';

const debt = createMemo(() => userDebt.read(stateProvider));

/** Returns `undefined` until the module runs. It starts after the first screen. */
export const useDebt = (): State | undefined => useSignal(debt).state;
