import assert from 'node:assert/strict';
import {addToCart, choosePickup, HYPERMARKET} from '../goods';
import {journey} from '../journey';
import {enlargeText} from '../mobile-browser';
import {holdRequests, pauseInPage} from '../page-helpers';
import {prepareSession} from '../sign-in';

journey(
  'a customer reads what delivery costs and how long it takes, also after a lost connection',
  async ({page, service, open, see}) => {
    await service.setClock('12:00');
    const line = page.getByTestId('DeliveryTerms').filter({visible: true}).first();
    const sheet = page.getByTestId('EtaModal');

    await open('/retailer/2');
    await see('Привезём за\u00a030–45\u00a0минут');
    await line.click();
    await sheet.getByText('Заказ от\u00a01\u00a0500\u00a0₽').waitFor();
    await sheet.getByText('Сервисный сбор').click();
    await see(/не\u00a0больше 99\u00a0₽/);
    await page.getByTestId('TermsInformation.BaseBottomModal').getByRole('button').click();
    await sheet.getByText('О\u00a0магазине').click();
    await see('Здесь соберут ваш заказ');
    await page.keyboard.press('Escape');
    await sheet.waitFor({state: 'detached'});

    // The terms of pickup aren't loaded yet, and their request fails.
    await service.unreachable('POST /delivery-conditions');
    await page.getByRole('tab', {name: 'Самовывоз'}).click();
    await page.getByText('улица Декабристов, 81').click();
    await see('Условия доставки не\u00a0загрузились');
    // The screen has already retried by itself.
    await pauseInPage(page, 1500);
    await service.clearFaults();
    await page.getByRole('button', {name: 'Обновить'}).filter({visible: true}).click();
    await see(/^Самовывоз сегодня/);

    // Other screens of the store also say that the cart is too heavy for delivery.
    await open('/retailer/2');
    await page.getByText('Найти в Бодрый барсук').click();
    await page.getByPlaceholder('Найти в магазине Бодрый барсук').fill('вода');
    await page.keyboard.press('Enter');
    const heavy = page.getByTestId(/^Product\.\d+$/).filter({hasText: /[»\s]5\sл/, visible: true});
    for (let packs = 0; packs < 4; packs++) await heavy.getByTestId(/Plus$/).click();
    await see('Заказ тяжелее 15 кг');
  },
  {hasReducedMotion: true},
);

journey(
  'a customer sees that wine isn’t delivered, not how much to add for a cheaper delivery',
  async customer => {
    const {page, open, see} = customer;
    await prepareSession(customer);
    await choosePickup(customer, HYPERMARKET);
    await addToCart(customer, 'Томаты бакинские', 9, HYPERMARKET);
    await addToCart(customer, 'Вино красное сухое «Каменный виноградник»', 1, HYPERMARKET);
    const terms = page.getByTestId('DeliveryTerms').filter({visible: true}).first();
    const nextStep = page.getByTestId('NextStep').filter({visible: true});

    await open('/cart');
    await page.getByRole('tab', {name: 'Доставка'}).filter({visible: true}).click();
    await nextStep.getByText('Алкоголь не\u00a0привозим').waitFor();
    await open('/retailer/1');
    await terms.getByText('Алкоголь не\u00a0привозим').waitFor();

    await open('/cart');
    await see(/^Вино красное/);
    await page
      .getByRole('button', {name: /^Убрать.*Вино/})
      .filter({visible: true})
      .click();
    await nextStep.getByText(/Ещё/).waitFor();
    await open('/retailer/1');
    await terms.getByText(/Ещё/).waitFor();
  },
);

journey('the delivery terms keep their distance to the edge with large text', async customer => {
  const {page, open} = customer;
  await prepareSession(customer);
  await addToCart(customer, 'Томаты на ветке', 1);
  await addToCart(customer, 'Томаты бакинские', 1, HYPERMARKET);
  await enlargeText(page, 1.4);
  const terms = page.getByTestId('DeliveryTerms').filter({visible: true});
  const expectDistance = async (min: number) => {
    const text = terms.getByText(/до\u00a0минимального заказа/);
    await text.waitFor();
    const [row, texts, lines] = await Promise.all(
      [terms, terms.getByTestId('DeliveryDetails'), text].map(part => part.boundingBox()),
    );
    if (lines!.height < 40) throw new Error('The text is too short to need more than the minimum height');
    const distance = texts!.y - row!.y;
    if (distance < min) throw new Error(`The texts are ${distance} points below the edge, not ${min}`);
  };
  await open('/retailer/3');
  await expectDistance(8);
  await open('/retailer/1');
  await page.getByText('Молочное и\u00a0яйца').filter({visible: true}).first().click();
  await expectDistance(4);
});

journey('late delivery terms don’t move the menu of a restaurant with large text', async customer => {
  const {page, open, see} = customer;
  await prepareSession(customer);
  await enlargeText(page, 1.4);
  await page.setViewportSize({width: 360, height: 800});
  // Lists of stores contain the terms too.
  const loadTerms = await holdRequests(page, /\/(delivery-conditions|(shelves|stores|restaurants)\?)/);
  await open('/restaurants/901');
  const menu = page.getByTestId('TaxonsWrapper');
  await menu.waitFor();
  const before = await menu.boundingBox();
  loadTerms();
  await see(/^Доставка\s0\s₽\sза\s99/);
  const after = await menu.boundingBox();
  assert.ok(Math.abs(after!.y - before!.y) < 1, `The menu has moved from ${before!.y} to ${after!.y}`);
});

journey('a link leads to the page about delivery and payment', async ({page, context, open}) => {
  const opened = context.waitForEvent('page');
  await open('/delivery_and_payments?anchor=price');
  // Right after a press the tab opens by itself, and actions of Playwright may count as a press.
  const press = page.getByRole('button', {name: 'Открыть'}).click();
  await Promise.race([opened, press.catch(() => {})]);
  const landing = await opened;
  await landing.getByText('Сколько стоит').waitFor();
  if (!landing.url().endsWith('/site/delivery?anchor=price&mobile=true&ios=false'))
    throw new Error(`The link opened another page: ${landing.url()}`);
  await page.getByText('Всё о доставке').waitFor({state: 'detached'});
});
