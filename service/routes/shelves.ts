import * as z from '@lmco/core-schema';
import type {ShelvesHttpSchema} from '../../packages/home/smodule-shelves/src/server';
import {answerFor} from '../answer';
import type {Routes} from '../context';
import {read} from '../errors';
import {mainPageAt} from '../world/main-page';
import {findFrequentlyBought} from '../world/personal-products';
import {pictureOf, picturePath, withoutBackground} from '../world/pictures';
import {createPlacedOrders, stageOf} from '../world/placed-orders';
import {findRetailer} from '../world/retailers';
import {createShelves} from '../world/shelves';
import {storeLabelUuid} from '../world/store-answers';

const shelvesAnswer = answerFor<typeof ShelvesHttpSchema>();

const number = z.mapped(z.string(), Number);

export const routes: Routes = (app, context) => {
  const shelves = context.store(createShelves);
  const orders = context.store(createPlacedOrders);

  app.get('/shelves', async request => {
    const near = read(z.object({lat: number, lon: number}), request.query);
    const now = context.now();
    const service = `${request.protocol}://${request.host}`;
    const account = context.guestOrCustomer(request);
    const own = account ? orders.current.ofAccount(account.id) : [];
    const isPersonal = findFrequentlyBought({near, now, orders: own, shelves: shelves.current}).length > 0;
    const page = mainPageAt({
      near,
      now,
      service,
      shelves: shelves.current,
      isPersonal,
      deliveredShipments: own
        .flatMap(({shipments}) => shipments)
        .filter(shipment => stageOf(shipment, now) === 'shipped'),
    });
    return shelvesAnswer({
      shop: [...page.stores],
      shelves: page.shelves,
      storeLabels: page.labels.map(({code, title, picture, stores}) => {
        const icon = service + picturePath(withoutBackground(picture), 'bare', 240);
        const iconV2Url = service + picturePath(withoutBackground(picture), 'whole', 240);
        return {
          uuid: storeLabelUuid(code),
          code,
          title,
          subtitle: stores
            .slice(0, 2)
            .map(({retailerId}) => findRetailer(retailerId)!.name)
            .join(', '),
          icon,
          iconUrl: icon,
          iconV2Url,
          mainImageUrl: service + picturePath(pictureOf(picture), 'whole', 240),
        };
      }),
      availableTabs: page.methods.map(kind => ({kind})),
    });
  });
};
