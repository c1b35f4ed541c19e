import {PressArea} from '@lmco/dsgn-sstm/views';
import type {ProductBadgeSet} from '@lmco/smodule-products';
import {StyleSheet} from 'react-native';
import {MIN_GRADIENT_COLORS} from '../kinds';
import {getPhotoBadges} from '../shown';
import {ImageBadge} from './badge-component';
import {BadgeBackground} from './ground';
import {PhotoPill} from './photo-pill';

type Props = {
  readonly productBadges: ProductBadgeSet | null | undefined;
  /** How many badges the card itself has. */
  readonly ownBadgeCount?: number;
  /** Not used on a card, because the whole card can be pressed. */
  readonly onLinkPress?: (link: string) => void;
};

const IMAGE_HEIGHT = 18;

/** The badges of a product, in the row of pills on its photo. */
export const PhotoBadgePills = ({productBadges, ownBadgeCount, onLinkPress}: Props) =>
  getPhotoBadges(productBadges, ownBadgeCount).map(badge => {
    const {id, type, image, text, textColor, backgroundColor: colors, link} = badge;
    const drawn =
      type === 'IMAGE' ? (
        <ImageBadge key={id} source={image ?? ''} height={IMAGE_HEIGHT} />
      ) : (
        <PhotoPill
          key={id}
          tone="white"
          canShrink
          backgroundColor={colors[0]}
          color={textColor ?? undefined}
          background={
            colors.length >= MIN_GRADIENT_COLORS ? (
              <BadgeBackground colors={colors} style={StyleSheet.absoluteFill} />
            ) : undefined
          }
        >
          {text ?? ''}
        </PhotoPill>
      );
    return link && onLinkPress ? (
      <PressArea key={id} drawnHeight={IMAGE_HEIGHT} onPress={() => onLinkPress(link)}>
        {drawn}
      </PressArea>
    ) : (
      drawn
    );
  });
