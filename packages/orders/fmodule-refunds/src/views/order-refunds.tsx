import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, Divider, Icon, LabeledValue, Typography} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {t, tOrder} from '../texts';

type Props = {readonly onPress: () => void};

/** Shown on the screen of an order that has refunds. */
export const OrderRefunds = ({onPress}: Props) => (
  <LabeledValue
    icon={IconNames.profileRefunds24}
    label={t('ofOrder.title')}
    value={t('ofOrder.label')}
    onPress={onPress}
    testID="OrderRefunds"
  />
);

/** A quick way to ask for a refund of a delivered order. */
export const FastRefundEntryPoint = ({onPress}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.block} testID="FastRefund">
      <Divider />
      <View style={styles.row}>
        <Icon name={IconNames.notificationInfo16} size={16} />
        <Typography.BodyM style={styles.text}>{tOrder('fastRefund.description')}</Typography.BodyM>
      </View>
      <ButtonDefault
        size="l"
        buttonStyle="secondary"
        title={{text: tOrder('fastRefund.button'), style: 'semibold'}}
        onPress={onPress}
        prefixTestID="FastRefund"
      />
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, components, paddings}) => ({
  block: {gap: paddings.x6},
  row: {...components.row, gap: paddings.x4},
  text: {flex: 1, color: colors.text.textSecondary},
}));
