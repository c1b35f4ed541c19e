import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import {snippet} from '../texts';

type Props = {
  readonly count: number;
  /** Replaces the count: weighed goods have kilograms. */
  readonly countText?: string | undefined;
};

/** A larger system font would cover the photo. */
const MAX_SCALE = 1.1;

/** The quantity, shown in the corner of a product photo. */
export const ProductCountShield = memo(({count, countText}: Props) => {
  const {styles} = useStyles(stylesheet);
  const text = countText ?? (count ? snippet('count', {count}) : '');
  return (
    <View style={styles.shield}>
      <Typography.BodyXxsBold numberOfLines={1} maxFontSizeMultiplier={MAX_SCALE} style={styles.text}>
        {text}
      </Typography.BodyXxsBold>
    </View>
  );
});

const stylesheet = createStyleSheet(({colors, paddings, roundings}) => ({
  shield: {
    position: 'absolute',
    top: 0,
    right: 0,
    minWidth: 34,
    paddingHorizontal: paddings.x3,
    paddingVertical: paddings.x1,
    borderBottomLeftRadius: roundings.x4,
    backgroundColor: colors.background.backgroundOverlay,
  },
  text: {color: colors.text.onDarkTextPrimary, textAlign: 'center'},
}));
