import assert from 'node:assert/strict';
import {customers} from '../../service/world/customers';
import {enterPhoneAndCode, PAY_BUTTON} from '../customer';
import {journey} from '../journey';
import {readSum} from '../page-helpers';
import {retryCheck} from '../retry-check';
import {prepareSession, toSharedCustomer} from '../sign-in';

journey(
  'a customer applies a promo code, and every page shows the same lower price',
  async customer => {
    const {context, page, open, see, button, service, allowErrors} = customer;
    allowErrors(/Failed to load resource/);
    const sumOf = async (testId: string) => readSum(await page.getByTestId(testId).first().textContent());
    const seeSum = (testId: string, sum: number) =>
      retryCheck(async () => assert.equal(await sumOf(testId), sum, testId));
    const field = page.getByLabel('Введите промокод');

    await prepareSession(customer, customers.payer.phone);
    await open('/retailer/3');
    for (const goods of [/^Добавить .+: Томаты на ветке$/, /^Добавить .+: Томаты сливовидные$/])
      for (let i = 0; i < 7; i++) await button(goods).click();
    await open('/cart');
    await button(/К оформлению/).click();
    const row = page.getByTestId('CheckoutPromocode');
    await row.waitFor();
    await row.scrollIntoViewIfNeeded();
    const full = await sumOf('CheckoutTotal');

    await row.click();
    await field.waitFor();
    await see('Для этого магазина');
    const getFieldTop = async () => (await field.boundingBox())!.y;
    // Waits until the bottom sheet has opened.
    await field.click();
    for (const [code, refusal] of [
      ['абракадабра', /Такого промокода нет/],
      ['лето500', /уже не\sработает/],
      ['АПТЕКА150', /только на\sзаказы из\s«Мята и ромашка»/],
      ['первый300', /только на\sпервый заказ/],
      ['зима15', /Нужен заказ от\s2\s000\s₽. Не\sхватает/],
    ] as const) {
      await field.fill(code);
      const top = await getFieldTop();
      await button('Применить').click();
      await see(refusal);
      if ((await getFieldTop()) !== top)
        throw new Error('The bottom sheet has moved when the error appeared');
    }
    // Without a connection the code stays in the field, and can be applied again.
    await service.unreachable('POST /orders/*/promotions');
    await field.fill(' зима200 ');
    await button('Применить').click();
    await see('Что-то пошло не так. Попробуйте ещё раз');
    await service.clearFaults();
    await button('Применить').click();
    await page.getByTestId('AppliedPromocode').waitFor();
    await seeSum('PromocodeDiscount', 200);
    await seeSum('PromocodeTotal', full - 200);
    await button('Условия промокода').click();
    await see('Один раз для каждого');
    await button('Закрыть детальное описание промокода').click();
    await button('Готово').click();
    await page.getByTestId('AppliedPromocode').waitFor({state: 'hidden'});
    await see('Промокод ЗИМА200');
    await seeSum('CheckoutTotal', full - 200);
    await seeSum('Checkout.Price', full - 200);

    // The bank asks for the same sum, and the order shows it.
    await page.getByText('Карта •• 5536').click();
    await page.getByRole('radio', {name: /5536/, checked: true}).waitFor();
    const [bank] = await Promise.all([context.waitForEvent('page'), button(PAY_BUTTON).click()]);
    const bankText = await bank.getByText(/^Торвен, /).textContent();
    if (readSum(bankText!.replace(/^Торвен, |₽.*/g, '')) !== full - 200)
      throw new Error(`The bank asks for another sum than the checkout showed: ${bankText}`);
    await bank.getByLabel('Код').fill('1234');
    await bank.getByRole('button', {name: 'Подтвердить'}).click();
    await see('Заказ оформлен');
    await seeSum('OrderTotal', full - 200);

    // A used code is no longer advertised to the customer.
    const advertised = page.waitForResponse(/placement_id=banners-your-promocodes/);
    await open('/yours_promocodes');
    if ((await (await advertised).text()).includes('ЗИМА200'))
      throw new Error('A promo code that the customer has used is still advertised');
  },
  {hasReducedMotion: true},
);

journey('a customer gets a promo code by a link, and the next order has it', async customer => {
  const {page, open, see, button, allowErrors} = customer;
  allowErrors(/Failed to load resource/);

  // A link that needs a sign-in opens after it.
  await open('/yours_promocodes');
  await enterPhoneAndCode(toSharedCustomer(customer));
  await see('Ваши промокоды');
  await page.getByTestId('YourPromoCode.ЗИМА15').getByText('Применить').waitFor();
  // A code for one store opens that store, and one for pickup orders opens its pickup.
  const ofPharmacy = page.getByTestId('YourPromoCode.АПТЕКА150');
  await ofPharmacy.getByText('Применить').click();
  await ofPharmacy.getByText('За покупками').click();
  await see('Найти в Мята и ромашка');
  await page.waitForURL(/[?&]pickup=/);
  // The discount is described before the code is applied.
  await open(`/promotion_code/${encodeURIComponent('ЗИМА15')}?promoModal=true`);
  await see('−15% на продукты');
  await see('Один раз для каждого');
  await button('Применить промокод').click();
  await see('Сработает при оформлении заказа');
  await button('За покупками').click();
  await page.getByTestId('PromoCodeInfo').waitFor({state: 'hidden'});
  // An expired code doesn't replace the applied one.
  await open(`/?promotionCode=${encodeURIComponent('ЛЕТО500')}`);
  await see('Возможно, он больше не работает');

  // All codes that the customer can use are on a separate page, and the profile shows their number.
  await open('/profile');
  await page
    .getByTestId(/PromoCodesCount/)
    .getByText(/^\d+$/)
    .first()
    .waitFor();
  await page.getByText('Промокоды', {exact: true}).filter({visible: true}).first().click();
  await see('Ваши промокоды');
  await page.getByTestId('YourPromoCode.ЗИМА15').getByText('За покупками').waitFor();
  await button(/Быстрый фильтр.+Аптеки/).click();
  await page.getByTestId('YourPromoCode.ЗИМА15').waitFor({state: 'hidden'});

  await open('/retailer/3');
  const addPacks = async (goods: RegExp, packs: number) => {
    for (let i = 0; i < packs; i++) await button(goods).click();
  };
  await addPacks(/^Добавить .+: Томаты сливовидные$/, 7);
  await open('/cart');
  await button(/К оформлению/).click();
  await see(/Промокод ЗИМА15 не\sподошёл/);
  await page.getByTestId('CheckoutPromocode').click();
  await see(/Нужен заказ от\s2\s000\s₽/);
  await button('Закрыть').click();

  await open('/retailer/3');
  await addPacks(/^Добавить .+: Томаты на ветке$/, 6);
  await addPacks(/^Добавить .+: Томаты сливовидные$/, 4);
  await open('/cart');
  await button(/К оформлению/).click();
  await see(/Промокод ЗИМА15 применён/);
  await page.getByTestId('CheckoutPromocode').getByText('Промокод ЗИМА15', {exact: true}).waitFor();

  // With fewer products the code no longer applies, so the order costs more, and the page says why.
  await open('/cart');
  for (let i = 0; i < 4; i++) await button(/^(Убрать|Убавить|Уменьшить).+Томаты сливовидные/).click();
  await button(/К оформлению/).click();
  await see(/Промокод ЗИМА15 не\sподошёл/);
});
