import type {IconName, MeasureRequest} from '@lmco/dsgn-sstm';
import {constants, deprecatedTypography, EPaddings, IconNames, typography} from '@lmco/dsgn-sstm';
import {getOrCreateNode} from './make-node';
import type {EPickupNotificationType, NodeOf, NodesState, TitleOptions} from './node';
import {ENodeTypes} from './node';
import {t} from './texts';

type Font = {readonly color?: unknown} & Omit<MeasureRequest, 'text' | 'width'>;

/**
 * Describes a text for measuring, for rows whose height depends on it. The window's width is read each time,
 * because it can change in a browser.
 */
export const makeMeasureRequest = (
  text: string,
  {color: _, ...font}: Font,
  sideOffsets: number,
): MeasureRequest => ({
  ...font,
  text,
  width: constants.windowWidth - sideOffsets,
});

interface SpacerOptions {
  readonly height?: number;
  /** Whether it is white, to continue the white card around it. */
  readonly isSecondaryColor?: boolean;
  /** Required if the list has several spacers. */
  readonly key?: string;
}

export const generateSpacerNode = (
  state: NodesState,
  {height = EPaddings.x4, isSecondaryColor = false, key}: SpacerOptions = {},
): NodeOf<ENodeTypes.SPACER> =>
  getOrCreateNode(state, {
    uniqId: key ? `spacer_${key}` : 'spacer',
    type: ENodeTypes.SPACER,
    size: height,
    data: {isSecondaryColor, height},
  });

const TITLE_HEIGHT = 22;

export const generateTitleNode = ({
  state,
  uniqId,
  title,
  showButton,
  options,
}: {
  readonly state: NodesState;
  readonly uniqId: string;
  readonly title: string;
  readonly showButton?: boolean;
  readonly options: TitleOptions;
}): NodeOf<ENodeTypes.TITLE_NODE> =>
  getOrCreateNode(state, {
    uniqId,
    type: ENodeTypes.TITLE_NODE,
    size: TITLE_HEIGHT + options.topOffset + options.bottomOffset,
    letters: TITLE_HEIGHT,
    data: {title, showButton: Boolean(showButton), options},
  });

/**
 * Title above products that can't be bought now. `type` is their kind, so that the titles of two sections
 * have different ids.
 */
export const generateOutOfStockTitleNode = ({
  type,
  isPickup,
  state,
  options,
}: {
  readonly type: string;
  readonly isPickup: boolean;
  readonly state: NodesState;
  readonly options: TitleOptions;
}): NodeOf<ENodeTypes.TITLE_NODE> =>
  generateTitleNode({
    state,
    uniqId: `${isPickup ? 'pickup' : 'delivery'}_${type}_out_of_stock_title`,
    title: t(type === 'certificate' ? 'cartItem.selectDeliveryToOrder' : 'cartItem.outOfStockTitle'),
    options,
  });

const LINE_HEIGHT = 20;
const PICKUP_HEADER_HEIGHT = 56;

export const generatePickupSectionHeaderNode = ({
  state,
  uniqId,
  ...data
}: {
  readonly state: NodesState;
  readonly uniqId: string;
  readonly title: string;
  readonly headerMainIcon: IconName;
  readonly hasInfoButton: boolean;
}): NodeOf<ENodeTypes.PICKUP_SECTION_HEADER> =>
  getOrCreateNode(state, {
    uniqId: `pickup_section_header_${uniqId}`,
    type: ENodeTypes.PICKUP_SECTION_HEADER,
    size: PICKUP_HEADER_HEIGHT,
    letters: LINE_HEIGHT,
    data,
  });

const PICKUP_NOTICE_HEIGHT = 88;

export const generatePickupNotificationNode = (
  state: NodesState,
  title: string,
  type: EPickupNotificationType,
): NodeOf<ENodeTypes.PICKUP_NOTIFICATION> =>
  getOrCreateNode(state, {
    uniqId: 'pickup_notification',
    type: ENodeTypes.PICKUP_NOTIFICATION,
    size: PICKUP_NOTICE_HEIGHT,
    letters: 2 * LINE_HEIGHT,
    data: {title, type},
  });

const SEPARATOR_HEIGHT = 1;

export const generatePaymentNotificationNode = (
  state: NodesState,
  title: string,
  withSeparator: boolean,
  uniqId = 'payment_notification',
): NodeOf<ENodeTypes.PAYMENT_NOTIFICATION> =>
  getOrCreateNode(state, {
    uniqId,
    type: ENodeTypes.PAYMENT_NOTIFICATION,
    size: EPaddings.x24 + (withSeparator ? SEPARATOR_HEIGHT : 0),
    data: {title, withSeparator},
    texts: [makeMeasureRequest(title, typography.BodyM, EPaddings.x16)],
  });

const GO_TO_RETAILER_HEIGHT = 72;

export const generateGoToRetailerNode = (
  state: NodesState,
  isPickup = false,
): NodeOf<ENodeTypes.GO_TO_RETAILER> =>
  getOrCreateNode(state, {
    uniqId: 'goToRetailer',
    type: ENodeTypes.GO_TO_RETAILER,
    size: GO_TO_RETAILER_HEIGHT,
    data: {title: t('RTE.cart.goToRestaurant'), isPickup, iconName: IconNames.linePlus24},
  });

const BANNER_HEIGHT = 52;
const BANNER_TEXT_SIDE_OFFSETS = 64;

/**
 * Explains why a store's products can't be ordered with the selected delivery method, and what to do instead.
 */
export const generateInfoBannerNode = (
  state: NodesState,
  data: {readonly title: string; readonly description: string},
): NodeOf<ENodeTypes.CAN_NOT_CHECKOUT_INFO_BANNER> =>
  getOrCreateNode(state, {
    uniqId: 'CanNotCheckoutInfoBanner',
    type: ENodeTypes.CAN_NOT_CHECKOUT_INFO_BANNER,
    size: BANNER_HEIGHT,
    data,
    texts: [
      makeMeasureRequest(data.title, deprecatedTypography.TextSBold, BANNER_TEXT_SIDE_OFFSETS),
      makeMeasureRequest(data.description, deprecatedTypography.TextS, BANNER_TEXT_SIDE_OFFSETS),
    ],
  });

/**
 * For developers: put this row first in calculate.ts, and the screen shows which template generates the list.
 */
export const testGenerator = (state: NodesState, templateType: string): NodeOf<ENodeTypes.TEST_NODE> =>
  getOrCreateNode(state, {uniqId: 'test_node', type: ENodeTypes.TEST_NODE, size: 20, data: {templateType}});
