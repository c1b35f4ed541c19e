import {journey} from '../journey';

/** "Макароны пенне" of the shop "Телега". */
const PASTA = '/product/10117037';

journey(
  'a customer takes what goes with the goods at hand, on the page, in the shop and in the cart',
  async traveller => {
    const {page, service, open, see, allowErrors} = traveller;
    allowErrors(/Failed to load resource/);
    await service.setClock('12:00');
    const visible = (name: string | RegExp) => page.getByRole('button', {name}).filter({visible: true});
    const bar = page.getByTestId('AddToCartSection');

    // They never hold up the page: without them it can be bought from all the same.
    await service.hang('POST /recommendations/*');
    await open(PASTA);
    await page.getByTestId('AddToCart').click();
    await bar.getByText('1 шт').waitFor();
    await service.clearFaults();
    await page.reload();

    // Something for the sauce, added right on the page.
    const together = page.getByTestId('ProductRecs.120').first();
    await together.getByText('С этим берут').scrollIntoViewIfNeeded();
    const sauce = together.getByRole('button', {name: /^Добавить.*Томаты в собственном соку/}).first();
    await sauce.click();
    await together
      .getByRole('button', {name: /^Убрать.*Томаты в собственном соку/})
      .first()
      .waitFor();

    // All similar ones are on a page of their own, which knows the cart too.
    await visible(/^Смотреть всё: Похожие/).click();
    const similar = page.getByTestId('SimilarList').first();
    const other = similar.getByRole('button', {name: /^Добавить.*Макароны/}).first();
    await other.click();
    await similar
      .getByRole('button', {name: /^Убрать.*Макароны/})
      .first()
      .waitFor();
    await visible('Вернуться').first().click();

    // In the cart stands what is still missing, and the way to the checkout is open before it has come.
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

    // The shop's page leads to all of a block.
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
