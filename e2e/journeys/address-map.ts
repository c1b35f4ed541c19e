import {MAIN_PAGE_TEXT} from '../home';
import {journey} from '../journey';
import {typeText} from '../type-text';

const NEAR_BAUMANA_36 = {latitude: 56.5309, longitude: 44.9788};

journey(
  'a new customer finds their house on the map, by location and by dragging',
  async customer => {
    const {page, context, service, open, see} = customer;
    const field = page.getByTestId('AddressInput');
    const waitForAddress = (text: RegExp) =>
      page.waitForFunction(
        ([source]) =>
          new RegExp(source!).test(
            document.querySelector<HTMLInputElement>('[data-testid=AddressInput]')?.value ?? '',
          ),
        [text.source],
      );
    const drag = async (dx: number, dy: number, target = page.getByTestId('AddressMap')) => {
      // Waits until the target has stopped moving, because the sheet rises when the list opens.
      await target.hover();
      const box = (await target.boundingBox())!;
      const [x, y] = [box.x + box.width / 2, box.y + box.height / 2];
      await page.mouse.move(x, y);
      await page.mouse.down();
      await page.mouse.move(x + dx, y + dy, {steps: 6});
      await page.waitForTimeout(150);
      await page.mouse.up();
    };

    // The app doesn't ask for the location before the customer wants to be found.
    await open();
    const findMe = page.getByRole('button', {name: 'Найти меня', exact: true, disabled: false});
    await findMe.waitFor();
    await context.setGeolocation(NEAR_BAUMANA_36);
    await context.grantPermissions(['geolocation']);
    // The app may have just noticed the permission by itself.
    await page.getByRole('button', {name: 'Найти меня на\u00a0карте'}).click();
    await waitForAddress(/^улица Баумана, 36$/);
    await see('Доставить сюда');

    // The map moves while the pin stays, and the field shows the address below the pin.
    await drag(-150, 40);
    await waitForAddress(/^(?!улица Баумана, 36$).+, \d+/);

    // A late response for the previous place must not undo the choice.
    await service.delayRequest('GET /items/geocode', 1500);
    await drag(120, 0);
    await field.click();
    await field.fill('баумана 38');
    await page.getByRole('button', {name: /^улица Баумана 38/}).click();
    await waitForAddress(/^улица Баумана, 38$/);
    await page.waitForTimeout(2000);
    await waitForAddress(/^улица Баумана, 38$/);
    await service.clearFaults();

    // If the customer leaves the list without a choice, the previous address stays.
    const leaveList = [
      () => page.keyboard.press('Escape'),
      () => drag(0, 300, page.getByText('Куда доставить?')),
    ];
    for (const leave of leaveList) {
      await field.click();
      await field.fill('пуш');
      await leave();
      await waitForAddress(/^улица Баумана, 38$/);
      await page.waitForTimeout(400);
    }

    // Without a connection an error appears, and a press on the button continues.
    await service.unreachable('GET /items/geocode');
    await drag(0, 160);
    await page.getByText('Попробовать ещё раз').waitFor();
    await service.clearFaults();
    await page.getByText('Попробовать ещё раз').click();
    await waitForAddress(/, \d+/);
    await page.getByText('Доставить сюда').click();
    await field.waitFor({state: 'detached'});
  },
  {isNewCustomer: true, hasReducedMotion: true},
);

journey(
  'a customer who doesn’t share the location types the address',
  async ({page, context, open, see}) => {
    await context.clearPermissions();
    await open();
    await page.getByText('Найти меня').click();
    await see('Не\u00a0знаем, где вы');
    await page.getByText('Ввести адрес').click();
    await typeText(page, 'вишн');
    await page.getByRole('button', {name: /^улица Вишневского,/}).click();
    await typeText(page, '12');
    await page.getByRole('button', {name: /^улица Вишневского 12,/}).click();
    await page.getByText('Доставить сюда').click();
    await page.getByTestId('AddressInput').waitFor({state: 'detached'});
  },
  {isNewCustomer: true},
);

journey(
  'a customer chooses an address with the keyboard only, and learns if no store delivers there',
  async ({page, context, open, see, allowErrors}) => {
    allowErrors(/Failed to (load resource|fetch)/);
    /** Presses Tab until the control with this name has the focus. */
    const pressTabUntil = async (name: RegExp) => {
      for (let presses = 0; presses < 12; presses++) {
        await page.keyboard.press('Tab');
        const label = await page.evaluate(() => {
          const {activeElement: control, body} = document;
          return control === body ? '' : (control?.ariaLabel ?? control?.textContent ?? '');
        });
        if (name.test(label)) return;
      }
      throw new Error(`Tab doesn't move the focus to ${name}`);
    };
    const chooseByKeyboard = async (typed: string, house: RegExp) => {
      await pressTabUntil(/^Улица и\sдом$/);
      await page.keyboard.press('ControlOrMeta+A');
      await typeText(page, typed);
      await page.getByRole('button', {name: house}).waitFor();
      await pressTabUntil(house);
      await page.keyboard.press('Enter');
      await see('Доставить сюда');
    };

    await open();
    await see('Найти меня');
    await chooseByKeyboard('родниковая 10', /^Родниковая улица 10/);
    await see(/^Сюда пока никто не\sдоставляет/);
    await chooseByKeyboard('баумана 36', /^улица Баумана 36/);
    await page.getByTestId('ChangeAddressWarning').waitFor({state: 'detached'});

    await context.setOffline(true);
    await pressTabUntil(/Доставить сюда/);
    await page.keyboard.press('Enter');
    await see('Нет соединения с интернетом');
    await context.setOffline(false);
    // The app may notice the lost connection at once, or only when the request fails. One press is enough in
    // both cases.
    const warning = page.getByTestId('ChangeAddressWarning');
    const main = page.getByText(MAIN_PAGE_TEXT).filter({visible: true}).first();
    await warning.or(main).first().waitFor();
    if (await warning.isVisible()) await page.getByText('Доставить сюда').click();
    await main.waitFor();
  },
  {isNewCustomer: true},
);

journey(
  'a customer without delivery at their address sees pickup stores in a list and on the map',
  async ({page, open, see, service}) => {
    // The main page gets the address before the map does.
    await service.delayRequest('POST /carts', 1000);
    await open();
    await page.getByRole('textbox').click();
    await typeText(page, 'родниковая 10');
    await page.getByRole('button', {name: /^Родниковая улица 10/}).click();
    await see(/самовывоз$/);
    await page.getByRole('button', {name: 'Самовывоз'}).click();
    await see('Телега');

    // The nearest store is farther away than the map shows at first.
    await page.getByText('На карте').click();
    await page.getByRole('button', {name: 'Телега'}).first().waitFor();

    await page.goBack();
    await page.goBack();
    await see(/^Сюда пока никто не\sдоставляет/);
  },
  {isNewCustomer: true, hasReducedMotion: true},
);
