import {useSharedValue, withTiming} from '@lmco/core-animation/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {inertProps} from '@lmco/dsgn-sstm/views';
import type {BoundScreenProps, ScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute, useHasSystemBack} from '@lmco/smodule-navigation/views';
import {useEffect, useMemo} from 'react';
import {Keyboard, View} from 'react-native';
import type {MapScreenParams} from '../ids';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {State} from '../state';
import {withKnownPlaces} from '../state';
import {AddressFinder} from './address-finder';
import {AddressMap} from './address-map';
import {MapNotice} from './map-notice';

export {t} from '../texts';

/** Navigation actions for going back: with a button, the browser or a swipe. */
const BACK_ACTIONS: readonly string[] = ['GO_BACK', 'POP'];

const MapEntry = ({state, dispatch, instanceID, navigation}: BoundScreenProps<State, Msg>) => {
  const {styles} = useStyles(stylesheet);
  const {isSuggestionsOpened, navigationParams} = state;
  const position = useSharedValue(0);
  useEffect(() => {
    position.value = withTiming(isSuggestionsOpened ? 1 : 0, {duration: 220});
    if (!isSuggestionsOpened) Keyboard.dismiss();
  }, [isSuggestionsOpened, position]);
  useEffect(
    () =>
      navigation.addListener('beforeRemove', ({data}) => {
        if (data && BACK_ACTIONS.includes(data.action.type)) dispatch(msgs.GO_BACK());
      }),
    [navigation, dispatch],
  );
  const needsBackButton = !useHasSystemBack() || navigationParams.showBackButton !== false;
  return (
    <View style={styles.screen}>
      {/* The raised sheet covers the map and its buttons. */}
      <View style={styles.map} {...(isSuggestionsOpened ? inertProps : undefined)}>
        <AddressMap
          id={instanceID}
          state={state}
          dispatch={dispatch}
          position={position}
          onBackPress={needsBackButton && navigation.canGoBack() ? () => navigation.goBack() : undefined}
        />
      </View>
      {!isSuggestionsOpened && <MapNotice state={state} />}
      <AddressFinder state={state} dispatch={dispatch} position={position} />
    </View>
  );
};

const BoundEntry = connectToRoute(moduleDefinition, MapEntry, withKnownPlaces);

/** An instance lives as long as its route. Other parameters start a new one. */
export const MapScreen = ({route, navigation}: ScreenProps<MapScreenParams | undefined>) => {
  const flags = useMemo(() => ({params: route.params ?? {}}), [route.params]);
  const bound = useMemo(() => ({...route, params: {flags}}), [route, flags]);
  return <BoundEntry route={bound} navigation={navigation} />;
};

const stylesheet = createStyleSheet(({colors}) => ({
  map: {position: 'absolute', inset: 0},
  screen: {flex: 1, overflow: 'hidden', backgroundColor: colors.background.backgroundPrimary},
}));
