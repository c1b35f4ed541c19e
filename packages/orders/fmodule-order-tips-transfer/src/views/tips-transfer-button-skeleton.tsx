import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';

/** Reserves the space of the button until it is known what can be sent. */
export const TipsTransferButtonSkeleton = memo(() => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <View style={styles.footer}>
      <View style={styles.button}>
        <Skeleton padding={0}>
          <Rectangle width="100%" height={56} radius={theme.roundings.x16} />
        </Skeleton>
      </View>
    </View>
  );
});

const stylesheet = createStyleSheet(({components, colors, paddings, roundings}, {insets}) => ({
  footer: {
    ...components.rowAI,
    minHeight: 76,
    paddingTop: paddings.x6,
    paddingHorizontal: paddings.x8,
    paddingBottom: Math.max(paddings.x6, insets.bottom),
    borderTopLeftRadius: roundings.x10,
    borderTopRightRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
  button: {flex: 1},
}));
