import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, Typography} from '@lmco/dsgn-sstm/views';
import {memo, type PropsWithChildren} from 'react';
import {View} from 'react-native';

const ICON = 24;

/** The icon of the programme, the offer, and an element to press. */
export const InstallmentHeader = memo(({title, children}: PropsWithChildren<{readonly title: string}>) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.row}>
      <Icon name={IconNames.paymentPaymentInParts24} size={ICON} />
      <Typography.BodyM style={styles.title}>{title}</Typography.BodyM>
      {children}
    </View>
  );
});

const stylesheet = createStyleSheet(({components, paddings}) => ({
  row: {...components.rowAI, gap: paddings.x4},
  title: {flex: 1},
}));
