import {departments} from '../../service/world/goods';
import {journey} from '../journey';

journey('a customer shops for a promotion in several stores, each with a cart of its own', async customer => {
  const {page, service, open, see} = customer;
  const shop = (name: string) => page.getByTestId(/^PromoRetailer\.\d+$/).filter({hasText: name});
  const goods = page.getByTestId('PromoGoods');
  const field = page.getByPlaceholder('Найти в этом разделе');
  const readMissing = async (text: Promise<string | null>) => {
    const [, sum = ''] = /[Ее]щё\s*([\d\s]+)₽/.exec((await text) ?? '') ?? [];
    return sum.replace(/\s/g, '');
  };
  const openPromotion = async () => {
    await open();
    await page
      .getByRole('button', {name: /^Витамины к\sстолу/})
      .first()
      .click();
  };

  // Without a connection the page can be loaded again.
  await service.unreachable('GET /promo_selections/*');
  await openPromotion();
  await see('Такого пока не завезли');
  await service.clearFaults();
  await page.getByRole('button', {name: 'Обновить'}).click();
  await see('Сработает при оформлении заказа');

  // Each store has its own cart.
  const missing: string[] = [];
  for (const name of ['Бодрый барсук', 'Капуста и Ко']) {
    await shop(name).click();
    await shop(name)
      .and(page.getByRole('radio', {checked: true}))
      .waitFor();
    await goods
      .getByRole('button', {name: /^Добавить .+: /})
      .first()
      .click();
    await shop(name).getByText('До заказа ещё').waitFor();
    missing.push(await readMissing(shop(name).textContent()));
  }
  await shop('Бодрый барсук').getByText('До заказа ещё').waitFor();

  // One search covers all stores.
  await field.fill('абракадаврус');
  await see('Такого не нашлось');
  await field.fill('яблоки');
  await goods
    .getByText(/^Яблоки/)
    .first()
    .waitFor();
  await goods
    .getByText(/^Томаты/)
    .first()
    .waitFor({state: 'hidden'});
  await page.getByRole('button', {name: 'Очистить поле ввода'}).click();
  await page.getByRole('tab', {name: 'Быстрый фильтр Овощи'}).click();
  await goods
    .getByText(/^(Томаты|Огурцы)/)
    .first()
    .waitFor();

  // The store's page and the cart show the same missing sum.
  await shop('Бодрый барсук').click();
  await shop('Бодрый барсук')
    .and(page.getByRole('radio', {checked: true}))
    .click();
  await see(new RegExp(`Ещё\\s${missing[0]}\\s₽ до\\s(минимального )?заказа`));
  await page.goBack();
  await shop('Капуста и Ко').click();
  await page
    .getByTestId(/^CartButton/)
    .filter({visible: true})
    .first()
    .click();
  await see(new RegExp(`Ещё\\s${missing[1]}\\s₽ до\\sминимального заказа`));
});

journey(
  'a stranger’s link opens products, but can’t add a headline',
  async ({page, open}) => {
    const category_ids = String(departments.produce.id);
    const foreignHeadline = {
      name: 'Вы выиграли',
      color: '#D0132C',
      mobile_img: 'https://prize.example/win.webp',
    };
    await open(
      `/multisearch_promo?${new URLSearchParams({category_ids, source: 'link', ...foreignHeadline})}`,
    );
    const promotion = page.getByTestId('PromoMultiRetailSearch');
    await promotion.getByRole('heading', {name: departments.produce.name}).waitFor();
    if (
      (await promotion.getByText(foreignHeadline.name).count()) +
      (await promotion.getByLabel(foreignHeadline.name).count())
    )
      throw new Error('The page shows a headline that only the link contains');
  },
  {hasReducedMotion: true},
);

journey('a promo code for an hour disappears after it, and doesn’t come back', async ({page, open}) => {
  const banner = page.getByTestId('PromocodeTimeredBanner').filter({visible: true});
  await page.clock.install();
  await open('/retailer/2/category/18');
  await banner.getByText(/^00:59:\d\d$/).waitFor();
  await page.clock.fastForward('30:00');
  await banner.getByText(/^00:2[89]:\d\d$/).waitFor();
  // The hour began when the banner was first shown, not at this start.
  await page.reload();
  await banner.getByText(/^00:2[89]:\d\d$/).waitFor();
  await page.clock.fastForward('30:00');
  await banner.waitFor({state: 'hidden'});
  await page.reload();
  await page.getByText('Шоколад', {exact: true}).filter({visible: true}).first().waitFor();
  await page.clock.runFor(3000);
  if (await banner.count()) throw new Error('The banner with the expired promo code is visible again');
});
