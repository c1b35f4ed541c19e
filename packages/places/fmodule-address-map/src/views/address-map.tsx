import {Animated, interpolate, type SharedValue, useAnimatedStyle} from '@lmco/core-animation/views';
import {EShippingMethodKind} from '@lmco/core-utils';
import {createStyleSheet, IconNames, Shadows, useStyles} from '@lmco/dsgn-sstm';
import {ButtonRound, Typography} from '@lmco/dsgn-sstm/views';
import {MapView} from '@lmco/utils-map/views';
import type {ReactNode} from 'react';
import {useState} from 'react';
import {View} from 'react-native';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import type {State} from '../state';
import {t} from '../texts';
import {FINDER_HEIGHT} from './address-finder';
import {hasPickupButton, MapOrderPickupButton} from './map-order-pickup-button';
import {HIDDEN_MAP_HEIGHT, Pin} from './pin';

type BarProps = {readonly rightComponent?: ReactNode; readonly centerComponent?: ReactNode};

/** A bar on top of the map. */
export const MapNavigationBar = ({rightComponent, centerComponent}: BarProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.bar}>
      <View style={styles.barCenter}>{centerComponent}</View>
      <View style={styles.barRight}>{rightComponent}</View>
    </View>
  );
};

/**
 * Shows the delivery method if a link has preselected one. If there is a pickup button, that shows it
 * already.
 */
const DeliveryMethodLabel = ({state}: {readonly state: State}) => {
  const {styles} = useStyles(stylesheet);
  const {labelCode} = state.navigationParams;
  const isForPickup = labelCode === EShippingMethodKind.PICKUP && !hasPickupButton(state);
  if (!isForPickup && labelCode !== ALL) return null;
  return (
    <View style={styles.way}>
      <Typography.BodyMBold>{t(isForPickup ? 'pickup' : 'allDelivery')}</Typography.BodyMBold>
    </View>
  );
};

const ALL = 'all';

/** Limits a value to the range from 0 to 1. The floating buttons fade out when the sheet is half raised. */
const clamp = (value: number): number => {
  'worklet';
  return Math.min(1, Math.max(0, value));
};

type Props = {
  readonly id: string;
  readonly state: State;
  readonly dispatch: (msg: Msg) => void;
  readonly position: SharedValue<number>;
  readonly onBackPress?: () => void;
};

/** Points between the sheet and the buttons above it. */
const GAP = 16;

export const AddressMap = ({id, state, dispatch, position, onBackPress}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {pin, map, choseAddress, positionSearch, isSubmitting} = state;
  const [start] = useState({point: map, scale: choseAddress ? 17 : 13});
  const floating = useAnimatedStyle(() => ({
    opacity: interpolate(clamp((position.value - 0.5) / 0.1), [0, 1], [1, 0]),
    marginBottom: interpolate(clamp(position.value), [0, 1], [GAP, FINDER_HEIGHT]),
  }));
  return (
    <>
      <View style={[styles.map, isSubmitting && styles.still]}>
        <MapView
          id={id}
          testID="AddressMap"
          point={start.point}
          scale={start.scale}
          paddings={styles.paddings}
          chosenPoint={pin === 'found' ? choseAddress?.point : undefined}
          onCameraPositionChanged={camera => dispatch(msgs.MAP_MOVED(camera))}
        />
        {pin !== 'unset' && <Pin isAnimationEnabled={pin === 'moving'} testID="AddressPin" />}
      </View>
      <MapNavigationBar
        centerComponent={<DeliveryMethodLabel state={state} />}
        rightComponent={<MapOrderPickupButton state={state} dispatch={dispatch} />}
      />
      {onBackPress && (
        <ButtonRound
          icon={IconNames.arrowsArrowLeft24}
          containerStyle={styles.back}
          shadow={{style: 'soft', size: 'm'}}
          onPress={onBackPress}
          prefixTestID="AddressBack"
        />
      )}
      <Animated.View style={[styles.findMe, floating]}>
        <ButtonRound
          icon={IconNames.deliveryLocation24}
          accessibilityLabel={t('accessibility.findMe')}
          shadow={{style: 'soft', size: 'm'}}
          isLoading={positionSearch === 'asking'}
          onPress={() => dispatch(msgs.FIND_ME())}
          prefixTestID="FindMe"
        />
      </Animated.View>
    </>
  );
};

const stylesheet = createStyleSheet(({colors, paddings}, {insets}) => ({
  // The map ends shortly below the top of the sheet, where it shows only at the round corners.
  map: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    bottom: FINDER_HEIGHT + insets.bottom - HIDDEN_MAP_HEIGHT,
  },
  still: {pointerEvents: 'none'},
  paddings: {top: insets.top, bottom: HIDDEN_MAP_HEIGHT},
  back: {position: 'absolute', left: paddings.x8, top: insets.top + paddings.x6},
  findMe: {position: 'absolute', right: paddings.x8, bottom: FINDER_HEIGHT + insets.bottom},
  bar: {
    position: 'absolute',
    top: insets.top + paddings.x6,
    left: 0,
    right: 0,
    height: 40,
    justifyContent: 'center',
    pointerEvents: 'box-none',
  },
  way: {
    height: 40,
    justifyContent: 'center',
    paddingHorizontal: paddings.x8,
    borderRadius: 20,
    backgroundColor: colors.surface.surfacePrimary,
    ...Shadows.Soft.M,
  },
  barCenter: {alignItems: 'center', pointerEvents: 'box-none'},
  barRight: {position: 'absolute', right: paddings.x8, pointerEvents: 'box-none'},
}));
