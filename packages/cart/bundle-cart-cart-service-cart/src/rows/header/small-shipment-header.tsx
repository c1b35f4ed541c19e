import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {combineTestID} from '@lmco/utils-views';
import {memo} from 'react';
import {View} from 'react-native';
import type {ENodeTypes} from '../../nodes/node';
import type {RowProps} from '../row';
import {t} from '../texts';
import {CartSearchHint} from './search-hint';
import {ShareCartHint} from './share-hint';

const HEIGHT = 32;
const ICON_SIZE = 16;
/** The largest font scale at which the address has enough room. */
const MAX_FONT_SCALE = 1.2;

/** Shortens a long street, but never the number of the building. */
const Address = ({title}: {readonly title: string}) => {
  const {styles} = useStyles(stylesheet);
  const buildingStart = title.lastIndexOf(', ') + 1;
  const [street, house] =
    buildingStart > 0 ? [title.slice(0, buildingStart), `\u00a0${title.slice(buildingStart + 1)}`] : [title];
  return (
    <View style={styles.address}>
      <Typography.BodySBold numberOfLines={1} maxFontSizeMultiplier={MAX_FONT_SCALE} style={styles.street}>
        {street}
      </Typography.BodySBold>
      {house ? (
        <Typography.BodySBold numberOfLines={1} maxFontSizeMultiplier={MAX_FONT_SCALE} style={styles.house}>
          {house}
        </Typography.BodySBold>
      ) : null}
    </View>
  );
};

/** Shows where the store's products are delivered, with buttons for all of them. */
export const SmallShipmentHeaderRedesign = memo(
  ({node, controls, testID}: RowProps<ENodeTypes.SMALL_SHIPMENT_HEADER_REDESIGN>) => {
    const {title, isPickup, isShareCartEnabled} = node.data;
    const {styles, theme} = useStyles(stylesheet);
    const {textTertiary} = theme.colors.text;
    return (
      <View style={styles.header} testID={combineTestID(testID, 'SmallShipmentHeader')}>
        <PressArea
          role={isPickup ? 'none' : 'button'}
          aria-label={t(`header.accessibility.${isPickup ? 'pickup' : 'address'}`, {title})}
          drawnHeight={HEIGHT}
          onPress={isPickup ? undefined : controls.openDeliveryAddress}
          style={styles.pill}
        >
          <Icon name={isPickup ? IconNames.deliveryRetailer24 : IconNames.deliveryPin24} size={ICON_SIZE} />
          <Address title={title} />
          {isPickup ? null : <Icon name={IconNames.chevronsChevronRight12} size={12} color={textTertiary} />}
        </PressArea>
        <View style={styles.actions}>
          <PressArea
            aria-label={t('header.accessibility.deleteCart')}
            drawnHeight={HEIGHT}
            onPress={controls.deleteCluster}
            style={styles.action}
          >
            <Icon name={IconNames.cartDelete16} size={ICON_SIZE} />
          </PressArea>
          {isShareCartEnabled ? (
            <ShareCartHint>
              <PressArea
                aria-label={t('header.accessibility.shareCart')}
                drawnHeight={HEIGHT}
                onPress={controls.shareCart}
                style={styles.action}
              >
                <Icon name={IconNames.generalShare24} size={ICON_SIZE} />
              </PressArea>
            </ShareCartHint>
          ) : null}
          <CartSearchHint isShareCartEnabled={isShareCartEnabled}>
            <PressArea
              aria-label={t('header.accessibility.search')}
              drawnHeight={HEIGHT}
              onPress={controls.openSearch}
              style={styles.action}
            >
              <Icon name={IconNames.catalogSearch16} size={ICON_SIZE} />
            </PressArea>
          </CartSearchHint>
        </View>
      </View>
    );
  },
);

const stylesheet = createStyleSheet(({components, paddings, roundings, colors: {surface}}) => ({
  header: {
    ...components.rowAISB,
    flex: 1,
    gap: paddings.x4,
    paddingHorizontal: paddings.x8,
    paddingVertical: paddings.x2,
  },
  pill: {
    ...components.rowAI,
    flexShrink: 1,
    gap: paddings.x2,
    height: HEIGHT,
    paddingHorizontal: paddings.x5,
    borderRadius: roundings.Rounded,
    backgroundColor: surface.surfacePrimary,
  },
  address: {...components.row, flexShrink: 1},
  street: {flexShrink: 1},
  house: {flexShrink: 0, maxWidth: '50%'},
  actions: {...components.rowAI, gap: paddings.x4, minHeight: HEIGHT},
  action: {
    alignItems: 'center',
    justifyContent: 'center',
    width: HEIGHT,
    height: HEIGHT,
    borderRadius: roundings.Rounded,
    backgroundColor: surface.surfacePrimary,
  },
}));
