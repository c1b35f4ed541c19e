import {createMemo, stateProvider} from '@lmco/core-runtime';
import {useSignal} from '@lmco/core-runtime/views';
import {b2bCore} from '../ids';
import type {B2BCorePublicState} from '../state';

const core = createMemo(() => b2bCore.read(stateProvider));

/** Returns the module's public state without starting or stopping the module. `undefined` until it runs. */
export const useB2BCore = (): B2BCorePublicState | undefined => useSignal(core).state;

/** Whether a company is the payer now. */
export const useHasCompany = (): boolean => Boolean(useB2BCore()?.selectedCompany);
