import {createMemo, stateProvider} from '@lmco/core-runtime';
import {useSignal} from '@lmco/core-runtime/views';
import {instanceModuleId} from './src/api';

const isCheckNeeded = createMemo(
  () => stateProvider.getStateForId(instanceModuleId)?.get()?.isAgeConfirmed !== true,
);

/** Whether the customer still has to confirm the age: until then pictures of such goods are blurred. */
export const useCheckAdult = (): boolean => useSignal(isCheckNeeded).state;
