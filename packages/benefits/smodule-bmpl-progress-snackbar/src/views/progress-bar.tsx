import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {motion, Typography} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import type {ProgressItem as Step} from '../progress';
import {t} from '../texts';

const WidthAnimatedView = motion.withStyleTransition(View, ['width'], 240);

const ProgressItem = ({targetQuantity, discountPercent, reachedPercent}: Step) => {
  const {styles} = useStyles(stylesheet, {isReached: reachedPercent === 100});
  return (
    <View style={styles.item}>
      <View style={styles.track}>
        <WidthAnimatedView style={[styles.fill, {width: `${reachedPercent}%`}]} />
      </View>
      <View style={styles.texts}>
        <Typography.BodyXs style={styles.quantity}>
          {t('itemsQuantity', {quantity: targetQuantity})}
        </Typography.BodyXs>
        <Typography.BodyXsBold style={styles.discount}>
          {t('discount', {discount: discountPercent})}
        </Typography.BodyXsBold>
      </View>
    </View>
  );
};

/** A progress bar with a segment for each step of the discount. */
export const ProgressBar = ({bmplProgressItems}: {readonly bmplProgressItems: readonly Step[]}) => {
  const {styles} = useStyles(stylesheet, {isReached: false});
  return bmplProgressItems.length > 0 ? (
    <View style={styles.bar} aria-hidden>
      {bmplProgressItems.map(item => (
        <ProgressItem key={item.targetQuantity} {...item} />
      ))}
    </View>
  ) : null;
};

const HEIGHT = 4;

const stylesheet = createStyleSheet(({components, paddings, roundings, colors: {surface, text}}) => ({
  bar: {flexDirection: 'row', gap: paddings.x2},
  item: {flex: 1, gap: paddings.x2},
  track: {
    ...components.hidden,
    height: HEIGHT,
    borderRadius: roundings.Rounded,
    backgroundColor: surface.surfaceSolidTertiary,
  },
  fill: {height: HEIGHT, borderRadius: roundings.Rounded, backgroundColor: text.textPrimary},
  // At the end of the segment, because that is where the step is reached.
  texts: {flexDirection: 'row', justifyContent: 'flex-end', gap: paddings.x2},
  quantity: {color: text.textTertiary},
  discount: {variants: {isReached: {true: {color: text.textPrimary}, false: {color: text.textTertiary}}}},
}));
