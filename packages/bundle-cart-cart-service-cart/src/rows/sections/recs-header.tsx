import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import type {ENodeTypes} from '../../nodes/node';
import type {RowProps} from '../row';

/** Over the recommendations, which say themselves to readers what they are. */
export const RecsHeader = memo(({node, extraData}: RowProps<ENodeTypes.RECS_HEADER>) => {
  const isRedesign = extraData?.isRecsRedesign ?? false;
  const {styles} = useStyles(stylesheet, {isRedesign});
  const {title} = node.data as {readonly title: string};
  return (
    <View style={styles.ground}>
      <View aria-hidden style={styles.block}>
        <Typography.H4Bold>{title}</Typography.H4Bold>
      </View>
    </View>
  );
});

const stylesheet = createStyleSheet(({paddings, roundings, colors, constants}) => ({
  ground: {flex: 1, backgroundColor: colors.background.backgroundPrimary},
  block: {
    flex: 1,
    paddingHorizontal: paddings.x8,
    paddingBottom: paddings.x8,
    paddingTop: constants.isScreenSmall ? paddings.x8 : paddings.x12,
    variants: {
      isRedesign: {
        true: {
          marginTop: paddings.x4,
          borderTopLeftRadius: roundings.x12,
          borderTopRightRadius: roundings.x12,
          backgroundColor: colors.surface.surfacePrimary,
        },
        false: {backgroundColor: colors.background.backgroundPrimary},
      },
    },
  },
}));
