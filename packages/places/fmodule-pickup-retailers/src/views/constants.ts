import type {ListItem} from '../state';

export const LOGO_WIDTH = 80;
export const LOGO_HEIGHT = 26;
export const RETAILER_CARD_WIDTH = 104;
export const RETAILER_CARD_HEIGHT = 110;
export const RETAILER_CARD_BORDER_WIDTH = 3;
export const DEFAULT_SHELF_ITEMS_AMOUNT = 8;
export const SKELETON_ITEMS_AMOUNT = 4;
export const SKELETON_CARD_WIDTH = 104;
export const SKELETON_CARD_HEIGHT = 82;
export const SKELETON_TITLE_WIDTH = 92;
export const SKELETON_TITLE_HEIGHT = 10;
export const WHITE_LOGO_BACKGROUND = '#FFFFFF';

export const keyExtractor = (item: ListItem): string =>
  item.type === 'RetailerGroup' ? String(item.retailerId) : item.instanceId;
