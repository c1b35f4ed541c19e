import {createMemo, stateProvider} from '@lmco/core-runtime';
import {useSignal} from '@lmco/core-runtime/views';
import {keepTrying} from '@lmco/core-utils';
import {lazy, Suspense} from 'react';
import {bmplSnackbar, snackbarToastQueueDelay} from '../ids';
import {msgs} from '../messages';

const shown = createMemo(() => {
  const state = bmplSnackbar.read(stateProvider);
  return state?.type === 'READY' ? state.data.items : undefined;
});

const SnackbarToast = lazy(() => keepTrying(() => import('./snackbar-toast')));

const close = () => {
  bmplSnackbar.dispatch(msgs.HANDLE_CLOSING_COMPLETED());
  setTimeout(() => bmplSnackbar.dispatch(msgs.SHIFT_ITEM()), snackbarToastQueueDelay);
};

/** Stands above all screens. The toast's code comes with the first one. */
export const ConnectedSnackbar = () => {
  const [first, ...others] = useSignal(shown).state ?? [];
  return first ? (
    <Suspense>
      <SnackbarToast key={first.product.id} item={first} hasToHide={others.length > 0} onClose={close} />
    </Suspense>
  ) : null;
};
