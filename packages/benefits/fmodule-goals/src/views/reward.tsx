import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {TextWithVektoIcon} from '@lmco/fmodule-olva-loyalty-balance/views';
import {memo} from 'react';
import {View} from 'react-native';

/** The reward of a goal in a speech bubble. */
export const Reward = memo(({value}: {readonly value: string}) => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <View style={styles.badge}>
      <TextWithVektoIcon
        text={value}
        textStyle={styles.text}
        iconColor={theme.colors.text.inverseTextPrimary}
      />
      <View style={styles.tail} />
    </View>
  );
});

const TAIL_SIZE = 16;

const stylesheet = createStyleSheet(({colors, paddings, roundings, typography}) => ({
  badge: {
    alignSelf: 'center',
    marginBottom: TAIL_SIZE,
    paddingVertical: paddings.x4,
    paddingHorizontal: paddings.x8,
    borderRadius: roundings.x8,
    backgroundColor: colors.surface.surfaceAccentBlack,
  },
  text: {...typography.H3Bold, color: colors.text.inverseTextPrimary},
  // A triangle, made of the upper border only.
  tail: {
    position: 'absolute',
    bottom: -TAIL_SIZE,
    left: 16,
    width: 0,
    height: 0,
    borderTopWidth: TAIL_SIZE,
    borderRightWidth: 20,
    borderTopColor: colors.surface.surfaceAccentBlack,
    borderRightColor: 'transparent',
  },
}));
