import {
  Animated,
  interpolate,
  type SharedValue,
  useAnimatedStyle,
  useDerivedValue,
} from '@lmco/core-animation/views';
import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonRound} from '@lmco/dsgn-sstm/views';
import type {ReactNode} from 'react';
import {View} from 'react-native';
import {t} from '../texts';
import {FIELD_HEIGHT, type HeaderMeasures} from './measures';

/** Width of the round back button with its margin. */
const BACK_BUTTON_SPACE = 48;

type Props = {
  readonly measures: HeaderMeasures;
  /** Scroll position of the screen. */
  readonly offset: SharedValue<number>;
  readonly picture: ReactNode;
  readonly field: ReactNode;
  readonly retailers: ReactNode;
  readonly filters: ReactNode;
  readonly onBack: () => void;
};

/**
 * The picture scrolls away, and in low windows the stores too. The search field and the chips stay, next to
 * the back button.
 */
export const AnimatedHeader = (props: Props) => {
  const {measures, offset, picture, field, retailers, filters, onBack} = props;
  const {fieldTop, shelvesTop, maxOffset, shelvesTravel} = measures;
  const {styles} = useStyles(stylesheet);
  const up = useDerivedValue(() => Math.min(Math.max(offset.value, 0), maxOffset));
  const scrollStyle = useAnimatedStyle(() => ({transform: [{translateY: -up.value}]}));
  const shelvesStyle = useAnimatedStyle(
    () => ({
      transform: [{translateY: -Math.min(Math.max(offset.value, 0), maxOffset + shelvesTravel)}],
    }),
    [maxOffset, shelvesTravel],
  );
  const fieldStyle = useAnimatedStyle(
    () => ({
      paddingLeft:
        16 +
        interpolate(up.value, [maxOffset - BACK_BUTTON_SPACE, maxOffset], [0, BACK_BUTTON_SPACE], 'clamp'),
    }),
    [maxOffset],
  );
  const backgroundStyle = useAnimatedStyle(() => ({opacity: up.value >= maxOffset - 1 ? 1 : 0}), [maxOffset]);
  return (
    <View style={styles.header} pointerEvents="box-none">
      <Animated.View style={[styles.part, styles.untouched, scrollStyle]}>{picture}</Animated.View>
      <Animated.View style={[styles.part, styles.shelves, {top: shelvesTop}, shelvesStyle]}>
        {retailers}
        {filters}
      </Animated.View>
      <Animated.View style={[styles.part, styles.untouched, styles.ground, backgroundStyle]} />
      <Animated.View style={[styles.part, styles.field, {top: fieldTop}, scrollStyle, fieldStyle]}>
        {field}
      </Animated.View>
      <View style={styles.back}>
        <ButtonRound
          icon={IconNames.arrowsArrowLeft24}
          style="white"
          accessibilityLabel={t('accessibility.back')}
          onPress={onBack}
          prefixTestID="PromoSearchBack"
        />
        {/* A white button would be invisible on the white background. */}
        <Animated.View aria-hidden style={[styles.onWhite, backgroundStyle]}>
          <ButtonRound icon={IconNames.arrowsArrowLeft24} style="secondary" />
        </Animated.View>
      </View>
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, paddings, roundings}, {insets}) => ({
  header: {position: 'absolute', top: 0, left: 0, right: 0, zIndex: 1},
  part: {position: 'absolute', left: 0, right: 0},
  // Dragging the picture must scroll the screen.
  untouched: {pointerEvents: 'none'},
  shelves: {
    borderBottomLeftRadius: roundings.x12,
    borderBottomRightRadius: roundings.x12,
    backgroundColor: colors.surface.surfacePrimary,
  },
  ground: {
    top: 0,
    height: insets.top + FIELD_HEIGHT / 2,
    backgroundColor: colors.surface.surfacePrimary,
  },
  field: {
    height: FIELD_HEIGHT,
    paddingTop: 6,
    paddingRight: paddings.x8,
    borderTopLeftRadius: roundings.x12,
    borderTopRightRadius: roundings.x12,
    backgroundColor: colors.surface.surfacePrimary,
  },
  onWhite: {position: 'absolute', pointerEvents: 'none'},
  back: {position: 'absolute', top: insets.top + 10, left: paddings.x8},
}));
