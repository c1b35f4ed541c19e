import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Switch, Typography} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {t} from '../texts';

type Props = {
  readonly feeFlag: boolean;
  readonly feeValueFormatted: string;
  readonly onFeeFlagToggle: () => void;
};

export const TipsFee = ({feeFlag, feeValueFormatted: fee, onFeeFlagToggle}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.row}>
      <View style={styles.texts}>
        <Typography.BodyMBold>{t('payFee', {fee})}</Typography.BodyMBold>
        <Typography.BodyS style={styles.subtitle}>{t('partnerWillReceiveWholeAmount')}</Typography.BodyS>
      </View>
      <Switch
        isChecked={feeFlag}
        onValueChange={onFeeFlagToggle}
        accessibilityLabel={t('payFee', {fee})}
        prefixTestID="tips_fee"
      />
    </View>
  );
};

const stylesheet = createStyleSheet(({components, colors, paddings}) => ({
  row: {...components.rowAI, gap: paddings.x6, marginTop: paddings.x10},
  texts: {flex: 1},
  subtitle: {color: colors.text.textTertiary},
}));
