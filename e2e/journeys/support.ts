import {customers} from '../../service/world/customers';
import {journey} from '../journey';
import {reloadSlowly} from '../reload';
import {openProfileSignedIn, prepareSession} from '../sign-in';

journey(
  'a customer opens the support chat from an order, and gets a refund',
  async customer => {
    const {page, open, see, button, service, allowErrors} = customer;
    allowErrors(/Failed to load resource|ERR_EMPTY_RESPONSE/);
    const chat = page.frameLocator('iframe');
    const tap = (name: string | RegExp) => chat.getByRole('button', {name}).first().click();

    await prepareSession(customer, customers.payer.phone);
    await open('/orders');
    await page
      .getByTestId('OrdersList')
      .getByRole('button', {name: /Статус — Доставлен/})
      .first()
      .click();
    await see('Состав заказа');
    const [number = ''] =
      (
        await page
          .getByText(/^Заказ \d+$/)
          .filter({visible: true})
          .first()
          .innerText()
      ).match(/\d+/) ?? [];

    // The first attempt fails. At the second one the chat knows the order.
    await service.unreachable('POST /support/chat_sessions');
    await button('Помощь с\u00a0заказом').click();
    await see(/Попробуйте проверить подключение/);
    await service.clearFaults();
    await button('Обновить').click();
    await chat.getByText(/^Здравствуйте, Лев! Заказ/).waitFor();
    await reloadSlowly(customer, 'SupportChat');
    await chat.getByText(/^Здравствуйте, Лев! Заказ/).waitFor();

    // A message whose response was lost isn't sent twice.
    await service.loseResponse('POST /support/chat/messages', {times: 1});
    await tap('Товар испорчен');
    await chat.getByText('Какой это товар?').waitFor();
    if ((await chat.locator('.customer').count()) !== 1)
      throw new Error('The message was sent twice, or not at all');
    await chat.locator('.options button').first().click();

    // A second request for the same product leads to the same refund.
    await tap('Ещё один товар');
    await tap('Привезли не');
    await chat.getByText('Какой это товар?').nth(1).waitFor();
    await chat.locator('.options button').first().click();
    await chat.getByText(/уже есть/).waitFor();
    await tap('Посмотреть возврат');

    // The refund shows what happens next, and has the same order number as the order's page.
    await see('Приняли заявку');
    if ((await page.getByTestId('Refund').count()) !== 1)
      throw new Error('The product must have exactly one refund');
    await page.getByTestId('Refund').getByText(number, {exact: true}).waitFor();
    await page.getByTestId('Refund').getByRole('button').first().click();
    await see('Причина');
    await button('Открыть заказ').click();
    await page.getByTestId('OrderScreen').filter({visible: true}).waitFor();
    await page.getByTestId('OrderRefunds').getByRole('button').click();
    await see('Приняли заявку');
  },
  {hasReducedMotion: true},
);

journey('a customer calls the restaurant’s courier through the service', async customer => {
  const {page, open, see, service, allowErrors} = customer;
  // The browser can't make calls.
  allowErrors(/Failed to (load resource|launch)/);
  await prepareSession(customer, customers.regular.phone);
  await open('/');
  const call = page
    .getByTestId(/^CallToPartner/)
    .filter({visible: true})
    .first();
  await service.unreachable('GET /post-ordering/shipments/*/call_context');
  await call.click();
  await see('Что-то пошло не так. Попробуйте еще раз');
  await service.clearFaults();
  const phoneNumberLoaded = page.waitForResponse(
    response => response.url().endsWith('/call_context') && response.request().method() === 'GET',
  );
  await call.click();
  if (!(await phoneNumberLoaded).ok())
    throw new Error('The phone number of the restaurant’s courier didn’t load');
});

journey(
  'a customer sees all refunds in the profile, page by page',
  async customer => {
    const {page, see, press, service, allowErrors} = customer;
    allowErrors(/Failed to load resource|ERR_EMPTY_RESPONSE/);
    await openProfileSignedIn(customer, customers.regular.phone);
    await service.unreachable('GET /post-ordering/refunds*');
    await page.getByText('Возвраты').click();
    await see('Не\u00a0загрузилось');
    await service.clearFaults();
    await page.getByRole('button', {name: 'Обновить'}).filter({visible: true}).click();
    await page.getByTestId('Refund').first().waitFor();
    const countRequests = async () => (await service.requests('GET /post-ordering/refunds*')).length;
    const before = await countRequests();
    for (let i = 0; i < 50 && (await countRequests()) === before; i++) {
      await page.getByTestId('RefundsList').hover();
      await page.mouse.wheel(0, 1500);
      await page.waitForTimeout(100);
    }
    if ((await countRequests()) !== before + 1)
      throw new Error('The second page of refunds must be requested exactly once');

    // An order that was opened from here shows its own refunds, and back leads to the order.
    await page.getByTestId('Refund').first().getByRole('button').click();
    await press('Открыть заказ');
    await page.getByTestId('OrderRefunds').getByRole('button').click();
    await press(/^Назад к.заказу/);
    await page.getByTestId('OrderScreen').filter({visible: true}).waitFor();
    await press('Назад');
    await press('К\u00a0списку');

    // Support can be contacted in other ways than the chat, too.
    await page.getByRole('button', {name: 'Назад в\u00a0профиль'}).click();
    await page.getByText('Служба заботы').click();
    const chat = page.frameLocator('iframe');
    await chat.getByText(/Чем помочь/).waitFor();

    // A message that couldn't be sent before the chat was closed is sent when it is opened again.
    await service.unreachable('POST /support/chat/messages');
    await chat.getByLabel('Сообщение').fill('Вы привезёте кактус?');
    await chat.getByLabel('Сообщение').press('Enter');
    await chat.getByText(/^Нет связи/).waitFor();
    await page.getByRole('button', {name: 'Закрыть чат'}).click();
    await service.clearFaults();
    await page.getByText('Служба заботы').click();
    await chat.getByText(/^Спасибо, прочитали/).waitFor();
    await page.getByRole('button', {name: 'Другие способы связи'}).click();
    await see('Позвонить нам');
  },
  {hasReducedMotion: true},
);
