import {Animated, useAnimatedStyle, useSharedValue, withTiming} from '@lmco/core-animation/views';
import {createStyleSheet, Shadows, useStyles} from '@lmco/dsgn-sstm';
import {useEffect} from 'react';
import {View} from 'react-native';

/** Points of the map that are hidden behind the sheet. The map is visible at the sheet's round corners. */
export const HIDDEN_MAP_HEIGHT = 60;

const LIFT_HEIGHT = 8;

type Props = {
  /** Lifts the pin while the map moves. */
  readonly isAnimationEnabled: boolean;
  readonly testID?: string;
};

/** The pin stays in the middle while the map moves. Its tip marks the point. */
export const Pin = ({isAnimationEnabled, testID}: Props) => {
  const {styles} = useStyles(stylesheet);
  const lift = useSharedValue(0);
  useEffect(() => {
    lift.value = withTiming(isAnimationEnabled ? -LIFT_HEIGHT : 0, {duration: 140});
  }, [isAnimationEnabled, lift]);
  const lifted = useAnimatedStyle(() => ({transform: [{translateY: lift.value}]}));
  return (
    <View style={styles.area} testID={testID}>
      <View style={styles.spot}>
        <View style={styles.shade} />
        <Animated.View style={[styles.pin, lifted]}>
          <View style={styles.head}>
            <View style={styles.dot} />
          </View>
          <View style={styles.leg} />
        </Animated.View>
      </View>
    </View>
  );
};

const stylesheet = createStyleSheet(({colors}, {insets}) => ({
  area: {
    position: 'absolute',
    top: insets.top,
    bottom: HIDDEN_MAP_HEIGHT,
    left: 0,
    right: 0,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  spot: {width: 44, height: 0, alignItems: 'center'},
  shade: {
    position: 'absolute',
    top: -3,
    width: 14,
    height: 5,
    borderRadius: 5,
    backgroundColor: colors.surface.surfaceAccentBlack,
    opacity: 0.2,
  },
  pin: {position: 'absolute', bottom: 0, alignItems: 'center'},
  head: {
    width: 44,
    height: 44,
    borderRadius: 22,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.surface.surfaceAccentBlack,
    ...Shadows.Hard.M,
  },
  dot: {width: 16, height: 16, borderRadius: 8, backgroundColor: colors.surface.surfaceAccent},
  leg: {
    width: 3,
    height: 14,
    borderBottomLeftRadius: 2,
    borderBottomRightRadius: 2,
    backgroundColor: colors.surface.surfaceAccentBlack,
  },
}));
