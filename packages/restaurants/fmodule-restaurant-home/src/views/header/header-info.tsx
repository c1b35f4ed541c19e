import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonRound, Icon, LabeledValue, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {
  ShippingMethodSwitcher,
  type ShippingMethodSwitcherProps,
} from '@lmco/fmodule-cart-service-shipping-method-switcher/views';
import type {ClosingSoonLabel} from '@lmco/smodule-delivery-details';
import {nextDeliveryLabel, openingDateLabel} from '@lmco/smodule-delivery-details';
import {useClosingSoonLabel} from '@lmco/smodule-delivery-details/views';
import {combineTestID} from '@lmco/utils-views';
import {memo, useEffect} from 'react';
import {View} from 'react-native';
import {type PromoBanner, useProductsListContext} from '../menu/list-context';
import {t} from '../texts';
import {RestaurantEta} from './eta';
import {RATING_HEIGHT, RestaurantHeaderRating} from './restaurant-rating';

type BannerProps = {
  readonly banner: PromoBanner;
  readonly onPress: (banner: PromoBanner) => void;
  readonly onViewed?: ((banner: PromoBanner) => void) | undefined;
};

/** A promotion in one line. Its details are in a separate bottom sheet. */
const PromoBannerLine = ({banner, onPress, onViewed}: BannerProps) => {
  const {styles} = useStyles(stylesheet);
  useEffect(() => onViewed?.(banner), [banner, onViewed]);
  return (
    <PressArea
      drawnHeight={32}
      onPress={() => onPress(banner)}
      testID="PromoBanner"
      style={({pressed}) => [styles.promo, pressed && styles.pressed]}
    >
      <Typography.BodyMBold numberOfLines={1} style={styles.promoText}>
        {banner.title}
      </Typography.BodyMBold>
      <Icon name={IconNames.chevronsChevronRight16} size={16} />
    </PressArea>
  );
};

export type RestaurantHeaderInfoProps = {
  readonly storeName: string;
  /** Whether the restaurant accepts no orders now. */
  readonly isPaused: boolean;
  /** Whether the rating is still loading. Its place is reserved, so that nothing moves. */
  readonly isRatingLoading?: boolean;
  readonly etaModuleInstanceId: string | null;
  readonly isFailedETA?: boolean;
  /** The restaurant that the screen shows. */
  readonly store: ShippingMethodSwitcherProps['store'];
  /** Whether the customer can choose between delivery and pickup here. */
  readonly isCSShippingMethodSwitcherEnabled: boolean;
  /** Where the customer collects the order, or `null` for a delivery. */
  readonly pickupAddress: string | null;
  readonly onInfoPress: () => void;
  readonly onAddressPress: () => void;
  readonly onPromoBannerPress: (banner: PromoBanner) => void;
  readonly handlePromoShieldViewed?: (banner: PromoBanner) => void;
  /** Without it the rating can't be pressed. */
  readonly onRatingPress?: (() => void) | undefined;
  readonly testID?: string | undefined;
};

type ScheduleLabels = ClosingSoonLabel & {
  readonly openingAtLabel?: string | undefined;
  readonly nextDeliveryLabel?: string | undefined;
};

/** Name, rating and delivery terms of the restaurant. */
export const RestaurantHeaderInfo = (props: RestaurantHeaderInfoProps & ScheduleLabels) => {
  const {storeName, isPaused, closingSoonLabelFull, pickupAddress, testID} = props;
  const {etaModuleInstanceId, isFailedETA} = props;
  const {onInfoPress, onAddressPress, onPromoBannerPress, onRatingPress, handlePromoShieldViewed} = props;
  const {styles} = useStyles(stylesheet);
  const {rating, promoBanners} = useProductsListContext();
  return (
    <View style={styles.island} testID={testID}>
      <View style={styles.top}>
        <View style={styles.texts}>
          <Typography.H3Bold numberOfLines={2} accessibilityRole="header" aria-level={1}>
            {storeName}
          </Typography.H3Bold>
          {rating ? (
            <RestaurantHeaderRating
              rating={rating}
              onPress={onRatingPress}
              testID={combineTestID(testID, 'Rating')}
            />
          ) : props.isRatingLoading ? (
            <View style={styles.awaited} />
          ) : null}
        </View>
        <ButtonRound
          icon={IconNames.notificationInfo24}
          style="secondary"
          onPress={onInfoPress}
          accessibilityLabel={t('accessibility.info')}
          prefixTestID={combineTestID(testID, 'Info')}
        />
      </View>
      {closingSoonLabelFull ? (
        <Typography.BodyM style={styles.hours}>{closingSoonLabelFull}</Typography.BodyM>
      ) : null}
      {promoBanners?.map(banner => (
        <PromoBannerLine
          key={banner.title}
          banner={banner}
          onPress={onPromoBannerPress}
          onViewed={handlePromoShieldViewed}
        />
      ))}
      {props.isCSShippingMethodSwitcherEnabled && props.store ? (
        <ShippingMethodSwitcher
          source="main_page"
          store={props.store}
          borderRadius="round"
          size="l"
          containerStyles={styles.ways}
        />
      ) : null}
      {pickupAddress ? (
        <LabeledValue
          icon={IconNames.deliveryLocation24}
          label={t('pickupAt')}
          value={pickupAddress}
          onPress={onAddressPress}
          testID="PickupAddress"
        />
      ) : null}
      <RestaurantEta
        instanceID={etaModuleInstanceId}
        isFailed={isFailedETA}
        openingText={isPaused ? (props.nextDeliveryLabel ?? props.openingAtLabel) : undefined}
      />
    </View>
  );
};

type Schedule = {
  readonly closingAt?: string | null | undefined;
  readonly openingAt?: string | null | undefined;
  readonly minutesTillClosingSoon?: number | null | undefined;
  readonly onDemand?: boolean | null | undefined;
  readonly deliveryForecastText?: string | null | undefined;
};

/** The same with texts about the opening hours, if the restaurant closes soon or opens later. */
export const RestaurantHeaderInfoWithScheduleStatus = (props: RestaurantHeaderInfoProps & Schedule) => {
  const {closingAt, openingAt, minutesTillClosingSoon, onDemand, deliveryForecastText, ...info} = props;
  const opening = openingDateLabel(openingAt);
  return (
    <RestaurantHeaderInfo
      {...info}
      {...useClosingSoonLabel({closingAt, minutesTillClosingSoon})}
      openingAtLabel={opening.shortened}
      nextDeliveryLabel={
        opening.shortened && nextDeliveryLabel({onDemand, openingAt, deliveryForecastText}).willOpened
      }
    />
  );
};

type WrapperProps = RestaurantHeaderInfoProps & Pick<Schedule, 'onDemand' | 'deliveryForecastText'>;

export const RestaurantHeaderInfoWrapper = memo((props: WrapperProps) => {
  const {schedule} = useProductsListContext();
  return <RestaurantHeaderInfoWithScheduleStatus {...schedule} {...props} />;
});

const stylesheet = createStyleSheet(({components, paddings, roundings, colors: {surface, text}}) => ({
  island: {
    paddingTop: paddings.x8,
    paddingHorizontal: paddings.x8,
    paddingBottom: paddings.x2,
    borderRadius: roundings.x10,
    backgroundColor: surface.surfacePrimary,
  },
  top: {...components.row, gap: paddings.x6, marginBottom: paddings.x4},
  texts: {flex: 1},
  awaited: {height: RATING_HEIGHT},
  ways: {marginBottom: paddings.x4},
  hours: {marginBottom: paddings.x4, color: text.textAccentDiscount},
  promo: {
    ...components.rowAI,
    alignSelf: 'flex-start',
    gap: paddings.x2,
    maxWidth: '100%',
    minHeight: 32,
    marginBottom: paddings.x4,
    paddingHorizontal: paddings.x6,
    borderRadius: roundings.Rounded,
    backgroundColor: surface.surfaceSolidSecondary,
  },
  promoText: {flexShrink: 1},
  pressed: {opacity: 0.7},
}));
