import {useDisposeWithRoute} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, FImage, Icon, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {StandaloneAdsModule} from '@lmco/fmodule-ads/views';
import {OrderLoyaltyAccrualsInfo} from '@lmco/fmodule-olva-loyalty-accruals/views';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {formatArrival} from '@lmco/utils-orders';
import {ScrollView, View} from 'react-native';
import background from '../../assets/thank_you_bg.webp';
import {chooseForm, getFigures} from '../figures';
import type {Msg} from '../messages';
import {makeOpenLoyalty, makeOpenOrder, msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {State} from '../state';
import {t} from '../texts';

export {t} from '../texts';

const ADS = {placement: 'BANNERS_THANK_YOU'} as const;

const Page = ({state, dispatch, instanceID}: BoundScreenProps<State, Msg>) => {
  const {styles, theme} = useStyles(stylesheet);
  useDisposeWithRoute(instanceID);
  const {orderNumber, statistics} = state;
  if (!statistics) return null;
  const {orderSerialNumber, promocodesCount, showLoyaltyButton, deliveryInfo, isPickup = false} = statistics;
  const arrival = deliveryInfo?.timeText ? formatArrival(deliveryInfo.timeText, isPickup) : undefined;
  // A new customer wants to know about this order, not about possible savings.
  const isFirst = orderSerialNumber === 1;
  const serial = t('info.title', {orderSerialNumber: `${orderSerialNumber}-й`});
  const {subtitle, figures} = getFigures(statistics);
  return (
    <View style={styles.page} testID="ThankYouPage">
      <ScrollView contentContainerStyle={styles.content}>
        <FImage source={background} style={styles.background} resizeMode="cover" />
        <View style={styles.head}>
          <Typography.H2Bold accessibilityRole="header" style={styles.centred}>
            {arrival ?? t('title')}
          </Typography.H2Bold>
          {arrival ? <Typography.H5Bold style={styles.centred}>{t('title')}</Typography.H5Bold> : null}
          <Typography.BodyL style={styles.centred}>
            {isFirst ? `${serial}\n${t('subtitle')}` : t('subtitle')}
          </Typography.BodyL>
        </View>
        <OrderLoyaltyAccrualsInfo orderNumber={orderNumber} />
        {promocodesCount > 0 ? (
          <View style={styles.card}>
            <PressArea style={styles.promocodes} onPress={() => dispatch(msgs.OPEN_PROMOCODES())}>
              <Icon name="offerGift24" />
              <View>
                <Typography.BodyMBold>
                  {t(`promocodesBanner.title.${chooseForm(promocodesCount)}`, {promocodesCount})}
                </Typography.BodyMBold>
                <Typography.BodyS style={styles.quiet}>{t('promocodesBanner.subtitle')}</Typography.BodyS>
              </View>
            </PressArea>
          </View>
        ) : null}
        {isFirst ? null : (
          <View style={styles.card}>
            <Typography.H5Bold>{serial}</Typography.H5Bold>
            <Typography.BodyM style={styles.quiet}>{subtitle}</Typography.BodyM>
            {figures.map(({id, count, description, label}) => (
              <View key={id} accessible aria-label={label} style={styles.figure}>
                <View style={styles.count}>
                  <Typography.H3Bold>{count}</Typography.H3Bold>
                  {id === 'bonuses' ? (
                    <Icon name="paymentVekto16" size={16} color={theme.colors.text.textAccentVekto} />
                  ) : null}
                </View>
                <Typography.BodyM style={styles.quiet}>{description}</Typography.BodyM>
              </View>
            ))}
          </View>
        )}
        <StandaloneAdsModule flags={ADS} testID="ThankYouAds" />
      </ScrollView>
      <View style={styles.buttons}>
        {showLoyaltyButton ? (
          <ButtonDefault
            size="xl"
            buttonStyle="secondary"
            title={t('info.buttons.getBonuses')}
            prefixTestID="ThankYouBonuses"
            onPress={() => dispatch(makeOpenLoyalty())}
          />
        ) : null}
        <ButtonDefault
          size="xl"
          title={t('info.buttons.toOrder')}
          prefixTestID="ThankYouOrder"
          onPress={() => dispatch(makeOpenOrder())}
        />
      </View>
    </View>
  );
};

export const ThankYouPage = connectToRoute(moduleDefinition, Page);

const stylesheet = createStyleSheet(({components, colors, paddings, roundings}, {insets}) => ({
  page: {flex: 1, backgroundColor: colors.surface.surfacePrimary},
  content: {gap: paddings.x8, paddingBottom: paddings.x8},
  background: {position: 'absolute', top: 0, left: 0, right: 0, height: 260},
  head: {
    gap: paddings.x2,
    paddingTop: 112 + insets.top,
    paddingBottom: paddings.x8,
    paddingHorizontal: paddings.x8,
  },
  centred: {textAlign: 'center'},
  card: {
    gap: paddings.x4,
    marginHorizontal: paddings.x8,
    padding: paddings.x8,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfaceSolidSecondary,
  },
  count: components.rowAI,
  promocodes: {...components.rowAI, gap: paddings.x6},
  figure: {gap: paddings.x1, paddingTop: paddings.x4},
  quiet: {color: colors.text.textSecondary},
  buttons: {gap: paddings.x4, padding: paddings.x8, paddingBottom: Math.max(paddings.x8, insets.bottom)},
}));
