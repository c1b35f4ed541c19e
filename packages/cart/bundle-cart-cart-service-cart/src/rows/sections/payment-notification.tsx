import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {combineTestID} from '@lmco/utils-views';
import {memo} from 'react';
import {View} from 'react-native';
import type {ENodeTypes} from '../../nodes/node';
import type {RowProps} from '../row';

export const PaymentNotification = memo(({node, testID}: RowProps<ENodeTypes.PAYMENT_NOTIFICATION>) => {
  const {styles} = useStyles(stylesheet, {withSeparator: node.data.withSeparator});
  return (
    <View testID={combineTestID(testID, 'PaymentNotification')} style={styles.note}>
      <Typography.BodyM style={styles.text}>{node.data.title}</Typography.BodyM>
    </View>
  );
});

const stylesheet = createStyleSheet(({paddings, colors: {background, surface, text}}) => ({
  note: {
    flex: 1,
    paddingVertical: paddings.x12,
    paddingHorizontal: paddings.x8,
    backgroundColor: background.backgroundPrimary,
    variants: {withSeparator: {true: {borderTopWidth: 1, borderTopColor: surface.surfaceSolidTertiary}}},
  },
  text: {color: text.textSecondary},
}));
