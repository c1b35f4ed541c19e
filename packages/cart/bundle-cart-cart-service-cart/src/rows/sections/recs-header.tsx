import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import type {ENodeTypes} from '../../nodes/node';
import type {RowProps} from '../row';

/** The title above the recommended products. */
export const RecsHeader = memo(({node}: RowProps<ENodeTypes.RECS_HEADER>) => (
  <View style={useStyles(stylesheet).styles.header}>
    <Typography.H4Bold accessibilityRole="header">{node.data.title}</Typography.H4Bold>
  </View>
));

const stylesheet = createStyleSheet(({paddings}) => ({
  header: {paddingHorizontal: paddings.x8, paddingTop: paddings.x8},
}));
