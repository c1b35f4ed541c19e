import {createMemo, stateProvider} from '@lmco/core-runtime';
import {lateComponent, useSignal} from '@lmco/core-runtime/views';
import {bmplSnackbar, snackbarToastQueueDelay} from '../ids';
import {msgs} from '../messages';

const shown = createMemo(() => {
  const state = bmplSnackbar.read(stateProvider);
  return state?.type === 'READY' ? state.data.items : undefined;
});

const SnackbarToast = lateComponent(async () => (await import('./snackbar-toast')).SnackbarToast);

const close = () => {
  bmplSnackbar.dispatch(msgs.HANDLE_CLOSING_COMPLETED());
  setTimeout(() => bmplSnackbar.dispatch(msgs.SHIFT_ITEM()), snackbarToastQueueDelay);
};

/** The toast above all screens. Its code loads when the first toast appears. */
export const ConnectedSnackbar = () => {
  const [first, ...others] = useSignal(shown).state ?? [];
  return first ? (
    <SnackbarToast key={first.product.id} item={first} hasToHide={others.length > 0} onClose={close} />
  ) : null;
};
