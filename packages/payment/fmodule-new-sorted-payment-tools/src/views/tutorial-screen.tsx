import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, Icon, ModalContainer, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import type {ScreenParams} from '@lmco/smodule-navigation';
import type {ScreenProps} from '@lmco/smodule-navigation/views';
import {memo} from 'react';
import {View} from 'react-native';
import {tWays} from '../card-texts';
import type {TUTORIAL_TOOL_ROUTE_NAME} from '../ids';
import {sortedPaymentTools} from '../ids';
import {msgs} from '../messages';

export {tWays} from '../card-texts';

type HeaderProps = {readonly title: string; readonly onClosePress: () => void};

export const PaymentToolDescriptionHeader = memo<HeaderProps>(({title, onClosePress}) => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <View style={styles.header}>
      <PressArea role="button" aria-label={tWays('close')} onPress={onClosePress} style={styles.cross}>
        <Icon name={IconNames.lineCross16} size={16} color={theme.colors.text.textPrimary} />
      </PressArea>
      <Typography.H5Bold accessibilityRole="header">{title}</Typography.H5Bold>
    </View>
  );
});

/**
 * Explains how to pay with the QR code of the courier. After the customer has confirmed it, it isn't shown
 * again.
 */
export const PaymentToolsDescriptionScreen = ({
  navigation,
  route,
}: ScreenProps<ScreenParams<typeof TUTORIAL_TOOL_ROUTE_NAME>>) => {
  const {styles, theme} = useStyles(stylesheet);
  const {kind, instanceId} = route.params;
  const close = () => navigation.goBack();
  const submit = () => {
    sortedPaymentTools.dispatch(msgs.tutorialCompleted(kind), instanceId);
    close();
  };
  return (
    <ModalContainer onOverlayPress={close} prefixTestID="PaymentToolDescription">
      <PaymentToolDescriptionHeader title={tWays('pavoqr-title')} onClosePress={close} />
      <View style={styles.body}>
        <View style={styles.mark}>
          <Icon name={IconNames.cartQRSquare24} size={48} color={theme.colors.text.textPrimary} />
        </View>
        <Typography.H4Bold style={styles.text}>{tWays('pavoqr-subTitle')}</Typography.H4Bold>
        <Typography.BodyM style={[styles.text, styles.quiet]}>{tWays('pavoqr-description')}</Typography.BodyM>
      </View>
      <View style={styles.button}>
        <ButtonDefault
          size="xl"
          title={tWays('paymentToolDescriptionSubmit')}
          onPress={submit}
          prefixTestID="PaymentToolDescription"
        />
      </View>
    </ModalContainer>
  );
};

const stylesheet = createStyleSheet(({components, paddings, roundings, colors: {surface, text}}) => ({
  header: {...components.rowAI, padding: paddings.x8},
  cross: {marginRight: paddings.x4},
  body: {...components.aic, gap: paddings.x4, paddingHorizontal: paddings.x8, paddingVertical: paddings.x6},
  mark: {
    ...components.aic,
    justifyContent: 'center',
    width: 96,
    height: 96,
    marginBottom: paddings.x4,
    borderRadius: roundings.x10,
    backgroundColor: surface.surfaceSolidSecondary,
  },
  text: {textAlign: 'center'},
  quiet: {color: text.textSecondary},
  button: {padding: paddings.x8},
}));
