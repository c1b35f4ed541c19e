import {MAIN_PAGE_TEXT} from '../home';
import {journey} from '../journey';

journey(
  'a customer chooses a pickup point on the map, and the cart moves there',
  async customer => {
    const {page, service, open, see} = customer;
    const marks = (name: string) => page.getByRole('button', {name: new RegExp(`^${name}, `)});
    const pharmacies = page.getByTestId('PickupMapFilter-pharmacy.Chip');
    const card = page.getByTestId('PickupMapStore');
    const drag = async (dx: number, dy: number) => {
      const box = (await page.getByTestId('PickupMap').boundingBox())!;
      // Not on the markers around the address.
      const [x, y] = [box.x + box.width / 2, box.y + box.height * 0.65];
      await page.mouse.move(x, y);
      await page.mouse.down();
      await page.mouse.move(x + dx, y + dy, {steps: 6});
      await page.waitForTimeout(150);
      await page.mouse.up();
    };

    // The local map has no licence, but real ones do.
    await page.route('**/map/style.json', async route => {
      const response = await route.fetch();
      const style = await response.json();
      style.sources.town.attribution = '© Картографы';
      await route.fulfill({response, json: style});
    });
    await open('/pickup');
    await page.getByText('На карте').click();
    await see('© Картографы');
    await page.getByLabel('Источники карты').click();
    await page.getByText('© Картографы').waitFor({state: 'hidden'});
    await marks('Бодрый барсук').first().waitFor();

    // A late response for all stores must not replace the filtered ones.
    await service.delayRequest('GET /stores/map', 700);
    await drag(30, 30);
    await pharmacies.click();
    await marks('Бодрый барсук').first().waitFor({state: 'detached'});
    await marks('Ёж и пилюля').first().waitFor();
    await page.waitForTimeout(900);
    await marks('Бодрый барсук').first().waitFor({state: 'detached'});
    await service.clearFaults();
    await pharmacies.click();
    await marks('Бодрый барсук').first().waitFor();

    // Without a connection the map says so, and the next move repeats the request.
    await service.unreachable('GET /stores/map');
    await drag(-40, 0);
    await see('Магазины не\u00a0загрузились');
    await service.clearFaults();
    await drag(10, -30);

    // A press on a marker shows its store, and Escape closes it.
    await marks('Бодрый барсук').first().click();
    await card.getByText('Бодрый барсук').waitFor();
    await page.keyboard.press('Escape');
    await card.waitFor({state: 'detached'});
    await marks('Бодрый барсук').first().click();

    // If the choice fails, the customer can try again.
    await service.fail('PUT /carts/*/store', 500);
    await card.getByText('Заберу отсюда').click();
    await see(/Не\s(получилось|удалось)|Попробуйте/);
    await service.clearFaults();
    await card.getByText('Заберу отсюда').click();
    await card.waitFor({state: 'detached'});
    await see('Бодрый барсук');

    // One pickup point has orders of many stores.
    await open('/pickup-points');
    const points = page.getByRole('heading', {name: 'Пункт выдачи'});
    await points.waitFor();
    await page.getByRole('button', {name: /^Телега/}).click();
    await points.waitFor({state: 'hidden'});
    // Back leads to the list.
    await page.goBack();
    await points.waitFor();

    // A list that was opened by its URL has a page to go back to, too.
    await open('/pickup');
    await page.getByRole('button', {name: 'Назад'}).click();
    await see(MAIN_PAGE_TEXT);
    const moves = (await service.requests('PUT /carts/*/store')).length;
    if (moves !== 3) throw new Error(`${moves} choices of a pickup point were sent instead of 3`);
  },
  {hasReducedMotion: true},
);
