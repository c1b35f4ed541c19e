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

const stay = () => true;

const ErrorScreenView = ({state, dispatch, route}: Props) => {
  // There is nothing behind this screen: the back button must neither leave it nor close the app.
  useHardwareBackPress(stay);
  const coordinatorType = route.params?.coordinatorType ?? 'STARTUP';
  const reload = useCallback(
    () => dispatch(msgs.startReload({coordinatorType})),
    [dispatch, coordinatorType],
  );
  useEffect(() => {
    let wasReachable = true;
    // Who has lost the connection needn't press anything once it is back.
    return subscribeIsInternetReachable(isReachable => {
      if (isReachable && !wasReachable) reload();
      wasReachable = isReachable;
    });
  }, [reload]);
  return <NoInternetPage isLoading={state.isLoading} onRefresh={reload} />;
};

export const ErrorScreen = connectToRoute(moduleDefinition, ErrorScreenView);
