import {journey} from '../journey';
import {prepareSession} from '../sign-in';

journey(
  'a customer looks at the products of an order, and changes it to pickup',
  async customer => {
    const {page, open, see, press, service} = customer;
    const tab = (name: string, selected: boolean) =>
      page.getByTestId('CheckoutScreen').getByRole('tab', {name, selected});

    await service.setClock('12:00');
    await prepareSession(customer);
    await open('/retailer/2');
    await page.getByText('Сыр', {exact: true}).filter({visible: true}).first().click();
    await page.getByText('Твёрдые и полутвёрдые').filter({visible: true}).first().click();
    for (let i = 0; i < 6; i++) await press(/^Добавить/);
    await open('/cart');
    await press(/К оформлению/);

    await tab('Доставка', true).waitFor();
    await press(/^Состав заказа, \d+.позиц/);
    const list = page.getByTestId('CheckoutProductListScreen');
    await list.getByText(/^Сыр/).first().waitFor();
    await press('Вернуться к оформлению');
    await list.waitFor({state: 'hidden'});

    // If the order can't be changed, it stays as it is, with a message.
    await service.fail('PUT /orders/*/transfer_method', 500);
    await tab('Самовывоз', false).click();
    await see('Не получилось изменить способ получения. Попробуйте ещё раз');
    await tab('Доставка', true).waitFor();
    await service.clearFaults();

    await tab('Самовывоз', false).click();
    await page.getByLabel('Квартира', {exact: true}).waitFor({state: 'hidden'});

    // The cart has changed too, because the next order is created from it.
    await press('Назад');
    await page.getByTestId('CheckoutScreen').waitFor({state: 'detached'});
    await page.getByRole('tab', {name: 'Самовывоз', selected: true}).waitFor();
    await press(/К оформлению/);
    await press('Забрать самовывозом');
    await tab('Самовывоз', true).waitFor();
    await tab('Доставка', false).click();
    await page.getByLabel('Квартира', {exact: true}).waitFor();
  },
  {hasReducedMotion: true},
);
