import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {LineControl, ModalContainer, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {useScreenNameAnnounce} from '@lmco/fmodule-accessibility-utils/views';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {View} from 'react-native';
import type {Msg} from '../messages';
import {goBack, makeDeliveryConditionsButtonPressedMsg, makeOpenUrl, onDolyamePress} from '../messages';
import {moduleDefinition} from '../module';
import type {State} from '../state';
import {t} from '../texts';

export {t} from '../texts';

type Props = Pick<BoundScreenProps<State, Msg>, 'state' | 'dispatch'>;

const ModalAboutService = ({state: {offerLink, privacyTermsLink}, dispatch}: Props) => {
  const {styles, theme} = useStyles(stylesheet);
  useScreenNameAnnounce(t('accessibility.screenName'));
  const color = theme.colors.text.textTertiary;
  const close = () => dispatch(goBack);
  const links = [
    {title: t('links.offer'), url: offerLink},
    {title: t('links.privacyTerms'), url: privacyTermsLink},
  ];
  return (
    <ModalContainer
      onOverlayPress={close}
      modalHeader={{
        type: 'BottomSheetHeader',
        title: t('aboutService'),
        hasCloseButton: true,
        closeButtonAccessibilityLabel: t('accessibility.closeBtn'),
        onClosePress: close,
      }}
      prefixTestID="AboutService"
    >
      <View style={styles.rows}>
        <LineControl
          icon={{name: IconNames.paymentParts24, size: 'l', color}}
          title={t('buttons.dolyameInstallment')}
          onPress={() => dispatch(onDolyamePress)}
          prefixTestID="AboutServiceDolyame"
        />
        <LineControl
          icon={{name: IconNames.deliveryCourier24, size: 'l', color}}
          title={t('buttons.deliveryAndPayment')}
          onPress={() => dispatch(makeDeliveryConditionsButtonPressedMsg({}))}
          prefixTestID="AboutServiceDelivery"
        />
      </View>
      <View style={styles.links}>
        {links.map(({title, url}) =>
          url ? (
            <PressArea
              key={title}
              role="link"
              drawnHeight={20}
              onPress={() => dispatch(makeOpenUrl(url))}
              style={({pressed}) => pressed && styles.pressed}
            >
              <Typography.BodyS style={styles.link}>{title}</Typography.BodyS>
            </PressArea>
          ) : null,
        )}
      </View>
    </ModalContainer>
  );
};

export const ModalAboutServicesView = connectToRoute(moduleDefinition, ModalAboutService);

const stylesheet = createStyleSheet(({colors, components, paddings}) => ({
  rows: {gap: paddings.x12, padding: paddings.x8},
  links: {...components.row, flexWrap: 'wrap', gap: paddings.x8, padding: paddings.x8},
  link: {color: colors.text.textSecondary},
  pressed: {opacity: 0.6},
}));
