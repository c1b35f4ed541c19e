import type {BoundProps} from '@lmco/core-runtime/views';
import {connect} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ClosableModalContainer, Typography} from '@lmco/dsgn-sstm/views';
import {useScreenNameAnnounce} from '@lmco/fmodule-accessibility-utils/views';
import type {ScreenParams} from '@lmco/smodule-navigation';
import type {ScreenProps} from '@lmco/smodule-navigation/views';
import {ScrollView, useWindowDimensions, View} from 'react-native';
import type {OLVA_PRIME_PARTNER_OFFER_DETAILS_MODAL} from '../ids';
import type {Msg} from '../messages';
import {moduleDefinition} from '../module';
import type {State} from '../state';
import {hasDataPrimeState} from '../state';
import {SaleAction} from './sale-action';

export {t} from '../texts';

/**
 * The height that must stay visible around the text: the header, the button, and the screen behind the sheet.
 */
const HEIGHT_AROUND_TEXT = 228;

type Props = BoundProps<State, Msg> &
  ScreenProps<ScreenParams<typeof OLVA_PRIME_PARTNER_OFFER_DETAILS_MODAL>>;

/** The benefits of the subscription at one partner. */
const PartnerModal = ({state, dispatch, route, navigation}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {height} = useWindowDimensions();
  const {partner: title} = route.params;
  useScreenNameAnnounce(title);
  const partner = hasDataPrimeState(state)
    ? state.offer.partnersModalsBlock.partners.find(known => known.title === title)
    : undefined;
  return (
    <ClosableModalContainer testID="OlvaPrimePartnerModal" onClosePress={() => navigation.goBack()}>
      <ScrollView style={{maxHeight: height - HEIGHT_AROUND_TEXT}} contentContainerStyle={styles.content}>
        <Typography.H3Bold accessibilityRole="header">{title}</Typography.H3Bold>
        {partner && (
          <>
            <Typography.BodyL>{partner.details.subtitle}</Typography.BodyL>
            {partner.details.benefits.map(benefit => (
              <View key={benefit} style={styles.benefit}>
                <View style={styles.dot} />
                <Typography.BodyL style={styles.text}>{benefit}</Typography.BodyL>
              </View>
            ))}
            {partner.details.text ? (
              <Typography.BodyM style={styles.note}>{partner.details.text}</Typography.BodyM>
            ) : null}
          </>
        )}
      </ScrollView>
      {hasDataPrimeState(state) && (
        <View style={styles.action}>
          <SaleAction state={state} dispatch={dispatch} />
        </View>
      )}
    </ClosableModalContainer>
  );
};

export const PartnerOfferDetailsModal = connect(moduleDefinition, PartnerModal);

const stylesheet = createStyleSheet(({colors, paddings}) => ({
  content: {gap: paddings.x6, paddingHorizontal: paddings.x8},
  benefit: {flexDirection: 'row', gap: paddings.x5},
  dot: {
    width: 6,
    height: 6,
    marginTop: 9,
    borderRadius: 3,
    backgroundColor: colors.text.textSecondary,
  },
  text: {flex: 1, color: colors.text.textSecondary},
  note: {color: colors.text.textTertiary},
  action: {padding: paddings.x8, paddingTop: paddings.x10},
}));
