import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, Photo, Typography} from '@lmco/dsgn-sstm/views';
import {useMemo} from 'react';
import {View} from 'react-native';
import type {ScreenData} from '../state';
import {t} from '../texts';

type Shown =
  'retailerName' | 'storeColor' | 'retailerCoverImage' | 'isBlackRetailerTheme' | 'retailerVertical';

type Props = {readonly data: Pick<ScreenData, Shown>; readonly onGoToRetailer: () => void};

/** Whose goods are searched, in the retailer's own colours, and the way to its page. */
export const LockedSearchHeader = ({data, onGoToRetailer}: Props) => {
  const {retailerName, storeColor, retailerCoverImage, isBlackRetailerTheme, retailerVertical} = data;
  const {styles, theme} = useStyles(stylesheet);
  const source = useMemo(() => ({uri: retailerCoverImage}), [retailerCoverImage]);
  const {textPrimary, onDarkTextPrimary} = theme.colors.text;
  return (
    <View style={[styles.brand, storeColor ? {backgroundColor: storeColor} : null]}>
      {retailerCoverImage ? <Photo source={source} width={80} radius={theme.roundings.x6} /> : null}
      <View style={styles.texts}>
        <Typography.H4Bold
          role="heading"
          numberOfLines={1}
          style={{color: isBlackRetailerTheme ? textPrimary : onDarkTextPrimary}}
        >
          {retailerName}
        </Typography.H4Bold>
        <ButtonDefault
          size="m"
          buttonStyle="secondary"
          title={t(retailerVertical === 'restaurant' ? 'goToCatalogRestoraunt' : 'goToCatalogStore')}
          onPress={onGoToRetailer}
          prefixTestID="SearchGoToRetailer"
        />
      </View>
    </View>
  );
};

const stylesheet = createStyleSheet(({components, colors, paddings}, {insets}) => ({
  brand: {
    ...components.rowAI,
    gap: paddings.x6,
    paddingTop: insets.top + paddings.x6,
    paddingBottom: paddings.x6,
    paddingHorizontal: paddings.x8,
    backgroundColor: colors.surface.surfaceSolidSecondary,
  },
  texts: {flex: 1, gap: paddings.x4, alignItems: 'flex-start'},
}));
