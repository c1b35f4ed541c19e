import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Photo, ShopEmblem, usePicture} from '@lmco/dsgn-sstm/views';
import {PhotoBadgePills} from '@lmco/smodule-badges/views';
import type {Product, ProductBadgeSet} from '@lmco/smodule-products';
import {getShownImages} from '@lmco/smodule-products';
import {View} from 'react-native';
import {PhotoBadges} from '../views/photo-badges';
import {RatingLine} from '../views/rating-line';
import type {CardRetailer} from './card-parts';
import {MAX_SMALL_PHOTO_WIDTH, SMALL_CARDS} from './sizes';

type Props = {
  readonly product: Product;
  readonly productBadges?: ProductBadgeSet | null | undefined;
  readonly isAgeConfirmed: boolean;
  /** The retailer whose logo is shown on the photo. */
  readonly retailer?: CardRetailer | undefined;
  /** For example "4,8". Most shelves have no room for it. */
  readonly score?: string | undefined;
  readonly width: number;
  /** By default the same as the width. */
  readonly height?: number;
  readonly radius: number;
};

export const SmallPhoto = (props: Props) => {
  const {product, productBadges, isAgeConfirmed, retailer, score, width, height = width, radius} = props;
  const {styles} = useStyles(stylesheet);
  const {active, discountPercent, isAdult, isPrescriptionDrug} = product;
  const isMasked = isAdult && !isAgeConfirmed;
  const ownBadgeCount = Number(discountPercent > 0) + Number(isMasked || isPrescriptionDrug);
  // On a low photo, two badges would hide the product.
  const hasRoom = height >= Math.min(width, SMALL_CARDS.s.photo) || ownBadgeCount === 0;
  const address = getShownImages(product, isAgeConfirmed)[0]?.smallUrl;
  const image = usePicture(address, MAX_SMALL_PHOTO_WIDTH);
  return (
    <Photo
      source={image}
      width={width}
      height={height}
      radius={radius}
      isFaded={!active}
      cutAbove={TOP_CROP_PERCENT}
    >
      {retailer ? <RetailerEmblem retailer={retailer} isOnPhoto /> : null}
      {score ? <RatingLine score={score} style={retailer ? styles.scoreAside : styles.score} /> : null}
      <View style={styles.badges}>
        <PhotoBadges
          discountPercent={active ? discountPercent : 0}
          isForAdults={isMasked}
          isPrescriptionDrug={isPrescriptionDrug}
        />
        {active && productBadges && hasRoom ? (
          <PhotoBadgePills productBadges={productBadges} ownBadgeCount={ownBadgeCount} />
        ) : null}
      </View>
    </Photo>
  );
};

/**
 * Percentage of the cropping that happens at the top. Below 50, the product moves down, so that the upper
 * corners of a low photo have room for a logo or a rating.
 */
const TOP_CROP_PERCENT = 35;

type EmblemProps = {readonly retailer: CardRetailer; readonly isOnPhoto?: boolean};

export const RetailerEmblem = ({retailer: {appearance}, isOnPhoto = false}: EmblemProps) => {
  const {styles} = useStyles(stylesheet);
  return appearance ? (
    <ShopEmblem
      uri={appearance.miniLogoImage}
      color={appearance.backgroundColor}
      size={24}
      style={isOnPhoto ? styles.emblem : undefined}
    />
  ) : null;
};

const stylesheet = createStyleSheet(({components, paddings}) => ({
  emblem: {position: 'absolute', top: paddings.x3, left: paddings.x3},
  score: {position: 'absolute', top: paddings.x2, left: paddings.x3},
  scoreAside: {position: 'absolute', top: paddings.x2, right: paddings.x3},
  // A second badge that doesn't fit next to the first one is shown above it.
  badges: {
    ...components.rowAI,
    flexWrap: 'wrap-reverse',
    gap: paddings.x2,
    position: 'absolute',
    left: paddings.x3,
    right: paddings.x1,
    bottom: paddings.x3,
  },
}));
