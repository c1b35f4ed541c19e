import type {Env} from '@lmco/core-runtime';
import {toDate} from '@lmco/core-utils';
import {getIsAgeConfirmed} from '@lmco/smodule-adult';
import type {HorizontalProductCardProps, PrereplacementsState} from '@lmco/smodule-prereplacements';
import {
  getIsPreReplacementsAvailable,
  getPrereplacementsInfoFromEnv,
  isPrereplacementOffered,
  preReplacementsModalSelector,
} from '@lmco/smodule-prereplacements';
import {convertDtoToProduct, getShownImages, getSizedName} from '@lmco/smodule-products';
import {formatRoublesWithKopecks, getQuantityLabel} from '@lmco/utils-formatters';
import type {OrderInfoState} from './state';

/** In milliseconds. Four hours before the order is due, the store knows what it has in stock. */
export const PREREPLACEMENTS_MODAL_VISIBILITY_LIMIT = 14_400_000;

export const getIsPreReplacementDataFlowAvailable = ({
  shipmentState,
  preReplacementState,
}: {
  readonly shipmentState: string | null | undefined;
  readonly preReplacementState: PrereplacementsState | undefined;
}): boolean => isPrereplacementOffered(shipmentState) && getIsPreReplacementsAvailable(preReplacementState);

export const isShipmentSlotStartingSoon = (startsAt: string, now: number): boolean =>
  toDate(startsAt).getTime() - now <= PREREPLACEMENTS_MODAL_VISIBILITY_LIMIT;

const isForShipment = ({target}: PrereplacementsState, shipmentNumber: string): boolean =>
  target !== undefined && 'shipmentNumber' in target && target.shipmentNumber === shipmentNumber;

type KnownPreReplacements = PrereplacementsState | undefined;

const getPhoto = (product: Parameters<typeof convertDtoToProduct>[0], env: Pick<Env, 'state'>) =>
  getShownImages(convertDtoToProduct(product), getIsAgeConfirmed(env))[0]?.smallUrl;

/** Returns the products that may run out and have no replacement yet. */
const findRiskyLines = ({data: {shipment}}: OrderInfoState, known: KnownPreReplacements) =>
  shipment?.lineItems?.filter(({product}) => {
    const choice = known?.prereplacementsData.get(product.retailerSku);
    return choice?.lowQuantity === true && choice.selected.length === 0;
  });

/**
 * Returns the product that may run out, if there is only one. If there are several, the customer sees the
 * list first.
 */
export const getOnlyRisky = (
  state: OrderInfoState,
  env: Pick<Env, 'state'>,
): HorizontalProductCardProps | undefined => {
  const known = getPrereplacementsInfoFromEnv(env);
  const [line, ...others] = findRiskyLines(state, known) ?? [];
  if (!line || others.length > 0) return undefined;
  const {product, packs, total} = line;
  return {
    productId: String(product.id),
    title: getSizedName(product),
    countText: getQuantityLabel(product, packs),
    imageUri: getPhoto(product, env),
    price: formatRoublesWithKopecks(total),
    preReplacement: known?.prereplacementsData.get(product.retailerSku),
  };
};

/** Counts the products that may run out and have no replacement yet. */
export const updatePreReplacementData = (
  state: OrderInfoState,
  env: Pick<Env, 'currentTime' | 'state'>,
): OrderInfoState => {
  if (state.type !== 'LOADED') return state;
  const known = getPrereplacementsInfoFromEnv(env);
  // The customer is looking at other products on another screen, so there is nothing new about this order.
  if (known?.target && !isForShipment(known, state.data.shipmentNumber)) return state;
  const {shipment, preReplacementData, isPostorderingForcedRiskBottomSheetEnabled: isForced} = state.data;
  const startsAt = shipment?.deliveryWindow?.startsAt;
  const canShowModal = startsAt
    ? isShipmentSlotStartingSoon(startsAt, env.currentTime)
    : preReplacementData.canShowModal;
  const risky = findRiskyLines(state, known);
  return {
    ...state,
    data: {
      ...state.data,
      preReplacementData: {
        ...preReplacementData,
        isFlowAvailable: getIsPreReplacementDataFlowAvailable({
          shipmentState: shipment?.state,
          preReplacementState: known,
        }),
        canShowModal: canShowModal || isForced,
        isViewed: known ? !preReplacementsModalSelector(known, env.currentTime).canBeViewed : false,
        ...(risky && {
          lowQuantityCount: risky.length,
          carouselProducts: risky.map(({product, packs}) => ({
            imageUri: getPhoto(product, env),
            count: packs,
            countText: getQuantityLabel(product, packs),
          })),
          isLoadingPrereplacementsData: known?.isLoadingPrereplacementsData ?? false,
        }),
      },
    },
  };
};

/**
 * Returns the products that the customer should know of: the store may run out of them, and no replacement is
 * chosen.
 */
export const getRiskNotice = ({data: {preReplacementData: risky}}: OrderInfoState) =>
  risky.isFlowAvailable && risky.canShowModal && !risky.isViewed && risky.lowQuantityCount > 0
    ? risky
    : undefined;
