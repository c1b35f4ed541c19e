import {Animated, Easing, useAnimatedStyle, useSharedValue, withTiming} from '@lmco/core-animation/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {useEffect} from 'react';
import {View} from 'react-native';
import {t} from '../../texts';
import {getSlide, type ReadingState} from '../state';

type RunningProps = Pick<ReadingState, 'elapsedMs' | 'durationMs' | 'timerStartedAt' | 'isAutoplayOff'> & {
  readonly isDark: boolean;
};

/** Fills up while the slide is visible. */
const Running = ({elapsedMs, durationMs, timerStartedAt, isAutoplayOff, isDark}: RunningProps) => {
  const {styles} = useStyles(stylesheet, {isDark});
  const part = useSharedValue(0);
  useEffect(() => {
    // Continues from the current position: a video that starts late makes the slide longer, but the bar never
    // moves back.
    if (isAutoplayOff) part.set(1);
    else if (timerStartedAt === undefined) part.set(part.get());
    else part.set(withTiming(1, {duration: durationMs - elapsedMs, easing: Easing.linear}));
  }, [part, elapsedMs, durationMs, timerStartedAt, isAutoplayOff]);
  const fill = useAnimatedStyle(() => ({transform: [{scaleX: part.value}]}));
  return <Animated.View style={[styles.fill, fill]} />;
};

/** One segment for each slide of the story. */
export const ReaderProgress = ({reading}: {readonly reading: ReadingState}) => {
  const {stories, story, slide} = reading;
  const isDark = getSlide(reading)?.isDark ?? false;
  const {styles} = useStyles(stylesheet, {isDark});
  const slides = stories[story]?.slides ?? [];
  return (
    <View
      style={styles.row}
      pointerEvents="none"
      role="img"
      accessible
      aria-label={t('accessibility.place', {index: slide + 1, count: slides.length})}
      testID="StoryProgress"
    >
      {slides.map(({id}, index) => (
        <View key={id} style={styles.segment}>
          {index < slide ? <View style={styles.fill} /> : null}
          {index === slide ? <Running key={`${story}/${slide}`} {...reading} isDark={isDark} /> : null}
        </View>
      ))}
    </View>
  );
};

const stylesheet = createStyleSheet(({paddings, roundings, colors}, {insets}) => ({
  row: {
    position: 'absolute',
    top: insets.top + paddings.x4,
    left: paddings.x8,
    right: paddings.x8,
    flexDirection: 'row',
    gap: paddings.x2,
  },
  segment: {
    flex: 1,
    height: 3,
    overflow: 'hidden',
    borderRadius: roundings.Rounded,
    backgroundColor: '#24282B33',
    variants: {isDark: {true: {backgroundColor: '#FFFFFF4D'}}},
  },
  fill: {
    height: '100%',
    transformOrigin: 'left',
    backgroundColor: colors.surface.surfaceAccentBlack,
    variants: {isDark: {true: {backgroundColor: '#FFFFFF'}}},
  },
}));
