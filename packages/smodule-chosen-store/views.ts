/*
 * Gives components the chosen store through one memo shared by all of them, undefined while the
 * module has no state.
 */
import {createMemo, stateProvider} from '@lmco/core-runtime';
import {useSignal} from '@lmco/core-runtime/views';
import type {ChosenStore} from './src/api';
import {instanceModuleId} from './src/api';

const chosenStore = createMemo(() => stateProvider.getStateForId(instanceModuleId)?.get()?.chosenStore);

export const useDeprecatedSelectedStore = (): ChosenStore | undefined => useSignal(chosenStore).state;
