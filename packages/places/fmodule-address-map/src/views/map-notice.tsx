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

const lossesText = (lossesType?: ELossesType): string => {
  if (lossesType === ELossesType.PARTIAL_LOW_SUM) return t('warnings.partialLossesWithLowSum');
  if (lossesType === ELossesType.NO_LOSSES_LOW_SUM) return t('warnings.noLossesWithLowSum');
  return t('warnings.partialLossesOnTheRetailer');
};

/** What the chosen house would mean for the customer, the worst first. */
const warningOf = (state: State): string | undefined => {
  if (state.isServed === false)
    return t(isPickupOffered(state.navigationParams) ? 'notServedButPickup' : 'notServed');
  const {hasToDisplayDeliveryUnavailableWarning, hasToDisplayLossesFoundWarning} =
    selectHasToDisplayWarnings(state);
  if (hasToDisplayLossesFoundWarning)
    return lossesText(state.extendedDeliveryAvailabilityCheckData.lossesType);
  if (!hasToDisplayDeliveryUnavailableWarning) return undefined;
  const retailerName = selectCheckoutShipment(state)?.retailer.name;
  return retailerName ? t('warnings.deliveryUnavailable', {retailerName}) : t('warnings.nothingDelivered');
};

/** Over the sheet, where it hides no button: why something didn't work, or what the chosen house would mean. */
export const MapNotice = ({state}: {readonly state: State}) => {
  const {styles, theme} = useStyles(stylesheet);
  const {finding, failure} = state;
  if (finding === 'refused' || finding === 'unavailable')
    return (
      <ChangeAddressWarning
        iconSource={IconNames.deliveryLocation24}
        warningBackgroundColor={theme.colors.surface.surfacePrimary}
        text={t(finding === 'refused' && canOpenLocationSetting ? 'refusedWithSettings' : finding)}
        position={styles.position}
        onContinuePress={finding === 'refused' && canOpenLocationSetting ? openLocationSetting : undefined}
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
    // Beside the button that finds the customer.
    right: 72,
    bottom: FINDER_HEIGHT + insets.bottom + paddings.x6,
  },
}));
