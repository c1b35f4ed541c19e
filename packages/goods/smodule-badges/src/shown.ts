import type {ProductBadge, ProductBadgeSet} from '@lmco/smodule-products';
import {MAX_BADGES_TO_SHOW} from './kinds';

type Badges = ProductBadgeSet | null | undefined;

const hasContent = ({type, image, text}: ProductBadge): boolean => Boolean(type === 'IMAGE' ? image : text);

/**
 * Those on a card's photo. The subscription's always show, and the first of the top; the others have what room the card's
 * own ones leave.
 */
export const getPhotoBadges = (badges: Badges, taken = 0): readonly ProductBadge[] => {
  const from = (place: 'bottomRight' | 'bottomLeft' | 'topLeft') => badges?.[place]?.filter(hasContent) ?? [];
  return [
    ...from('bottomRight'),
    ...from('bottomLeft').slice(0, Math.max(MAX_BADGES_TO_SHOW - taken, 0)),
    ...from('topLeft').slice(0, 1),
  ];
};

/** The one line under a product's name: a text says more than a picture. */
export const getNameBadge = (badges: Badges): ProductBadge | undefined => {
  const shown = badges?.underTitle?.filter(hasContent);
  return shown?.find(({type}) => type === 'TEXT') ?? shown?.[0];
};

/** What a card's badges say, for a screen reader. */
export const getBadgeTexts = (badges: Badges, taken?: number): readonly string[] =>
  badges ? [...getPhotoBadges(badges, taken), getNameBadge(badges)].flatMap(badge => badge?.text ?? []) : [];
