import {getFontScale} from '@lmco/dsgn-sstm';
import type {ListItem} from '../state';

export const LOGO_WIDTH = 80;
export const LOGO_HEIGHT = 26;
export const RETAILER_CARD_WIDTH = 104;
export const RETAILER_CARD_BORDER_WIDTH = 3;
export const DEFAULT_SHELF_ITEMS_AMOUNT = 8;
export const SKELETON_ITEMS_AMOUNT = 4;
export const SKELETON_CARD_WIDTH = 104;
export const SKELETON_CARD_HEIGHT = 82;
export const SKELETON_TITLE_WIDTH = 92;
export const SKELETON_TITLE_HEIGHT = 10;
export const WHITE_LOGO_BACKGROUND = '#FFFFFF';

const NAME_LINE = 16;
export const NAME_GAP = 12;

/** With larger fonts, the name of a retailer gets a second line. */
export const getNameLines = (): number => (getFontScale() > 1 ? 2 : 1);
/** The height of all cards in a row, and of their skeletons. */
export const getRetailerCardHeight = (): number =>
  SKELETON_CARD_HEIGHT + NAME_GAP + Math.ceil(getNameLines() * NAME_LINE * getFontScale());

export const keyExtractor = (item: ListItem): string =>
  item.type === 'RetailerGroup' ? String(item.retailerId) : item.instanceId;
