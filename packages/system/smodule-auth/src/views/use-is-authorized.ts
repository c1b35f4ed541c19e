import {createMemo, stateProvider} from '@lmco/core-runtime';
import {useSignal} from '@lmco/core-runtime/views';
import {selectIsAuthorizedFromStateProvider} from '../token/api';

const isAuthorized = createMemo(() => selectIsAuthorizedFromStateProvider(stateProvider));

/** Whether a customer is signed in. Re-renders when that changes, but not when the token does. */
export const useIsAuthorized = (): boolean => useSignal(isAuthorized).state;
