import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, Illustration, Typography} from '@lmco/dsgn-sstm/views';
import {ScrollView, View} from 'react-native';
import thanksForTips from '../../assets/thanks-for-tips.webp';
import {formatSum} from '../format';
import type {SelectedState} from '../selector';
import {t} from '../texts';

type Props = {
  readonly state: Pick<SelectedState, 'userName' | 'transfer' | 'hasOthers'>;
  readonly onClose: () => void;
  readonly onNext: () => void;
};

/** Says that the money has arrived, who got it, and how much. */
export const ThanksForTips = ({state, onClose, onNext}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {userName, transfer, hasOthers} = state;
  return (
    <View style={styles.screen} testID="TipsThanks">
      <ScrollView contentContainerStyle={styles.content}>
        <Illustration source={thanksForTips} width={160} height={160} />
        <Typography.H3Bold style={styles.centred} accessibilityRole="header" aria-level={1}>
          {userName ? t('thankYouUserName', {userName}) : t('thankYouEmptyName')}
        </Typography.H3Bold>
        {transfer ? (
          <View style={styles.sum} accessible>
            <Typography.BodyM style={styles.quiet}>
              {t('sent', {name: transfer.partnerName || t('yourTorvenDefaultName')})}
            </Typography.BodyM>
            <Typography.H3Bold>{formatSum(transfer.amount)}</Typography.H3Bold>
          </View>
        ) : null}
      </ScrollView>
      <View style={styles.buttons}>
        {hasOthers ? (
          <ButtonDefault size="xl" buttonStyle="secondary" title={t('payOneMoreTips')} onPress={onNext} />
        ) : null}
        <ButtonDefault size="xl" title={t('close')} onPress={onClose} prefixTestID="tips_thanks_close" />
      </View>
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, paddings}, {insets}) => ({
  screen: {flex: 1, paddingTop: insets.top, backgroundColor: colors.surface.surfacePrimary},
  content: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: paddings.x8,
    padding: paddings.x8,
  },
  centred: {textAlign: 'center'},
  sum: {alignItems: 'center'},
  quiet: {color: colors.text.textTertiary},
  buttons: {gap: paddings.x4, padding: paddings.x8, paddingBottom: Math.max(paddings.x8, insets.bottom)},
}));
