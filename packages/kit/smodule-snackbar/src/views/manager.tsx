import type {BoundProps} from '@lmco/core-runtime/views';
import {connect, makeLateComponentHook} from '@lmco/core-runtime/views';
import type {SnackbarMsg} from '../messages';
import {moduleDefinition} from '../module';
import type {SnackbarState} from '../update';

const useSnackbars = makeLateComponentHook(async () => (await import('./snackbars')).Snackbars);

export type SnackbarManagerProps = BoundProps<SnackbarState, SnackbarMsg>;

/** Renders the snackbars above the screens. */
export const SnackbarManager = (props: SnackbarManagerProps) => {
  const isWanted = props.state.snackbars.length > 0;
  const Snackbars = useSnackbars(isWanted);
  return isWanted && Snackbars ? <Snackbars {...props} /> : null;
};

export const ConnectedSnackbarManager = connect(moduleDefinition, SnackbarManager);
