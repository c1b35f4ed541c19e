import type {BatchResult} from '@lmco/cart-service';
import {CartService, getLineKey} from '@lmco/cart-service';
import {regEffect} from '@lmco/core-runtime';
import {t} from '../shared/texts';
import {listCartLines} from './dishes';
import type {AddCombosResult, CartServiceRequest, RefusedLine} from './effects';
import {cartServiceEffectMsgs} from './effects';

type AddResult = Pick<AddCombosResult, 'items' | 'errors'>;
type Line = ReturnType<typeof listCartLines>[number] & {readonly before: number};

const getPacksInCart = ({product}: Pick<Line, 'product'>): number =>
  CartService.getLocalCartItemByProduct(product)?.packs ?? 0;

const keyOf = ({storeId, retailerSku, options}: BatchResult['errors'][number]): string =>
  getLineKey({storeId, retailerSku, options});

/**
 * Uses the server's message, if there is one. It doesn't contain the name of the dish, which the customer
 * needs to replace it.
 */
const describeRefusal = ({product}: Line, payload: unknown): RefusedLine => {
  const serverMessage = payload as RefusedLine['payload'];
  const {name} = product;
  return serverMessage?.title || serverMessage?.detail
    ? {payload: {title: serverMessage.title ?? serverMessage.detail, detail: t('refused', {name})}}
    : {payload: {title: t('notAdded.title'), detail: t('notAdded.text')}};
};

/** Returns why lines are missing from the cart. Empty if all were added. */
const findRefusals = (lines: readonly Line[], {errors}: BatchResult): readonly RefusedLine[] => {
  const refused = lines.flatMap(line => {
    const error = errors.find(one => keyOf(one) === line.key);
    return error ? describeRefusal(line, error.payload) : [];
  });
  // If no error has a message, the whole request failed. One error is enough then, not one for each dish.
  if (refused.length > 0) return errors.every(({payload}) => !payload) ? refused.slice(0, 1) : refused;
  return lines
    .filter(line => getPacksInCart(line) < line.before + line.count)
    .map(({product: {name}}) => ({payload: {title: t('notEnough'), detail: t('refused', {name})}}));
};

const write = async (lines: readonly Line[]): Promise<AddResult> => {
  for (const {product, before, count} of lines) CartService.setPacks(product, before + count);
  const result = await CartService.getBatchItemsResult();
  const refusals = findRefusals(lines, result);
  if (refusals.length > 0) return {items: [], errors: refusals};
  const items = lines.map(({product, key}) => {
    const savedLine = result.items.find(
      ({storeId, retailerSku, selectedOptions: options}) =>
        getLineKey({storeId, retailerSku, options}) === key,
    );
    return {uuid: savedLine?.uuid ?? '', product};
  });
  return {items, errors: result.errors as AddResult['errors']};
};

/** Adds all dishes or none. If one is missing, the customer wants another combo, not the rest of this one. */
const add = async (request: CartServiceRequest): Promise<AddResult> => {
  const lines: readonly Line[] = listCartLines(request).map(line => ({
    ...line,
    before: getPacksInCart(line),
  }));
  const outcome = await write(lines).catch((): AddResult => ({items: [], errors: []}));
  // Restore the cart, even if only the response was lost, so that the next attempt starts from the same
  // state.
  if (outcome.items.length === 0)
    for (const {product, before} of lines) CartService.setPacks(product, before);
  return outcome;
};

/** Screens whose combos are being added. Another press on them is ignored. */
const addingInstanceIds = new Set<string>();

regEffect(cartServiceEffectMsgs.makeBatchItems, async ({data}, dispatch, _, instanceId) => {
  if (addingInstanceIds.has(instanceId)) return;
  addingInstanceIds.add(instanceId);
  const outcome = await add(data).catch((): AddResult => ({items: [], errors: []}));
  addingInstanceIds.delete(instanceId);
  dispatch({type: data.resultMsg, data: {...outcome, sourceType: data.sourceType}});
});
