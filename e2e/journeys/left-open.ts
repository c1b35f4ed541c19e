import {customers} from '../../service/world/customers';
import {journey, type Traveller} from '../journey';
import {comeBack} from '../phone';
import {haveSignedIn} from '../sign-in';

const DAY_MINUTES = 24 * 60;

/** Moves the clock by some days, while the app stays open. */
const leaveFor = async ({page, service}: Traveller, days: number) => {
  await service.moveClock(days * DAY_MINUTES);
  // Playwright's own clock would stay changed in the next journey of this window.
  await page.evaluate(
    passed => {
      const {now} = Date;
      Date.now = () => now() + passed;
    },
    days * DAY_MINUTES * 60_000,
  );
  await comeBack(page);
};

journey('screens that stayed open overnight show today’s data', async traveller => {
  const {page, service, open} = traveller;
  type Goods = {readonly id: number; readonly price: number; readonly isProductOfTheDay?: boolean};
  const readPage = async (offset: number): Promise<readonly Goods[]> => {
    const query = `sid=201&tid=1&limit=24&productsOffset=${offset}&sort=popularity`;
    const answer = await fetch(`${service.address}/catalog/entities?${query}`);
    return (await answer.json()).entities;
  };
  const findOfDay = async () => {
    const goods = (await Promise.all([0, 24, 48, 72, 96].map(readPage))).flat();
    return goods.find(({isProductOfTheDay}) => isProductOfTheDay)!;
  };
  const ofDay = await findOfDay();
  const countPages = async () => (await service.requests('GET /catalog/entities')).length;

  const list = page.getByTestId('ProductsList').filter({visible: true});
  /** Scrolls through the long list, down and from the top again, until the product is visible. */
  const lookFor = async ({id}: Goods) => {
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
  const card = await lookFor(ofDay);
  await card.getByRole('button').first().click();
  const price = page.getByText(new RegExp(`^${ofDay.price}\\s₽`)).filter({visible: true});
  await price.waitFor();

  // The visible screen reloads at once, and the one below it when it becomes visible.
  const asked = await countPages();
  await leaveFor(traveller, 1);
  await price.waitFor({state: 'hidden'});
  await page.getByText('В корзину', {exact: true}).filter({visible: true}).waitFor();
  if ((await countPages()) > asked) throw new Error('The list has asked from below');
  await page.goBack();
  const place = await list.evaluate(box => box.scrollTop);
  await card.waitFor({state: 'detached'});
  const moved = Math.abs((await list.evaluate(box => box.scrollTop)) - place);
  if (moved > 100) throw new Error(`The list has moved by ${moved}`);
  await lookFor(await findOfDay());

  await haveSignedIn(traveller, customers.payer.phone);
  await open('/yours_promocodes');
  const [dead, alive] = ['ЗИМА15', 'ЗИМА200'].map(code => page.getByTestId(`YourPromoCode.${code}`));
  await dead!.waitFor();
  await leaveFor(traveller, 20);
  await dead!.waitFor({state: 'detached'});
  await alive!.waitFor();
});

journey('a phone that wakes up before its network does shows the data of today, too', async traveller => {
  const {context, page, service, open, see, allowErrors} = traveller;
  allowErrors(/Failed to load resource/);
  await haveSignedIn(traveller);
  for (const [address, news] of [
    ['/', 'GET /postcheckout/order_widgets'],
    ['/retailer/3', 'GET /stores/*'],
    ['/orders', 'GET /post-ordering/shipments'],
    ['/profile/refunds', 'GET /post-ordering/refunds'],
  ] as const) {
    const countNews = async () => (await service.requests(news)).length;
    await open(address);
    await page.waitForLoadState('networkidle');
    await context.setOffline(true);
    await leaveFor(traveller, 1);
    await see('Нет соединения с интернетом');
    const known = await countNews();
    await context.setOffline(false);
    while ((await countNews()) === known) await page.waitForTimeout(50);
  }
});
