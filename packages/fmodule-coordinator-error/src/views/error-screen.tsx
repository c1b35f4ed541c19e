/*
 * Shows the page about the missing connection and lets the customer try again. A press sends
 * `startReload` with the coordinator named in the route, and the module's state drives the loading
 * look.
 */
import {NoInternetPage} from '@lmco/dsgn-sstm/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {useHardwareBackPress} from '@lmco/utils-views/views';
import type {CoordinatorType, Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {State} from '../update';

type Props = {
  readonly state: State;
  readonly dispatch: (message: Msg) => void;
  readonly route: {readonly params?: {readonly coordinatorType?: CoordinatorType}};
};

/**
 * For React Native, true means that the press has been handled.
 */
const stay = () => true;

const ErrorScreenView = ({state, dispatch, route}: Props) => {
  // There is nothing behind this screen: the back button must neither leave it nor close the app.
  useHardwareBackPress(stay);
  // Opened without params, the screen reloads as for `STARTUP`.
  const coordinatorType = route.params?.coordinatorType ?? 'STARTUP';
  return (
    <NoInternetPage
      isLoading={state.isLoading}
      onRefresh={() => dispatch(msgs.startReload({coordinatorType}))}
    />
  );
};

export const ErrorScreen = connectToRoute(moduleDefinition, ErrorScreenView);
