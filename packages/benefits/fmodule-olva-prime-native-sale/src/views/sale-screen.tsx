import type {BoundProps} from '@lmco/core-runtime/views';
import {connect} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Header, useTakeBottomRoom} from '@lmco/dsgn-sstm/views';
import type {ScreenParams} from '@lmco/smodule-navigation';
import type {ScreenProps} from '@lmco/smodule-navigation/views';
import {useState} from 'react';
import type {NativeScrollEvent, NativeSyntheticEvent} from 'react-native';
import {ScrollView, View} from 'react-native';
import type {OLVA_PRIME_NATIVE_SALE_V2} from '../ids';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {OfferState, State} from '../state';
import {t} from '../texts';
import {Benefits, Intro, PartnersList, PartnerTiles} from './blocks';
import {SaleAction} from './sale-action';
import {SaleBody} from './sale-body';
import {useSaleScreen} from './use-sale-screen';

export {t} from '../texts';

type OfferProps = {readonly state: OfferState; readonly dispatch: (msg: Msg) => void};

const OfferPage = ({state, dispatch}: OfferProps) => {
  const [isAtEnd, setIsAtEnd] = useState(false);
  const [height, setHeight] = useState(0);
  const {styles} = useStyles(stylesheet, {isAtEnd});
  useTakeBottomRoom(height);
  const {offer, badges} = state;
  const follow = ({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) => {
    const {layoutMeasurement, contentOffset, contentSize} = nativeEvent;
    setIsAtEnd(layoutMeasurement.height + contentOffset.y >= contentSize.height - 1);
  };
  return (
    <>
      <ScrollView
        style={styles.scroll}
        contentContainerStyle={styles.content}
        onScroll={follow}
        scrollEventThrottle={32}
        showsVerticalScrollIndicator={false}
      >
        <Intro title={offer.title} />
        <Benefits benefits={offer.benefits} badges={badges} />
        <PartnerTiles
          block={offer.partnersModalsBlock}
          onPress={({title}) => dispatch(msgs.openPartner(title))}
        />
        {offer.partnersListBlock ? <PartnersList {...offer.partnersListBlock} /> : null}
      </ScrollView>
      <View style={styles.action} onLayout={({nativeEvent}) => setHeight(nativeEvent.layout.height)}>
        <SaleAction state={state} dispatch={dispatch} />
      </View>
    </>
  );
};

type Props = BoundProps<State, Msg> & ScreenProps<ScreenParams<typeof OLVA_PRIME_NATIVE_SALE_V2>>;

const SaleScreen = ({state, dispatch, route}: Props) => {
  const {styles} = useStyles(stylesheet);
  useSaleScreen(dispatch, route.params?.source);
  return (
    <View style={styles.page} testID="OlvaPrimeNativeSaleScreen">
      <Header
        useTopInset
        title={t('title')}
        leaveLabel={t('accessibility.backButton')}
        onBack={() => dispatch(msgs.goBack())}
      />
      <SaleBody state={state} dispatch={dispatch} Offer={OfferPage} />
    </View>
  );
};

export const OlvaPrimeNativeSaleScreenV2 = connect(moduleDefinition, SaleScreen);

const stylesheet = createStyleSheet(({colors, paddings, roundings, shadows}, {insets}) => ({
  page: {flex: 1, backgroundColor: colors.background.backgroundPrimary},
  scroll: {flex: 1},
  // The page shows behind the round corners of what is pinned under it.
  content: {gap: paddings.x4, paddingTop: paddings.x4, paddingBottom: paddings.x4 + roundings.x10},
  action: {
    marginTop: -roundings.x10,
    padding: paddings.x8,
    paddingTop: paddings.x6,
    paddingBottom: Math.max(insets.bottom, paddings.x8),
    borderTopLeftRadius: roundings.x10,
    borderTopRightRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
    variants: {isAtEnd: {false: shadows.Soft.M}},
  },
}));
