import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {PressArea, SwitchTrack, Typography} from '@lmco/dsgn-sstm/views';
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
    <PressArea
      role="switch"
      aria-checked={feeFlag}
      aria-label={t('payFee', {fee})}
      onPress={onFeeFlagToggle}
      style={styles.row}
      testID="tips_fee"
    >
      <View style={styles.texts}>
        <Typography.BodyMBold>{t('payFee', {fee})}</Typography.BodyMBold>
        <Typography.BodyS style={styles.subtitle}>{t('partnerWillReceiveWholeAmount')}</Typography.BodyS>
      </View>
      <SwitchTrack isChecked={feeFlag} />
    </PressArea>
  );
};

const stylesheet = createStyleSheet(({components, colors, paddings}) => ({
  row: {...components.rowAI, gap: paddings.x6, marginTop: paddings.x10},
  texts: {flex: 1},
  subtitle: {color: colors.text.textTertiary},
}));
