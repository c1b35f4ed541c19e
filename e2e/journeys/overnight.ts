import {customers} from '../../service/world/customers';
import {type BrowserCustomer, journey} from '../journey';
import {returnToApp} from '../mobile-browser';
import {prepareSession} from '../sign-in';

const DAY_MINUTES = 24 * 60;

/** Moves the clock by some days, while the app stays open. */
const passDays = async ({page, service}: BrowserCustomer, days: number) => {
  await service.moveClock(days * DAY_MINUTES);
  // Playwright's own clock would stay changed in the next journey of this window.
  await page.evaluate(
    elapsedMs => {
      const {now} = Date;
      Date.now = () => now() + elapsedMs;
    },
    days * DAY_MINUTES * 60_000,
  );
  await returnToApp(page);
};

journey(
  'screens that stayed open overnight show today’s data',
  async customer => {
    const {page, service, open} = customer;
    type Goods = {readonly id: number; readonly price: number; readonly isProductOfTheDay?: boolean};
    const readPage = async (offset: number): Promise<readonly Goods[]> => {
      const query = `sid=201&tid=1&limit=24&productsOffset=${offset}&sort=popularity`;
      const response = await fetch(`${service.address}/catalog/entities?${query}`);
      return (await response.json()).entities;
    };
    const findProductOfTheDay = async () => {
      const goods = (await Promise.all([0, 24, 48, 72, 96].map(readPage))).flat();
      return goods.find(({isProductOfTheDay}) => isProductOfTheDay)!;
    };
    const ofDay = await findProductOfTheDay();
    const countPages = async () => (await service.requests('GET /catalog/entities')).length;

    const list = page.getByTestId('ProductsList').filter({visible: true});
    /** Scrolls through the long list, down and from the top again, until the product is visible. */
    const scrollToProduct = async ({id}: Goods) => {
      const card = list.getByTestId(`Product.${id}`);
      while (!(await card.isVisible())) {
        await list.evaluate(box => {
          const isAtEnd = box.scrollTop + box.clientHeight > box.scrollHeight - 1;
          box.scrollTop = isAtEnd ? 0 : box.scrollTop + 500;
        });
        await page.waitForTimeout(60);
      }
      await card.getByText('Товар дня').waitFor();
      return card;
    };
    await open('/retailer/2/category/1');
    await list.waitFor();
    const card = await scrollToProduct(ofDay);
    await card.getByRole('button').first().click();
    const price = page.getByText(new RegExp(`^${ofDay.price}\\s₽`)).filter({visible: true});
    await price.waitFor();

    // The visible screen reloads at once, and the one below it when it becomes visible.
    const countBefore = await countPages();
    await passDays(customer, 1);
    await price.waitFor({state: 'hidden'});
    await page.getByText('В корзину', {exact: true}).filter({visible: true}).waitFor();
    if ((await countPages()) > countBefore)
      throw new Error('The covered list has reloaded. It must wait until it is visible');
    await page.goBack();
    const scrollPosition = await list.evaluate(box => box.scrollTop);
    await card.waitFor({state: 'detached'});
    const moved = Math.abs((await list.evaluate(box => box.scrollTop)) - scrollPosition);
    if (moved > 100) throw new Error(`The list has moved by ${moved} points after its reload`);
    await scrollToProduct(await findProductOfTheDay());

    await prepareSession(customer, customers.payer.phone);
    await open('/yours_promocodes');
    const [expiredCode, validCode] = ['ЗИМА15', 'ЗИМА200'].map(code =>
      page.getByTestId(`YourPromoCode.${code}`),
    );
    await expiredCode!.waitFor();
    await passDays(customer, 20);
    await expiredCode!.waitFor({state: 'detached'});
    await validCode!.waitFor();
  },
  {hasReducedMotion: true},
);

journey(
  'a phone that wakes up before its network does shows the data of today, too',
  async customer => {
    const {context, page, service, open, see} = customer;
    await prepareSession(customer);
    for (const [address, request] of [
      ['/', 'GET /postcheckout/order_widgets'],
      ['/retailer/3', 'GET /stores/*'],
      ['/orders', 'GET /post-ordering/shipments'],
      ['/profile/refunds', 'GET /post-ordering/refunds'],
    ] as const) {
      const countRequests = async () => (await service.requests(request)).length;
      await open(address);
      await page.waitForLoadState('networkidle');
      await context.setOffline(true);
      await passDays(customer, 1);
      await see('Нет соединения с интернетом');
      const requestsBefore = await countRequests();
      await context.setOffline(false);
      while ((await countRequests()) === requestsBefore) await page.waitForTimeout(50);
    }
  },
  {hasReducedMotion: true},
);
