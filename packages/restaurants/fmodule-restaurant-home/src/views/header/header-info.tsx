import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonRound, Fact, Icon, PressArea, Typography} from '@lmco/dsgn-sstm/views';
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

/** One line; what it means stands in a sheet of its own. */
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
  /** It takes no orders now. */
  readonly isPaused: boolean;
  /** Its line is on the way, and moves nothing when it comes. */
  readonly isRatingAwaited?: boolean;
  readonly etaModuleInstanceId: string | null;
  readonly isFailedETA?: boolean;
  /** Whose page it is. */
  readonly store: ShippingMethodSwitcherProps['store'];
  /** The customer may have the food brought here or collect it. */
  readonly isCSShippingMethodSwitcherEnabled: boolean;
  /** Where the customer collects the order; nothing when it is brought. */
  readonly pickupAddress: string | null;
  readonly onInfoPress: () => void;
  readonly onAddressPress: () => void;
  readonly onPromoBannerPress: (banner: PromoBanner) => void;
  readonly handlePromoShieldViewed?: (banner: PromoBanner) => void;
  /** Without it the rating leads nowhere. */
  readonly onRatingPress?: (() => void) | undefined;
  readonly testID?: string | undefined;
};

type Labels = ClosingSoonLabel & {
  readonly openingAtLabel?: string | undefined;
  readonly nextDeliveryLabel?: string | undefined;
};

/** Who cooks, how well, and when it is here. */
export const RestaurantHeaderInfo = (props: RestaurantHeaderInfoProps & Labels) => {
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
          ) : props.isRatingAwaited ? (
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
        <Fact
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
        opening={isPaused ? (props.nextDeliveryLabel ?? props.openingAtLabel) : undefined}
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

/** The same with what its hours mean now: that it closes soon, or opens later. */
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
