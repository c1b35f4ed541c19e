import type {BoundProps} from '@lmco/core-runtime/views';
import {connect} from '@lmco/core-runtime/views';
import {createStyleSheet, IllustrationsNames, useStyles} from '@lmco/dsgn-sstm';
import {FeatureItem, Header, Illustration, PageBlock, ShopEmblem, Typography} from '@lmco/dsgn-sstm/views';
import type {ScreenParams} from '@lmco/smodule-navigation';
import type {ScreenProps} from '@lmco/smodule-navigation/views';
import {ScrollView, View} from 'react-native';
import type {OLVA_PRIME_NATIVE_SALE} from '../../ids';
import type {Msg} from '../../messages';
import {msgs} from '../../messages';
import {moduleDefinition} from '../../module';
import type {Offer, Partner} from '../../server';
import type {OfferState, State} from '../../state';
import {t} from '../../texts';
import {SaleAction} from '../sale-action';
import {SaleBody} from '../sale-body';
import {useSaleScreen} from '../use-sale-screen';

export {t} from '../../texts';

const ProductFeatures = ({benefits}: Pick<Offer, 'benefits'>) => {
  const {styles} = useStyles(stylesheet);
  return (
    <PageBlock title={t('features')}>
      <View style={styles.features}>
        {benefits.map(({title, text, iconUrl}) => (
          <FeatureItem key={title} title={title} text={text} iconUrl={iconUrl} />
        ))}
      </View>
    </PageBlock>
  );
};

const PartnersCard = ({title, iconUrl, backgroundColor, details}: Partner) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={[styles.card, backgroundColor ? {backgroundColor} : undefined]}>
      <View style={styles.named}>
        {iconUrl ? <ShopEmblem source={{uri: iconUrl}} size={32} color="transparent" /> : null}
        <Typography.BodyMBold numberOfLines={1} style={styles.name}>
          {title}
        </Typography.BodyMBold>
      </View>
      <Typography.BodyS numberOfLines={4}>{details.subtitle}</Typography.BodyS>
    </View>
  );
};

const Partners = ({title, partners}: Offer['partnersModalsBlock']) => {
  const {styles} = useStyles(stylesheet);
  return (
    <PageBlock title={title}>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        style={styles.shelf}
        contentContainerStyle={styles.cards}
      >
        {partners.map(partner => (
          <PartnersCard key={partner.title} {...partner} />
        ))}
      </ScrollView>
    </PageBlock>
  );
};

/** What subscribers get from others. */
const Benefits = ({title, partners}: NonNullable<Offer['partnersListBlock']>) => {
  const {styles} = useStyles(stylesheet);
  return (
    <PageBlock title={title}>
      <View style={styles.benefits}>
        {partners.map(({title: name, text}) => (
          <View key={name} style={styles.benefit}>
            <Typography.H5Bold>{name}</Typography.H5Bold>
            <Typography.BodyM>{text}</Typography.BodyM>
          </View>
        ))}
      </View>
    </PageBlock>
  );
};

const OlvaPrimeOfferSaleV1 = ({state, dispatch}: BoundProps<OfferState, Msg>) => {
  const {styles} = useStyles(stylesheet);
  const {title, benefits, partnersModalsBlock, partnersListBlock} = state.offer;
  return (
    <>
      <ScrollView style={styles.scroll} contentContainerStyle={styles.content}>
        <View style={styles.top}>
          <View style={styles.frame}>
            <Typography.BodyLBold style={styles.title}>{title}</Typography.BodyLBold>
          </View>
          <Illustration source={IllustrationsNames.IllustrationGem} width={120} height={120} />
        </View>
        <ProductFeatures benefits={benefits} />
        <Partners {...partnersModalsBlock} />
        {partnersListBlock ? <Benefits {...partnersListBlock} /> : null}
      </ScrollView>
      <View style={styles.action}>
        <SaleAction state={state} dispatch={dispatch} />
      </View>
    </>
  );
};

type Props = BoundProps<State, Msg> & ScreenProps<ScreenParams<typeof OLVA_PRIME_NATIVE_SALE>>;

/** The older sale, for whom the redesigned one isn't turned on. */
const SaleScreen = ({state, dispatch, route}: Props) => {
  const {styles} = useStyles(stylesheet);
  useSaleScreen(dispatch, route.params?.source);
  return (
    <View style={styles.page} testID="OlvaPrimeNativeSaleScreen">
      <Header useTopInset title={t('title')} onClose={() => dispatch(msgs.goBack())} />
      <SaleBody state={state} dispatch={dispatch} Offer={OlvaPrimeOfferSaleV1} />
    </View>
  );
};

export const OlvaPrimeNativeSaleScreen = connect(moduleDefinition, SaleScreen);

const stylesheet = createStyleSheet(({components, colors, paddings, roundings}, {insets}) => ({
  page: {flex: 1, backgroundColor: colors.background.backgroundPrimary},
  scroll: {flex: 1},
  content: {gap: paddings.x4, paddingVertical: paddings.x4},
  top: {
    ...components.rowAI,
    gap: paddings.x4,
    padding: paddings.x8,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfaceAccentBlack,
  },
  frame: {
    flex: 1,
    justifyContent: 'center',
    minHeight: 80,
    padding: paddings.x8,
    borderWidth: 1,
    borderColor: `${colors.text.onDarkTextPrimary}99`,
    borderRadius: roundings.x6,
  },
  title: {color: colors.text.onDarkTextPrimary},
  // Each of them brings its own margins.
  features: {marginTop: -paddings.x8, marginLeft: -paddings.x10},
  shelf: {marginHorizontal: -paddings.x8},
  cards: {gap: paddings.x4, paddingHorizontal: paddings.x8},
  card: {
    gap: paddings.x4,
    width: 208,
    minHeight: 128,
    padding: paddings.x6,
    borderRadius: roundings.x8,
    backgroundColor: colors.surface.surfaceSolidSecondary,
  },
  named: {...components.rowAI, gap: paddings.x4},
  name: {flex: 1},
  benefits: {gap: paddings.x8},
  benefit: {gap: paddings.x2},
  action: {
    padding: paddings.x8,
    paddingBottom: Math.max(insets.bottom, paddings.x8),
    borderTopLeftRadius: roundings.x10,
    borderTopRightRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
}));
