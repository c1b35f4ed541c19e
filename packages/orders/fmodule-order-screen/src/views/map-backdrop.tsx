import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {DGisDeliveryMap, MapEmptyDataBox} from '@lmco/smodule-delivery-map/views';
import type {ReactNode} from 'react';
import {memo, useMemo} from 'react';
import {useWindowDimensions, View} from 'react-native';
import {describeMap} from '../selectors';
import type {KnownShipment} from '../state';
import {HEADER_HEIGHT} from './order-header';

/** Share of the window height. The most important facts fit below the map without scrolling. */
const MAP_HEIGHT_SHARE = 0.45;
/** Height of two lines of text and the space below them. */
const WARNING_HEIGHT = 56;
/** The bottom sheet covers the lower edge of the map by this height. */
export const SHEET_OVERLAP = 24;

export const useMapHeight = (): number => Math.round(useWindowDimensions().height * MAP_HEIGHT_SHARE);

type Props = {
  readonly shipment: KnownShipment;
  /** The map shows the other stops of the courier. */
  readonly hasStops: boolean;
  readonly onTouched: () => void;
};

/** The map with the courier, above the texts about the delivery. */
export const MapBackdrop = memo(({shipment, hasStops, onTouched}: Props) => {
  const {styles} = useStyles(stylesheet);
  const height = useMapHeight();
  const backdrop = useMemo(() => describeMap(shipment), [shipment]);
  const {shipmentNumber, shipmentState, retailer, markers, isNeedFetchCourierData, isRestaurant} = backdrop;
  const warning = shipment.deliveryMap?.content.infoWidget?.text;
  const appearance = retailer?.appearance;
  const emblem = useMemo(
    () => appearance && {uri: appearance.miniLogoImage, color: appearance.backgroundColor},
    [appearance],
  );
  return (
    <View style={{height}}>
      <DGisDeliveryMap
        shipmentNumber={shipmentNumber}
        shipmentState={shipmentState}
        isNeedFetchCourierData={isNeedFetchCourierData}
        isRestaurant={isRestaurant}
        markers={markers}
        emblem={emblem ?? undefined}
        paddings={warning ? styles.paddingsOverWarning : styles.paddings}
        hasStops={hasStops}
        onFirstMove={onTouched}
      />
      {warning ? (
        <View style={styles.warning}>
          <MapEmptyDataBox text={warning} />
        </View>
      ) : null}
    </View>
  );
});

type SkeletonProps = {readonly closeButton: ReactNode; readonly isCloseButtonLeft: boolean};

/** Shown above an order that isn't loaded at all yet. */
export const OrderScreenMapBackdropSkeleton = ({closeButton, isCloseButtonLeft}: SkeletonProps) => {
  const {styles} = useStyles(stylesheet);
  const spacer = <View style={styles.spacer} />;
  return (
    <View style={styles.skeleton}>
      {isCloseButtonLeft ? closeButton : spacer}
      <Skeleton padding={0}>
        <Rectangle width={120} height={32} borderRadius={8} />
      </Skeleton>
      {isCloseButtonLeft ? spacer : closeButton}
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, components, paddings}, {insets}) => ({
  // Space for the back and help buttons in the upper corners.
  paddings: {top: insets.top + 28, bottom: SHEET_OVERLAP},
  paddingsOverWarning: {top: insets.top + 28, bottom: SHEET_OVERLAP + WARNING_HEIGHT},
  warning: {position: 'absolute', left: 0, right: 0, bottom: SHEET_OVERLAP, pointerEvents: 'none'},
  spacer: {width: 36},
  skeleton: {
    ...components.rowAISB,
    // The height of the header that will replace it.
    minHeight: HEADER_HEIGHT + insets.top,
    paddingTop: insets.top,
    paddingHorizontal: paddings.x8,
    backgroundColor: colors.surface.surfacePrimary,
  },
}));
