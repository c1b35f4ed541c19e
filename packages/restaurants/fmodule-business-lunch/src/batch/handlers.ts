import type {BatchResult} from '@lmco/cart-service';
import {CartService, getLineKey} from '@lmco/cart-service';
import {regEffect} from '@lmco/core-runtime';
import {t} from '../shared/texts';
import {listLines} from './dishes';
import type {CartServiceRequest, RefusedLine, WrittenCombos} from './effects';
import {cartServiceEffectMsgs} from './effects';

type Outcome = Pick<WrittenCombos, 'items' | 'errors'>;
type Line = ReturnType<typeof listLines>[number] & {readonly before: number};

const readPacks = ({product}: Pick<Line, 'product'>): number =>
  CartService.getLocalCartItemByProduct(product)?.packs ?? 0;

const keyOf = ({storeId, retailerSku, options}: BatchResult['errors'][number]): string =>
  getLineKey({storeId, retailerSku, options});

/** In the service's words where it has any. They don't name the dish, and the customer is to change it. */
const explain = ({product}: Line, payload: unknown): RefusedLine => {
  const said = payload as RefusedLine['payload'];
  const {name} = product;
  return said?.title || said?.detail
    ? {payload: {title: said.title ?? said.detail, detail: t('refused', {name})}}
    : {payload: {title: t('notAdded.title'), detail: t('notAdded.text')}};
};

/** Why the lines aren't all there; nothing when they are. */
const findRefusals = (lines: readonly Line[], {errors}: BatchResult): readonly RefusedLine[] => {
  const refused = lines.flatMap(line => {
    const error = errors.find(one => keyOf(one) === line.key);
    return error ? explain(line, error.payload) : [];
  });
  // Nobody has answered: that is one misfortune, not one for each dish.
  if (refused.length > 0) return errors.every(({payload}) => !payload) ? refused.slice(0, 1) : refused;
  return lines
    .filter(line => readPacks(line) < line.before + line.count)
    .map(({product: {name}}) => ({payload: {title: t('notEnough'), detail: t('refused', {name})}}));
};

const write = async (lines: readonly Line[]): Promise<Outcome> => {
  for (const {product, before, count} of lines) CartService.setPacks(product, before + count);
  const result = await CartService.getBatchItemsResult();
  const refusals = findRefusals(lines, result);
  if (refusals.length > 0) return {items: [], errors: refusals};
  const items = lines.map(({product, key}) => {
    const written = result.items.find(
      ({storeId, retailerSku, selectedOptions: options}) =>
        getLineKey({storeId, retailerSku, options}) === key,
    );
    return {uuid: written?.uuid ?? '', product};
  });
  return {items, errors: result.errors as Outcome['errors']};
};

/** All of it or nothing: who misses a dish wants another combo, not what is left of this one. */
const add = async (request: CartServiceRequest): Promise<Outcome> => {
  const lines: readonly Line[] = listLines(request).map(line => ({...line, before: readPacks(line)}));
  const outcome = await write(lines).catch((): Outcome => ({items: [], errors: []}));
  // Also where an answer was lost: the next try begins from what there was before.
  if (outcome.items.length === 0)
    for (const {product, before} of lines) CartService.setPacks(product, before);
  return outcome;
};

/** Screens whose combos are on their way: a second press means the same ones. */
const busy = new Set<string>();

regEffect(cartServiceEffectMsgs.makeBatchItems, async ({data}, dispatch, _, instanceId) => {
  if (busy.has(instanceId)) return;
  busy.add(instanceId);
  const outcome = await add(data).catch((): Outcome => ({items: [], errors: []}));
  busy.delete(instanceId);
  dispatch({type: data.resultMsg, data: {...outcome, sourceType: data.sourceType}});
});
