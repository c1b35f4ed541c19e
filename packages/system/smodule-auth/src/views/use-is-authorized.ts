import {createMemo, stateProvider} from '@lmco/core-runtime';
import {useSignal} from '@lmco/core-runtime/views';
import {selectIsAuthorizedFromStateProvider} from '../token/api';

const isAuthorized = createMemo(() => selectIsAuthorizedFromStateProvider(stateProvider));

/** Whether somebody is signed in; the view is drawn again when that changes, not when the token does. */
export const useIsAuthorized = (): boolean => useSignal(isAuthorized).state;
