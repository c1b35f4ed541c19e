import {createStyleSheet, getSizedImageUrl, useStyles} from '@lmco/dsgn-sstm';
import {Image, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import type {ListedTaxon} from '@lmco/smodule-taxons';
import {useTaxonPicture} from '@lmco/smodule-taxons/views';
import {EImageType} from '@lmco/utils-views';
import {memo} from 'react';
import {t} from '../../texts';
import {LARGE_SIZE, type WaterfallCard, WIDE_SIZE} from '../layout';

/** Width in which pictures are requested. Cards without a background colour draw them larger than that. */
const PICTURE_WIDTH = 200;

type Props = {
  readonly card: WaterfallCard;
  readonly storeId: number | undefined;
  readonly onPress: (taxon: ListedTaxon) => void;
  readonly testID?: string | undefined;
};

/** A category as a picture with its name on top. */
export const Card = memo(({card, storeId, onPress, testID}: Props) => {
  const {taxon, title, shouldShowBackground, heightRatio} = card;
  const isLarge = heightRatio === LARGE_SIZE;
  const isWide = shouldShowBackground && (isLarge || heightRatio === WIDE_SIZE);
  const {styles} = useStyles(stylesheet, {shouldShowBackground, isWide});
  const Name = isLarge ? Typography.H5Bold : Typography.BodySBold;
  const {normalUrl} = taxon.icon;
  const icon = {normalUrl: normalUrl && getSizedImageUrl(normalUrl, PICTURE_WIDTH)};
  const source = useTaxonPicture(storeId, EImageType.CATEGORY_WATERFALL)({...taxon, icon});
  const backgroundColor = shouldShowBackground ? taxon.backgroundColors?.[0] : undefined;
  return (
    <PressArea
      testID={testID}
      aria-label={t('accessibility.catalogItemLabel', {name: taxon.name})}
      onPress={() => onPress(taxon)}
      style={({pressed}) => [
        styles.card,
        {aspectRatio: heightRatio.width / heightRatio.height},
        backgroundColor !== undefined && {backgroundColor},
        pressed && styles.pressed,
      ]}
    >
      <Image source={source} style={styles.image} resizeMode={shouldShowBackground ? 'contain' : 'cover'} />
      <Name numberOfLines={3} style={styles.title}>
        {title}
      </Name>
    </PressArea>
  );
});

const stylesheet = createStyleSheet(({colors, paddings, roundings}) => ({
  card: {
    overflow: 'hidden',
    borderRadius: roundings.x8,
    backgroundColor: colors.surface.surfaceSolidSecondary,
  },
  pressed: {opacity: 0.7},
  image: {
    position: 'absolute',
    left: 0,
    right: 0,
    variants: {
      shouldShowBackground: {
        // The image starts below a name of two lines, and is cut off by the card's edge.
        true: {top: '28%', height: '100%'},
        // The picture has its own background, which fills the card. Its subject is below the name.
        false: {top: 0, height: '150%'},
      },
      // The image is beside the name, centred below the right column of cards.
      isWide: {true: {top: '15%', left: '44%', right: '-6%', height: '115%'}},
    },
  },
  title: {padding: paddings.x4},
}));
