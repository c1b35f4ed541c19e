import {Animated, interpolate, type SharedValue, useAnimatedStyle} from '@lmco/core-animation/views';
import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonRound, Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import {t} from '../texts';
import {
  HEADER_HEIGHT,
  MIDDLE_TITLE_FONT_SIZE,
  MIDDLE_TITLE_LINE_HEIGHT,
  STOP_TRIGGER_POSITION,
  TRIGGER_POSITION,
} from './measures';

type Props = {readonly scrollY: SharedValue<number>; readonly onBackPress: () => void};

/** Header above the list. It shows the title when the list's own title has scrolled away. */
export const ScreenHeader = memo(({scrollY, onBackPress}: Props) => {
  const {styles} = useStyles(stylesheet);
  const appearing = useAnimatedStyle(() => ({
    opacity: interpolate(scrollY.value, [TRIGGER_POSITION, STOP_TRIGGER_POSITION], [0, 1], 'clamp'),
  }));
  return (
    <View style={styles.bar}>
      <ButtonRound
        icon={IconNames.arrowsArrowLeft24}
        style="secondary"
        accessibilityLabel={t('accessibility.back')}
        onPress={onBackPress}
        prefixTestID="OrderedListBack"
      />
      <Animated.View aria-hidden style={[styles.middle, appearing]}>
        <Typography.H4Bold numberOfLines={1} style={styles.middleTitle}>
          {t('screen.title')}
        </Typography.H4Bold>
      </Animated.View>
    </View>
  );
});

/** The large title, which scrolls away with the list. */
export const ListHeader = memo(() => {
  const {styles} = useStyles(stylesheet);
  return (
    <Typography.H3Bold accessibilityRole="header" aria-level={1} style={styles.listTitle}>
      {t('screen.title')}
    </Typography.H3Bold>
  );
});

const stylesheet = createStyleSheet(({colors, components, paddings}, {insets}) => ({
  bar: {
    ...components.rowAI,
    height: HEADER_HEIGHT + insets.top,
    paddingTop: insets.top,
    paddingHorizontal: paddings.x8,
    backgroundColor: colors.surface.surfacePrimary,
  },
  // The same space on the right as the button takes on the left, so that the title is centred.
  middle: {flex: 1, alignItems: 'center', paddingRight: 40},
  middleTitle: {fontSize: MIDDLE_TITLE_FONT_SIZE, lineHeight: MIDDLE_TITLE_LINE_HEIGHT},
  listTitle: {paddingHorizontal: paddings.x8, paddingBottom: paddings.x8},
}));
