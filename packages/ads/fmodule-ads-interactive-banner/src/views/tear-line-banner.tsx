import {
  Animated,
  scheduleOnRN,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from '@lmco/core-animation/views';
import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon} from '@lmco/dsgn-sstm/views';
import {useCallback, useMemo, useRef} from 'react';
import {View} from 'react-native';
import {Gesture, GestureDetector} from 'react-native-gesture-handler';
import {msgs} from '../messages';
import {BANNER_HEIGHT} from '../scratching';
import {t} from '../texts';
import {CoverTexts} from './cover';
import {Gift} from './gift';
import type {BannerProps} from './props';

/** Distance of a pull that opens the banner, in points. */
const OPEN_DISTANCE = 120;
const COVER_EXIT_OFFSET = -600;
const COVER_EXIT_MS = 250;

/** The customer pulls the cover off to the left. */
export const TearLineBanner = ({state, dispatch, onCopy}: BannerProps) => {
  const {styles, theme} = useStyles(stylesheet);
  const {promocode, bannerDescription, isCracked} = state.data;
  const pullOffset = useSharedValue(0);
  const hasStarted = useRef(false);
  const startPull = useCallback(() => {
    if (!hasStarted.current) dispatch(msgs.BANNER_INTERACTED());
    hasStarted.current = true;
  }, [dispatch]);
  const openBanner = useCallback(() => dispatch(msgs.BANNER_CRACKED()), [dispatch]);
  const pan = useMemo(
    () =>
      Gesture.Pan()
        .activeOffsetX([-8, 8])
        .onStart(() => {
          scheduleOnRN(startPull);
        })
        .onUpdate(({translationX}) => {
          pullOffset.value = Math.min(0, translationX);
        })
        .onEnd(({translationX}) => {
          if (translationX > -OPEN_DISTANCE) {
            pullOffset.value = withTiming(0, {duration: 200});
            return;
          }
          pullOffset.value = withTiming(COVER_EXIT_OFFSET, {duration: COVER_EXIT_MS});
          scheduleOnRN(openBanner);
        }),
    [pullOffset, startPull, openBanner],
  );
  const place = useAnimatedStyle(() => ({transform: [{translateX: pullOffset.value}]}));
  return (
    <View style={styles.banner} testID="TearLineBanner">
      <View
        aria-hidden={!isCracked}
        importantForAccessibility={isCracked ? 'auto' : 'no-hide-descendants'}
        pointerEvents={isCracked ? 'auto' : 'none'}
      >
        <Gift promocode={promocode} onCopy={isCracked ? onCopy : undefined} />
      </View>
      {isCracked ? null : (
        <GestureDetector gesture={pan} touchAction="pan-y">
          <Animated.View collapsable={false} style={[styles.cover, place]}>
            <CoverTexts description={bannerDescription} hint={t('pullLeft')} onOpen={openBanner} />
            <View style={styles.edge} pointerEvents="none">
              <Icon name={IconNames.chevronsChevronLeft24} color={theme.colors.text.textPrimary} />
            </View>
          </Animated.View>
        </GestureDetector>
      )}
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, components, paddings, roundings}) => ({
  banner: {...components.hidden, height: BANNER_HEIGHT, borderRadius: roundings.x10},
  cover: {position: 'absolute', inset: 0, backgroundColor: colors.surface.surfaceAccent},
  // The line along which it tears.
  edge: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: 0,
    justifyContent: 'center',
    paddingHorizontal: paddings.x2,
    borderLeftWidth: 2,
    borderStyle: 'dashed',
    borderColor: colors.surface.surfacePrimary,
  },
}));
