import {NoInternetPage} from '@lmco/dsgn-sstm/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {subscribeIsInternetReachable} from '@lmco/smodule-net-info';
import {useHardwareBackPress} from '@lmco/utils-views/views';
import {useCallback, useEffect} from 'react';
import type {CoordinatorType, Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {State} from '../update';

type Props = {
  readonly state: State;
  readonly dispatch: (message: Msg) => void;
  readonly route: {readonly params?: {readonly coordinatorType?: CoordinatorType}};
};

const ignoreBackPress = () => true;

const ErrorScreenView = ({state, dispatch, route}: Props) => {
  // There is no screen below this one, so the back button must neither close it nor the app.
  useHardwareBackPress(ignoreBackPress);
  const coordinatorType = route.params?.coordinatorType ?? 'STARTUP';
  const reload = useCallback(
    () => dispatch(msgs.startReload({coordinatorType})),
    [dispatch, coordinatorType],
  );
  useEffect(() => {
    let wasReachable = true;
    // Restarts when the connection is back, so that the customer doesn't have to press anything.
    return subscribeIsInternetReachable(isReachable => {
      if (isReachable && !wasReachable) reload();
      wasReachable = isReachable;
    });
  }, [reload]);
  return <NoInternetPage isLoading={state.isLoading} onRefresh={reload} />;
};

export const ErrorScreen = connectToRoute(moduleDefinition, ErrorScreenView);
