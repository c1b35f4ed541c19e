import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ImageWithFallback, ScalingArea, Typography} from '@lmco/dsgn-sstm/views';
import {combineTestID} from '@lmco/utils-views';
import {memo} from 'react';
import {View} from 'react-native';
import type {Msg} from '../messages';
import {retailerSelected, selectStore} from '../messages';
import type {RetailerGroup} from '../state';
import {
  getNameLines,
  getRetailerCardHeight,
  LOGO_HEIGHT,
  LOGO_WIDTH,
  NAME_GAP,
  RETAILER_CARD_BORDER_WIDTH,
  RETAILER_CARD_WIDTH,
  SKELETON_CARD_HEIGHT,
  WHITE_LOGO_BACKGROUND,
} from './constants';
import {chooseRetailer, getNearestDistance, getStoresNumber} from './describe-group';

type Props = {
  readonly isFirst: boolean;
  readonly retailerGroup: RetailerGroup;
  readonly showOverlay?: boolean | undefined;
  readonly prefixTestID?: string | undefined;
  readonly dispatch: (message: Msg) => void;
};

/** The logo of a retailer with its distance. The retailer of the current pickup order has a border. */
export const RetailerCard = memo(
  ({isFirst, retailerGroup, showOverlay = false, prefixTestID, dispatch}: Props) => {
    const {name, appearance, storeInfo} = retailerGroup;
    const {styles} = useStyles(stylesheet, {isFirst});
    const distance = getNearestDistance(retailerGroup);
    const choose = () =>
      chooseRetailer(retailerGroup, {
        onPress: storeId => dispatch(selectStore({storeId})),
        onRetailerSelected: group => dispatch(retailerSelected(group)),
      });
    return (
      <ScalingArea
        onPress={choose}
        accessibilityLabel={`${name}, ${distance ?? getStoresNumber(retailerGroup)}`}
        testID={combineTestID(prefixTestID, `RetailerCard-${retailerGroup.retailerId}`)}
        style={[styles.card, {height: getRetailerCardHeight()}]}
      >
        <View style={[styles.tile, {backgroundColor: appearance?.backgroundColor ?? WHITE_LOGO_BACKGROUND}]}>
          {appearance && (
            <ImageWithFallback
              source={{uri: appearance.logoImage}}
              resizeMode="contain"
              style={styles.logo}
            />
          )}
          {showOverlay && <View style={styles.overlay} />}
          {storeInfo.isCurrent && <View style={styles.rim} />}
          {distance && (
            <View style={styles.distance}>
              <Typography.BodyXs numberOfLines={1}>{distance}</Typography.BodyXs>
            </View>
          )}
        </View>
        <Typography.BodySBold numberOfLines={getNameLines()} style={styles.name}>
          {name}
        </Typography.BodySBold>
      </ScalingArea>
    );
  },
);

const stylesheet = createStyleSheet(({components, colors, paddings, roundings}) => ({
  card: {
    width: RETAILER_CARD_WIDTH,
    gap: NAME_GAP,
    variants: {isFirst: {true: {marginLeft: paddings.x8}}},
  },
  tile: {
    ...components.aic,
    ...components.hidden,
    height: SKELETON_CARD_HEIGHT,
    paddingTop: paddings.x2,
    borderRadius: roundings.x8,
  },
  // A logo with text fills the width, a symbol fills the height.
  logo: {width: LOGO_WIDTH, flex: 1, minHeight: LOGO_HEIGHT, marginBottom: paddings.x8},
  overlay: {position: 'absolute', inset: 0, backgroundColor: colors.background.backgroundOverlay},
  rim: {
    position: 'absolute',
    inset: 0,
    borderWidth: RETAILER_CARD_BORDER_WIDTH,
    borderColor: colors.text.textPrimary,
    borderRadius: roundings.x8,
  },
  distance: {
    position: 'absolute',
    left: paddings.x3,
    bottom: paddings.x3,
    paddingHorizontal: paddings.x3,
    borderRadius: roundings.x4,
    backgroundColor: colors.surface.surfacePrimary,
  },
  name: {paddingHorizontal: paddings.x1},
}));
