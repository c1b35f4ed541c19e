import {storeIdOf} from '../../service/world/assortment';
import {customers} from '../../service/world/customers';
import {findRetailer} from '../../service/world/retailers';
import {findStore} from '../../service/world/stores';
import {journey} from '../journey';
import {openProfileWithCart} from '../sign-in';

journey('a customer opens a promotion from a banner, and adds its products to the cart', async customer => {
  const {page, open, see, service} = customer;
  await open();
  const banner = page.getByTestId('PromoBanner.nedelya-vygody');
  await banner.scrollIntoViewIfNeeded();
  await banner.click();
  await see('Дешевле, чем вчера');
  for (const title of ['Промокоды', 'Магазины рядом', 'Что ещё нужно?', 'Быстрее, чем готовить'])
    await see(title);

  const goods = page.getByTestId(/^MacroPromotionProducts\.\w+$/);
  const card = goods.getByTestId(/^Goods\.\d+$/).nth(1);
  const id = Number((await card.getAttribute('data-testid'))!.split('.')[1]);
  const shop = findRetailer(findStore(storeIdOf(id))!.retailerId)!.name;
  await card.getByRole('button', {name: /^Добавить/}).click();
  await card.getByText('1 шт').waitFor();
  await card.getByTestId(/Open$/).click();
  await page.getByTestId('AddToCartSection').getByText('1 шт').waitFor();
  await page.getByRole('button', {name: 'Закрыть', exact: true}).click();
  await open('/cart');
  await see(shop);
  await page.goBack();
  await card.getByText('1 шт').waitFor();

  // A shelf that doesn't load disappears, and the rest of the page stays. After a reload it is still possible
  // to go back.
  await service.unreachable('GET /promo-hub/v1/product-carousels/*');
  await page.reload();
  await see('Магазины рядом');
  await goods.waitFor({state: 'hidden'});
  await service.unreachable('GET /promo-hub/v1/marketing-pages/*');
  await page.reload();
  const retry = page.getByRole('button', {name: /Обновить|Попробовать/});
  await retry.waitFor();
  await service.clearFaults();
  await retry.click();
  await see('Дешевле, чем вчера');
  await page.getByRole('button', {name: 'Назад', exact: true}).first().click();
  await see('Популярные категории');
});

journey(
  'an offer that is a web page opens in a new tab',
  async customer => {
    const {page, open, allowErrors} = customer;
    // The server finds no page of the app for this link, and responds with an error.
    allowErrors(/Failed to load resource/);
    await open('/promotions?shelfCode=main_promotions');
    const [article] = await Promise.all([
      page.waitForEvent('popup'),
      page.getByTestId('PromoBanner.zavtraki').click(),
    ]);
    await article.getByRole('heading', {name: 'Семь завтраков'}).waitFor();
  },
  {hasReducedMotion: true},
);

journey('a customer saves a personal promo code, and the next order costs less', async customer => {
  const {page, open, see, button} = customer;
  await openProfileWithCart(customer, customers.payer.phone);
  await open();
  const offer = page.getByTestId('PromoCodeSegmentBanner');
  await offer.scrollIntoViewIfNeeded();
  await offer.click();
  await see('Один раз для каждого');
  await button('Применить промокод').click();
  await see('Сработает при оформлении заказа');

  // The code is marked as applied everywhere, and comes first.
  await open('/macro_promo/nedelya-vygody');
  await page
    .getByTestId(/^PromoCodeCard\.[^-]+$/)
    .first()
    .getByText('Применён')
    .waitFor();

  await open('/retailer/3');
  for (const goods of [/^Добавить .+: Томаты на ветке$/, /^Добавить .+: Томаты сливовидные$/])
    for (let i = 0; i < 9; i++) await button(goods).click();
  await open('/cart');
  await button(/К оформлению/).click();
  await page.getByTestId('CheckoutPromocode').getByText('Промокод ЗИМА15', {exact: true}).waitFor();
});
