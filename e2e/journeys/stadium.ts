import {customers} from '../../service/world/customers';
import {PAY_BUTTON} from '../customer';
import {journey} from '../journey';
import {openProfileSignedIn} from '../sign-in';

const STADIUM = {latitude: 56.5502, longitude: 45.0028};

journey(
  'a customer in the stadium has food delivered to their seat',
  async customer => {
    const {page, context, open, see, service} = customer;
    const button = (name: string | RegExp) =>
      page.getByRole('button', {name, exact: true}).filter({visible: true}).first();
    const press = (text: string) =>
      page.getByText(text, {exact: true}).filter({visible: true}).first().click();
    const field = (label: string) => page.getByTestId('CheckoutScreen').getByLabel(label, {exact: true});

    await service.setClock('12:00');
    await openProfileSignedIn(customer, customers.payer.phone);
    await context.setGeolocation(STADIUM);
    await context.grantPermissions(['geolocation']);

    // A customer in the stadium is asked whether they are there, instead of about their home address.
    await open();
    await see('Вы на стадионе?');
    await button('Да').click();
    await see(/^Адрес изменён на\sстадион Заря/);
    await press('Тётушка Лапша');
    for (let i = 0; i < 2; i++) await button(/^Добавить .*: Фо бо с говядиной/).click();
    await page.getByTestId('CartButton').filter({visible: true}).click();
    await button(/К оформлению/).click();

    // The courier needs a seat instead of a flat, and the order can't be placed without it.
    await see('Заря');
    await see('Способ оплаты');
    await press('Карта •• 4410');
    await button(PAY_BUTTON).click();
    await see('Проверьте поля, отмеченные красным');
    await field('Сектор').fill('12');
    await field('Ряд').fill('3');
    await field('Место').fill('7');
    await button(PAY_BUTTON).click();
    await see('Заказ оформлен');
    await see(/Сектор 12, ряд 3, место 7/);
  },
  {hasReducedMotion: true},
);
