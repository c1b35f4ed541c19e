import {customers} from '../../service/world/customers';
import {PAY_BUTTON} from '../customer';
import {addToCart} from '../goods';
import {journey} from '../journey';
import {holdRequests} from '../page-helpers';
import {prepareSession} from '../sign-in';
import {typeText} from '../type-text';

/** Phone number of a customer who has ordered products that may run out. */
const MARINA = customers.planner.phone;

journey('a customer chooses a replacement in case a product runs out, and it arrives', async customer => {
  const {page, open, see, button, service} = customer;

  await service.setClock('12:00');
  // The phone's clock differs from the server's here, which would delay the notice.
  await service.setFlags({postordering_forced_risk_bottom_sheet: '1'});
  await prepareSession(customer, MARINA);
  await open('/orders');
  await page.getByText('Приняли заказ').filter({visible: true}).first().click();
  await see('2 товара могут закончиться');
  await button('Выбрать замену').click();
  const goods = page.getByTestId('OrderAssemblyScreen');
  await goods.getByText('Может закончиться').first().waitFor();

  // At first the list doesn't load.
  await service.fail('GET /pre_replacements/products/*', 500, undefined, {times: 1});
  await button(/^Выбрать предзамену: /).click();
  await see(/Не\sполучилось открыть список замен/);
  await button(/^Выбрать предзамену: /).click();
  const list = page.getByTestId('PrereplacementsProductsList');
  await list.getByText('Похожие товары').waitFor();
  await button(/^Выбрать на замену/).waitFor();

  // The first choice doesn't reach the server.
  await service.unreachable('PUT /pre_replacements/selection');
  await button(/^Выбрать на замену/).click();
  await see(/Не\sполучилось сохранить предзамену/);
  await service.clearFaults();
  await button(/^Выбрать на замену/).click();
  await see(/^Если закончится, привезём: /);

  // The customer searches for another product, and opens it first.
  await button('Найти другой товар').click();
  await page
    .getByPlaceholder(/^Найти/)
    .filter({visible: true})
    .waitFor();
  await typeText(page, 'пюре');
  await page.keyboard.press('Enter');
  const found = page.getByTestId('SearchResults');
  await found.getByText('Выбрать', {exact: true}).first().waitFor();
  await found
    .getByText(/индейк/)
    .first()
    .click();
  await button('Выбрать на замену').waitFor();
  await button('Выбрать на замену').click();
  await see(/^Если закончится, привезём: Пюре .*индейк/);
  await button('Вернуться к заказу').click();
  await see('Если закончится, заменим на это');

  // The customer lets the store choose, and then chooses a replacement after all.
  await button(/товар, на который заменили$/).click();
  await button('Убрать предзамену').click();
  await page.getByText('Если закончится, заменим на это').waitFor({state: 'hidden'});
  await button(/^Выбрать предзамену: /).click();
  await button(/^Выбрать на замену: .*груш/).click();
  await see(/^Если закончится, привезём: .*груш/);
  await button('Вернуться к заказу').click();
  await list.waitFor({state: 'detached'});

  await service.moveClock(160);
  await open('/orders');
  await page.getByText('Топ-топ').filter({visible: true}).first().click();
  await see(/персиков.* → .*груш/);
});

journey(
  'a customer who orders the last packs chooses a replacement at the checkout',
  async customer => {
    const {page, open, see, button, service} = customer;

    await service.setClock('12:00');
    await prepareSession(customer, MARINA);
    await addToCart(customer, 'Томаты на ветке', 7);
    await open('/cart');
    // The warning about products that may run out loads when the customer is already reading the list.
    const loadWarning = await holdRequests(page, '**/pre_replacements');
    await button(/К оформлению/).click();
    await button(/^Состав заказа, \d+.позиц/).click();
    await page.getByText('Томаты на ветке').filter({visible: true}).last().waitFor();
    // While the rows are still appearing, the warning would be shown in them at once, without the button
    // "Показать".
    await page.waitForTimeout(1000);
    loadWarning();
    await button('Показать').click();
    await see('Может закончиться');
    await button(/^Закрыть/).click();
    await button(/^Выбрать предзамену: Томаты на ветке/).click();
    await button(/^Выбрать на замену: Томаты/).click();
    await see(/^Если закончится, привезём: Томаты/);
    await button('Вернуться к заказу').click();
    await see('Если закончится, заменим на это');
    await button('Вернуться к оформлению').click();
    await page.getByText('Карта •• 4410').click();
    await button(PAY_BUTTON).click();
    await see('Заказ оформлен');
  },
  {hasReducedMotion: true},
);
