import type {DeliveryServiceRateHttpSchema} from '../../packages/checkout/fmodule-assembly-and-delivery/src/server';
import type {ReplacementPolicyResponseHttpSchema} from '../../packages/checkout/fmodule-replacement-policies/src/server';
import {answerFor} from '../answer';
import type {Routes} from '../context';
import {notFound} from '../errors';
import {createCarts} from '../world/carts';
import {createCheckouts, replacementPolicies} from '../world/checkouts';
import {assemblyTitle, type DeliveryPrice} from '../world/delivery-terms';
import {parseShipmentNumber, priceAt} from '../world/orders';
import {findRetailer} from '../world/retailers';
import {createShelves} from '../world/shelves';
import type {Retailer} from '../world/shop-model';
import {createSlots} from '../world/slots';
import {findStore} from '../world/stores';

const rateAnswer = answerFor<typeof DeliveryServiceRateHttpSchema>();
const policiesAnswer = answerFor<typeof ReplacementPolicyResponseHttpSchema>();

/** The parts of the delivery price. Delivery itself is always listed, even if it is free. */
const ratesOf = ({delivery, surge, overweight, assembly, service}: DeliveryPrice, retailer: Retailer) =>
  [
    {type: 'assembly_rate', title: assemblyTitle(retailer), price: assembly},
    {type: 'shipping_rate', title: 'Доставка', price: delivery - surge},
    {type: 'surge_rate', title: 'Высокий спрос', price: surge},
    {type: 'overweight_rate', title: 'Тяжёлый заказ', price: overweight},
    {type: 'service_charge_rate', title: 'Сервисный сбор', price: service},
  ]
    .filter(({type, price}) => price > 0 || type === 'shipping_rate')
    .map(({price, ...rate}) => ({...rate, description: '', price: price / 100, nominalPrice: price / 100}));

/**
 * Routes that explain the checkout: the parts of the price, and the options for products that are sold out.
 */
export const routes: Routes = (app, context) => {
  const carts = context.store(createCarts);
  const checkouts = context.store(createCheckouts);
  const shelves = context.store(createShelves);
  const slots = context.store(createSlots);

  app.get('/shipments/:number/service_rate', async request => {
    const {number, storeId} = parseShipmentNumber((request.params as {number: string}).number);
    const cart = carts.current.find({number}, context.guestOrCustomer(request)?.id);
    const store = findStore(storeId);
    if (!cart || !store) throw notFound('Заказ не нашёлся');
    const checkout = checkouts.current.of(cart);
    const {price} = priceAt(store, {
      cart,
      checkout,
      shelves: shelves.current,
      slots: slots.current,
      now: context.now(),
    });
    return rateAnswer({
      serviceRate: {total: price.total / 100, rates: ratesOf(price, findRetailer(store.retailerId)!)},
    });
  });

  app.get('/replacement_policies', async () =>
    policiesAnswer({replacementPolicies: replacementPolicies.map(policy => ({...policy}))}),
  );
};
