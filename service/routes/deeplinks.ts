import * as z from '@lmco/core-schema';
import type {Routes} from '../context';
import {notFound, read, refuse} from '../errors';
import {kitchenUuid} from '../world/restaurant-lists';
import {retailers} from '../world/retailers';

const SCHEME = 'lumeco';
const appSchemes = new Set([`${SCHEME}:`, 'vendara:', 'lxmd:', 'marlivo:']);
const linkHosts = new Set(['torven.example', 'www.torven.example', 'go.torven.example']);

/** Short links from printed ads and SMS. */
const shortLinks: Readonly<Record<string, string>> = {
  lunch: 'rte_combo_lunch',
  hello: 'promotion_code/PRIVET',
  friends: 'referral',
  business: 'b2b_registration',
  pets: 'retailer/7',
  pharmacy: 'retailer_selection/all/pharmacy',
  groceries: 'retailer_selection/all/supermarket',
  sushi: `restaurants?labelUuids=${kitchenUuid('sushi')}`,
};

/** Pages of the website whose screen in the app has another name. */
const pages: Readonly<Record<string, string>> = {
  '': 'main_page',
  delivery: 'delivery_and_payments',
  restaurants: 'restaurants',
};

export const routes: Routes = app => {
  const findTarget = (fragments: readonly string[]) => {
    const [first = '', second] = fragments;
    if (first === 's') return second && shortLinks[second];
    if (first in pages) return fragments.length <= 1 ? pages[first] : undefined;
    const retailer = retailers.find(({slug}) => slug === first);
    return retailer && ['retailer', retailer.id, ...fragments.slice(1)].join('/');
  };

  app.get('/deeplinks/resolve', async request => {
    const {url} = read(z.object({url: z.string().check(z.maxLength(4000))}), request.query);
    const link = URL.canParse(url) ? new URL(url) : undefined;
    if (link && appSchemes.has(link.protocol)) return {deeplink: url};
    if (
      !link ||
      !/^https?:$/.test(link.protocol) ||
      !(linkHosts.has(link.host) || link.host === request.host)
    ) {
      throw refuse({
        status: 422,
        type: 'foreign_link',
        humanMessage: 'Эта ссылка ведёт не в Торвен',
        field: 'url',
      });
    }
    const target = findTarget(link.pathname.split('/').filter(Boolean));
    if (!target) throw notFound('Ссылка больше не работает');
    return {deeplink: `${SCHEME}://${target}${link.search}`};
  });
};
