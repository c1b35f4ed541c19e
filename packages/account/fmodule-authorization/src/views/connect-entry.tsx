import type {ScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import type {ComponentType, FunctionComponent} from 'react';
import {useEffect, useMemo, useState} from 'react';
import {authorization} from '../ids';
import type {Msg} from '../messages';
import {makeRefreshedStateAfterChangedScreenParams} from '../messages';
import {moduleDefinition} from '../module';
import type {AuthorizationParams, State} from '../state';

type ViewProps<S> = {
  readonly state: S;
  readonly dispatch: (message: Msg) => void;
  readonly screenTestID: string;
};

/** Whether somebody has sent the customer here, or the sign-in itself moves on. */
const isAsked = ({screenTestID: _, ...asked}: AuthorizationParams = {}): boolean =>
  Object.values(asked).some(value => value !== undefined);

/**
 * Makes a screen at which a sign-in begins. Its route's parameters are the module's, which takes them over also when
 * it runs already.
 */
export const connectEntry = <S,>(
  View: ComponentType<ViewProps<S>>,
  selector: (state: State) => S,
): FunctionComponent<ScreenProps<AuthorizationParams | undefined>> => {
  const Bound = connectToRoute(
    moduleDefinition,
    ({
      state,
      dispatch,
      route,
    }: ScreenProps & {readonly state: S; readonly dispatch: (message: Msg) => void}) => (
      <View state={state} dispatch={dispatch} screenTestID={route.name} />
    ),
    selector,
  );
  return ({route, navigation}) => {
    const {params} = route;
    useEffect(() => {
      if (isAsked(params)) authorization.dispatch(makeRefreshedStateAfterChangedScreenParams(params));
    }, [params]);
    // The sign-in that runs learns of other parameters above; as other flags they would begin a new one.
    const [flags] = useState(params);
    const bound = useMemo(() => ({...route, params: {flags}}), [route, flags]);
    return <Bound route={bound} navigation={navigation} />;
  };
};
