import type {BoundProps} from '@lmco/core-runtime/views';
import {connect} from '@lmco/core-runtime/views';
import {ScreenWithHeader} from '@lmco/dsgn-sstm/views';
import type {ScreenParams} from '@lmco/smodule-navigation';
import type {ScreenProps} from '@lmco/smodule-navigation/views';
import type {OLVA_PRIME_NATIVE_SALE_V2} from '../ids';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {OfferState, State} from '../state';
import {t} from '../texts';
import {Benefits, Intro, PartnersList, PartnerTiles} from './blocks';
import {OfferFrame} from './offer-frame';
import {SaleAction} from './sale-action';
import {SaleBody} from './sale-body';
import {useSaleScreen} from './use-sale-screen';

export {t} from '../texts';

type OfferProps = {readonly state: OfferState; readonly dispatch: (msg: Msg) => void};

const OfferPage = ({state, dispatch}: OfferProps) => {
  const {offer, badges} = state;
  return (
    <OfferFrame action={<SaleAction state={state} dispatch={dispatch} />}>
      <Intro title={offer.title} />
      <Benefits benefits={offer.benefits} badges={badges} />
      <PartnerTiles
        block={offer.partnersModalsBlock}
        onPress={({title}) => dispatch(msgs.openPartner(title))}
      />
      {offer.partnersListBlock ? <PartnersList {...offer.partnersListBlock} /> : null}
    </OfferFrame>
  );
};

type Props = BoundProps<State, Msg> & ScreenProps<ScreenParams<typeof OLVA_PRIME_NATIVE_SALE_V2>>;

const SaleScreen = ({state, dispatch, route}: Props) => {
  useSaleScreen(dispatch, route.params?.source);
  return (
    <ScreenWithHeader
      title={t('title')}
      leaveLabel={t('accessibility.backButton')}
      onBack={() => dispatch(msgs.goBack())}
      testID="OlvaPrimeNativeSaleScreen"
    >
      <SaleBody state={state} dispatch={dispatch} Offer={OfferPage} />
    </ScreenWithHeader>
  );
};

export const OlvaPrimeNativeSaleScreenV2 = connect(moduleDefinition, SaleScreen);
