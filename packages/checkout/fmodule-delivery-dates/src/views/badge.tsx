import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import {BADGE_OVERHANG} from '../measures';
import {badgeTexts} from '../texts';

/** Marks the nearest time slot, in the upper right corner of its tile. */
export const Badge = memo<{readonly positionStyle?: StyleProp<ViewStyle>}>(({positionStyle}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={[styles.badge, positionStyle]}>
      <Typography.BodyXsBold style={styles.text} numberOfLines={1} maxFontSizeMultiplier={1}>
        {badgeTexts('title')}
      </Typography.BodyXsBold>
    </View>
  );
});

const stylesheet = createStyleSheet(({colors, paddings, roundings}) => ({
  badge: {
    position: 'absolute',
    top: -BADGE_OVERHANG,
    right: -4,
    paddingHorizontal: paddings.x4,
    paddingVertical: paddings.x1,
    borderRadius: roundings.x6,
    backgroundColor: colors.text.textPrimary,
  },
  text: {color: colors.text.inverseTextPrimary},
}));
