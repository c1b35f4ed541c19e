import type {ProductBadge, ProductBadgeSet} from '@lmco/smodule-products';
import {MAX_BADGES_TO_SHOW} from './kinds';

type Badges = ProductBadgeSet | null | undefined;

const hasContent = ({type, image, text}: ProductBadge): boolean => Boolean(type === 'IMAGE' ? image : text);

/**
 * The badges on the photo of a card. The subscription's badge and the first one at the top are always shown.
 * The others get the room that the card's own badges leave.
 */
export const getPhotoBadges = (badges: Badges, taken = 0): readonly ProductBadge[] => {
  const from = (place: 'bottomRight' | 'bottomLeft' | 'topLeft') => badges?.[place]?.filter(hasContent) ?? [];
  return [
    ...from('bottomRight'),
    ...from('bottomLeft').slice(0, Math.max(MAX_BADGES_TO_SHOW - taken, 0)),
    ...from('topLeft').slice(0, 1),
  ];
};

/** The badge in the single line below a product's name. A text is preferred to a picture. */
export const getNameBadge = (badges: Badges): ProductBadge | undefined => {
  const shown = badges?.underTitle?.filter(hasContent);
  return shown?.find(({type}) => type === 'TEXT') ?? shown?.[0];
};

/** The texts of a card's badges, for screen readers. */
export const getBadgeTexts = (badges: Badges, taken?: number): readonly string[] =>
  badges ? [...getPhotoBadges(badges, taken), getNameBadge(badges)].flatMap(badge => badge?.text ?? []) : [];
