import {journey} from '../journey';

/** The product "Макароны пенне" of the store "Телега". */
const PASTA = '/product/10117037';

journey(
  'a customer adds recommended products on the product’s page, in the store, and in the cart',
  async customer => {
    const {page, service, open, see} = customer;
    await service.setClock('12:00');
    const visible = (name: string | RegExp) => page.getByRole('button', {name}).filter({visible: true});
    const bar = page.getByTestId('AddToCartSection');

    // Recommendations never delay the page: the product can be added without them.
    await service.hang('POST /recommendations/*');
    await open(PASTA);
    await page.getByTestId('AddToCart').click();
    await bar.getByText('1 шт').waitFor();
    await service.clearFaults();
    await page.reload();

    // Something for the sauce is added right on the page.
    const together = page.getByTestId('ProductRecs.120').first();
    await together.getByText('С этим берут').scrollIntoViewIfNeeded();
    const sauce = together.getByRole('button', {name: /^Добавить.*Томаты в собственном соку/}).first();
    await sauce.click();
    await together
      .getByRole('button', {name: /^Убрать.*Томаты в собственном соку/})
      .first()
      .waitFor();

    // All similar products are on a separate page, which also shows what is in the cart.
    await visible(/^Смотреть всё: Похожие/).click();
    const similar = page.getByTestId('SimilarList').first();
    const other = similar.getByRole('button', {name: /^Добавить.*Макароны/}).first();
    await other.click();
    await similar
      .getByRole('button', {name: /^Убрать.*Макароны/})
      .first()
      .waitFor();
    await visible('Вернуться').first().click();

    // The cart recommends what is missing. The checkout button works before the recommendations load.
    await service.hang('POST /recommendations/*');
    await open('/cart');
    await visible(/^К оформлению/).waitFor();
    await service.clearFaults();
    await page.reload();
    await see(/Добавить к\sзаказу из/);
    const row = page.getByTestId('CartRecommendations');
    const cheese = row.getByRole('button', {name: /^Добавить.*Сыр/}).first();
    await cheese.click();
    await row
      .getByRole('button', {name: /^Убрать.*Сыр/})
      .first()
      .waitFor();

    // The store's page opens all products of a block.
    await open('/retailer/1');
    await visible(/^Смотреть всё: Сейчас нарасхват/).click();
    const all = page.getByTestId('AllRecommendations').first();
    await all.getByText('Сейчас нарасхват').waitFor();
    await all
      .getByRole('button', {name: /^Добавить/})
      .first()
      .waitFor();
  },
);
