import type {ProductBadgeSet} from '@lmco/smodule-products';
import {StyleSheet} from 'react-native';
import {MIN_GRADIENT_COLORS} from '../kinds';
import {getPhotoBadges} from '../shown';
import {ImageBadge} from './badge-component';
import {Ground} from './ground';
import {PhotoPill} from './photo-pill';

type Props = {
  readonly productBadges: ProductBadgeSet | null | undefined;
  /** How many badges the card has of its own. */
  readonly taken?: number;
};

const IMAGE_HEIGHT = 18;

/** The product's badges in the row of pills on its photo. */
export const PhotoBadgePills = ({productBadges, taken}: Props) =>
  getPhotoBadges(productBadges, taken).map(({id, type, image, text, textColor, backgroundColor: colors}) =>
    type === 'IMAGE' ? (
      <ImageBadge key={id} source={image ?? ''} height={IMAGE_HEIGHT} />
    ) : (
      <PhotoPill
        key={id}
        tone="white"
        mayShrink
        backgroundColor={colors[0]}
        color={textColor ?? undefined}
        ground={
          colors.length >= MIN_GRADIENT_COLORS ? (
            <Ground colors={colors} style={StyleSheet.absoluteFill} />
          ) : undefined
        }
      >
        {text ?? ''}
      </PhotoPill>
    ),
  );
