import {type SharedValue, scheduleOnRN, useAnimatedReaction} from '@lmco/core-animation/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {motion, Path, Svg} from '@lmco/dsgn-sstm/views';
import {memo, useState} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';

export type GiftBlockAnimationProps = {
  readonly showStars: SharedValue<boolean>;
  readonly style?: StyleProp<ViewStyle>;
};

/** The centre and half the height of each star, within the 88 points of the gift's block. */
const FIRST_STARS = [
  [14, 22, 7],
  [75, 60, 6],
] as const;
const LATER_STARS = [
  [74, 17, 5],
  [13, 64, 4],
] as const;

/** Returns the path of a star with four points and sides that curve inwards. */
const drawStar = ([x, y, r]: readonly [x: number, y: number, r: number]): string => {
  const ends = [
    [x + r, y],
    [x, y + r],
    [x - r, y],
    [x, y - r],
  ];
  return `M${x} ${y - r}${ends.map(([toX, toY]) => `Q${x} ${y} ${toX} ${toY}`).join('')}Z`;
};

/** The type `ViewStyle` has no animations. */
const DELAYED_STYLE = {animationDelay: '1s'} as object as ViewStyle;

const Stars = ({stars}: {readonly stars: typeof FIRST_STARS | typeof LATER_STARS}) => {
  const {theme} = useStyles(stylesheet);
  return (
    <Svg width="100%" height="100%" viewBox="0 0 88 88">
      <Path d={stars.map(drawStar).join('')} fill={theme.colors.surface.surfaceBadgeGold} />
    </Svg>
  );
};

/** Stars that twinkle in turn around a gift. They stand still if the customer prefers reduced motion. */
export const GiftBlockAnimation = memo(({showStars, style}: GiftBlockAnimationProps) => {
  const {styles} = useStyles(stylesheet);
  const [isVisible, setVisible] = useState(() => showStars.get());
  useAnimatedReaction(
    () => showStars.value,
    isShown => scheduleOnRN(setVisible, isShown),
  );
  return isVisible ? (
    <View style={[styles.box, style]} aria-hidden>
      <motion.PulsingView style={styles.layer}>
        <Stars stars={FIRST_STARS} />
      </motion.PulsingView>
      <motion.PulsingView style={[styles.layer, DELAYED_STYLE]}>
        <Stars stars={LATER_STARS} />
      </motion.PulsingView>
    </View>
  ) : null;
});

const stylesheet = createStyleSheet(() => ({
  box: {position: 'absolute', inset: 0, pointerEvents: 'none'},
  layer: {position: 'absolute', inset: 0},
}));
