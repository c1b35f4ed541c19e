import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, Photo, Typography, usePicture} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import type {ScreenData} from '../state';
import {t} from '../texts';

type HeaderKeys =
  'retailerName' | 'storeColor' | 'retailerCoverImage' | 'isBlackRetailerTheme' | 'retailerVertical';

type Props = {readonly data: Pick<ScreenData, HeaderKeys>; readonly onGoToRetailer: () => void};

/** Header with the name and colours of the retailer, and a button that opens its store. */
export const LockedSearchHeader = ({data, onGoToRetailer}: Props) => {
  const {retailerName, storeColor, retailerCoverImage, isBlackRetailerTheme, retailerVertical} = data;
  const {styles, theme} = useStyles(stylesheet);
  const source = usePicture(retailerCoverImage);
  const {textPrimary, onDarkTextPrimary} = theme.colors.text;
  return (
    <View style={[styles.brand, storeColor ? {backgroundColor: storeColor} : null]}>
      {retailerCoverImage ? <Photo source={source} radius={0} style={styles.cover} /> : null}
      <Typography.H4Bold
        role="heading"
        numberOfLines={1}
        style={{color: isBlackRetailerTheme ? textPrimary : onDarkTextPrimary}}
      >
        {retailerName}
      </Typography.H4Bold>
      <ButtonDefault
        size="s"
        buttonStyle="secondary"
        title={t(retailerVertical === 'restaurant' ? 'goToCatalogRestoraunt' : 'goToCatalogStore')}
        onPress={onGoToRetailer}
        prefixTestID="SearchGoToRetailer"
      />
      <View style={styles.edge} />
    </View>
  );
};

const COVER_WIDTH = 160;

const stylesheet = createStyleSheet(({components, colors, paddings, roundings}, {insets}) => ({
  brand: {
    ...components.hidden,
    gap: paddings.x4,
    alignItems: 'flex-start',
    paddingTop: insets.top + paddings.x6,
    paddingBottom: paddings.x6 + roundings.x10,
    // The search field has its own padding.
    marginBottom: -paddings.x4,
    paddingLeft: paddings.x8,
    paddingRight: COVER_WIDTH,
    backgroundColor: colors.surface.surfaceSolidSecondary,
  },
  // The retailer's colour is visible behind the image.
  cover: {
    position: 'absolute',
    top: insets.top,
    right: 0,
    bottom: 0,
    width: COVER_WIDTH,
    height: 'auto',
    backgroundColor: 'transparent',
  },
  /** Upper edge of the white card with the search field, which overlaps this header. */
  edge: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: roundings.x10,
    borderTopLeftRadius: roundings.x10,
    borderTopRightRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
}));
