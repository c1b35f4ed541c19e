import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import type {TutorialVariant} from '../ids';
import {t} from '../texts';

type StepsProps = {readonly onLinkPress: () => void};

const Steps = ({onLinkPress}: StepsProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <>
      <Typography.BodyM>
        {t('checkout.steps.first.text')}
        <Typography.BodyM style={styles.link} accessibilityRole="link" onPress={onLinkPress}>
          {t('checkout.steps.first.link')}
        </Typography.BodyM>
      </Typography.BodyM>
      <Typography.BodyM>{t('checkout.steps.second')}</Typography.BodyM>
      <Typography.BodyM>{t('checkout.steps.third')}</Typography.BodyM>
    </>
  );
};

type Props = {readonly variant: TutorialVariant; readonly onLinkPress?: (() => void) | undefined};

export const TextsByVariant = ({variant, onLinkPress}: Props) => {
  const {styles} = useStyles(stylesheet);
  const isOfCheckout = variant === 'checkout';
  return (
    <View style={styles.texts}>
      <Typography.H4Bold accessibilityRole="header">
        {t(isOfCheckout ? 'checkout.title' : 'default.title')}
      </Typography.H4Bold>
      {isOfCheckout && onLinkPress ? <Steps onLinkPress={onLinkPress} /> : null}
      <Typography.BodyM>{t(isOfCheckout ? 'checkout.hint' : 'default.confirmationHint')}</Typography.BodyM>
      {variant === 'default_pickup_available' ? (
        <Typography.BodyM>{t('default.pickupHint')}</Typography.BodyM>
      ) : null}
    </View>
  );
};

const stylesheet = createStyleSheet(({paddings}) => ({
  texts: {gap: paddings.x6, padding: paddings.x8},
  link: {textDecorationLine: 'underline'},
}));
