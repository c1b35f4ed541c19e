import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ELossesType} from '@lmco/smodule-address-losses';
import {canOpenLocationSetting, openLocationSetting} from '@lmco/smodule-geolocation';
import {isPickupOffered} from '../navigation';
import {selectCheckoutShipment} from '../order/order';
import type {State} from '../state';
import {t} from '../texts';
import {selectHasToDisplayWarnings} from '../warnings';
import {FINDER_HEIGHT} from './address-finder';
import {ChangeAddressWarning} from './change-address-warning';

/** For a cart of several retailers the text names none, because the cart is compared as a whole. */
const lossesText = (lossesType: ELossesType | undefined, retailerName: string | undefined): string => {
  const variables = {retailerName, context: retailerName && 'named'};
  if (lossesType === ELossesType.PARTIAL_LOW_SUM) return t('warnings.partialLossesWithLowSum', variables);
  if (lossesType === ELossesType.NO_LOSSES_LOW_SUM) return t('warnings.noLossesWithLowSum', variables);
  return t('warnings.partialLossesOnTheRetailer', variables);
};

/** Returns the warning for the chosen house, the most serious one first. */
const warningOf = (state: State): string | undefined => {
  if (state.isDeliveryAvailable === false)
    return t(isPickupOffered(state.navigationParams) ? 'notServedButPickup' : 'notServed');
  const {hasToDisplayDeliveryUnavailableWarning, hasToDisplayLossesFoundWarning} =
    selectHasToDisplayWarnings(state);
  const retailerName = selectCheckoutShipment(state)?.retailer.name;
  if (hasToDisplayLossesFoundWarning)
    return lossesText(state.extendedDeliveryAvailabilityCheckData.lossesType, retailerName);
  if (!hasToDisplayDeliveryUnavailableWarning) return undefined;
  return retailerName ? t('warnings.deliveryUnavailable', {retailerName}) : t('warnings.nothingDelivered');
};

/** Explains errors and the effects of the chosen house, above the sheet, where it covers no button. */
export const MapNotice = ({state}: {readonly state: State}) => {
  const {styles, theme} = useStyles(stylesheet);
  const {positionSearch, failure} = state;
  if (positionSearch === 'refused' || positionSearch === 'unavailable')
    return (
      <ChangeAddressWarning
        iconSource={IconNames.deliveryLocation24}
        warningBackgroundColor={theme.colors.surface.surfacePrimary}
        text={t(
          positionSearch === 'refused' && canOpenLocationSetting ? 'refusedWithSettings' : positionSearch,
        )}
        position={styles.position}
        onContinuePress={
          positionSearch === 'refused' && canOpenLocationSetting ? openLocationSetting : undefined
        }
      />
    );
  const text = failure ?? warningOf(state);
  return text === undefined ? null : (
    <ChangeAddressWarning
      iconSource={IconNames.notificationAttention24}
      warningBackgroundColor={theme.colors.banner.bannersDefaultBannerGold}
      text={text}
      position={styles.position}
    />
  );
};

const stylesheet = createStyleSheet(({paddings}, {insets}) => ({
  position: {
    position: 'absolute',
    left: paddings.x8,
    // Leaves room for the button that locates the customer.
    right: 72,
    bottom: FINDER_HEIGHT + insets.bottom + paddings.x6,
  },
}));
