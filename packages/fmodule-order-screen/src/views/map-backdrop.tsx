import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonRound} from '@lmco/dsgn-sstm/views';
import {DGisDeliveryMap, MapEmptyDataBox} from '@lmco/smodule-delivery-map/views';
import {memo, useMemo} from 'react';
import {useWindowDimensions, View} from 'react-native';
import {hasPlace} from '../selectors';
import type {KnownShipment} from '../state';

/** Of the window: below it stands all that one wants to know without scrolling. */
const SHARE = 0.42;
/** The sheet lies over the map's lower edge. */
export const OVERLAP = 24;

type Props = {
  readonly shipment: KnownShipment;
  readonly isRestaurant: boolean;
  readonly onBackPress: () => void;
};

/** The way of the courier, above the words about it. */
export const MapBackdrop = memo(({shipment, isRestaurant, onBackPress}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {height} = useWindowDimensions();
  const {number, state, deliveryMap, retailer} = shipment;
  const appearance = retailer?.appearance;
  const markers = useMemo(() => deliveryMap?.content.points.filter(hasPlace), [deliveryMap]);
  const emblem = useMemo(
    () => appearance && {uri: appearance.miniLogoImage, color: appearance.backgroundColor},
    [appearance],
  );
  const warning = deliveryMap?.content.infoWidget?.text;
  return (
    <View style={{height: Math.round(height * SHARE)}}>
      <DGisDeliveryMap
        shipmentNumber={number}
        shipmentState={state}
        isNeedFetchCourierData={deliveryMap?.settings?.updateCourierLocation ?? true}
        isRestaurant={isRestaurant}
        markers={markers}
        emblem={emblem ?? undefined}
        paddings={styles.paddings}
      />
      <ButtonRound
        icon={IconNames.arrowsArrowLeft24}
        containerStyle={styles.back}
        shadow={{style: 'soft', size: 'm'}}
        onPress={onBackPress}
        prefixTestID="OrderBack"
      />
      {warning ? (
        <View style={styles.warning}>
          <MapEmptyDataBox text={warning} />
        </View>
      ) : null}
    </View>
  );
});

const stylesheet = createStyleSheet(({paddings}, {insets}) => ({
  paddings: {top: insets.top, bottom: OVERLAP},
  back: {position: 'absolute', top: insets.top + paddings.x6, left: paddings.x8},
  warning: {position: 'absolute', left: 0, right: 0, bottom: OVERLAP, pointerEvents: 'none'},
}));
